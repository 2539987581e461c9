/*
 * Puts one person on a small street, has him spoken to, and checks which way he looks and which of
 * his talks comes up. Meet builds him from the shipped template, lets the test prepare him, enters
 * the map and returns the person standing there. The running talk is found in TalkBase.Current and
 * the goods on offer in the static NpcControl.shopList, so the tests plant a marker in that list
 * to see when it is replaced.
 */
using Vantor.Tests.dialogue;
using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class NpcTests
{
    /// <summary>
    /// An event that counts its calls and finishes at once, so that it never holds up the talk.
    /// </summary>
    sealed class Bell : Component, I_Event
    {
        public int Rung;
        public void ExcuteEvent(Action onFinish) { Rung++; onFinish(); }
    }

    static Sprite Picture(NpcControl npc) => npc.GetSpriteRenderer()!.Sprite!;

    /// <summary>Somebody north of the leader, as the maps make him.</summary>
    static NpcControl Meet(Action<NpcControl> prepare, float x = 0.5f, float y = 1.5f)
    {
        var person = Templates.Need("Prefab/Npc").Loose();
        (person.Name, person.LocalPosition) = ("Person", new(x, y, 0));
        var npc = person.Need<NpcControl>();
        npc.spriteArr = new() { sheet = "Image/People/文博" };
        // Runs before the map is put down and entered, so scripts and fields are there from his
        // first frame.
        prepare(npc);
        SmallMaps.Put("street", SmallMaps.Anchor("A", 0.5f, 0.5f), person);
        SmallMaps.Go("street", "A");
        // The default place is one cell north of the leader, so facing up puts the person right
        // before him for a press of A.
        GameManager.instance.Leader!.directionRecord = "Up";
        return GameManager.instance.GetSceneActive()!.Need("Person").Need<NpcControl>();
    }

    [Fact]
    public void A_press_before_somebody_lets_him_speak_once_and_look_at_the_leader()
    {
        using var game = TestGame.World();
        var npc = Meet(npc =>
        {
            (npc.talkName, npc.talkList, npc.defaultDirection) = ("老唐", ["一", "二"], Direction.Left);
            npc.Entity.Add<NpcStep>().direction = Direction.Left;
        });
        var first = Picture(npc);
        Host.Frames(32);
        Assert.NotEqual(first, Picture(npc));                // marks time
        TestGame.Tap(Key.A, 2);
        // The leader stands south of him, so he looks down. The same picture 60 frames later shows
        // that marking time is suspended during the talk.
        Assert.Equal(npc.spriteArr!.spriteArrDown[0], Picture(npc));
        Host.Frames(60);
        Assert.Equal(npc.spriteArr.spriteArrDown[0], Picture(npc));
        Assert.Equal("老唐", TalkPanel.instance.Entity.Need("Main/Name").Child(0)!.Need<Text>().Content);
        Conversation.Read();
        Conversation.Read();
        Assert.False(TalkPanel.instance.Entity.Shown || GameManager.instance.isPause);
        // Allows him time to turn back to his default direction. Either picture of that row will
        // do, as he is marking time again.
        Host.Frames(40);
        Assert.Contains(Picture(npc), npc.spriteArr.spriteArrLeft);
    }

    /// <summary>
    /// The coordinates are the person's, with the leader at (0.5, 0.5): somebody at (0.5, -0.5)
    /// stands south and must look up. At (1.5, 1.5) neither row nor column is shared.
    /// </summary>
    [Theory]
    [InlineData(0.5f, -0.5f, Direction.Up)]
    [InlineData(1.5f, 0.5f, Direction.Left)]
    [InlineData(-0.5f, 0.5f, Direction.Right)]
    [InlineData(1.5f, 1.5f, Direction.Down)]                 // askew: stays as he was
    public void He_turns_only_to_whom_he_has_straight_before_him(float x, float y, Direction looks)
    {
        using var game = TestGame.World();
        var npc = Meet(npc => (npc.talkName, npc.talkList) = ("老唐", ["一"]), x, y);
        npc.OnStartTalk();
        npc.SetDirection(looks);
        // The wanted picture is taken by turning him by hand in a first talk. He is then set back
        // to Down, so that only the second start can turn him.
        var expected = Picture(npc);
        npc.SetDirection(Direction.Down);
        TalkBase.Current!.OnTalkEnd();
        npc.OnStartTalk();
        Assert.Equal(expected, Picture(npc));
    }

    [Fact]
    public void His_own_script_comes_first_then_an_event_then_the_dialogue_by_id()
    {
        using var game = TestGame.World();
        // He carries all the kinds at once. The test takes away the foremost each time and sees
        // which one answers next.
        var npc = Meet(npc =>
        {
            (npc.talkId, npc.talkName, npc.talkList) = (nameof(TalkToBattle), "老唐", ["一"]);
            npc.Entity.Add<NpcShopList>().itemList = ["hf_0001"];
            npc.Entity.Add<Bell>();
            npc.Entity.Add<Talk00001>();
        });
        npc.OnStartTalk();
        Assert.IsType<Talk00001>(TalkBase.Current);
        Assert.Equal(["hf_0001"], NpcControl.shopList);
        TalkBase.Current.OnTalkEnd();

        npc.Need<Talk00001>().Destroy();
        NpcControl.shopList = ["of somebody else"];
        npc.OnStartTalk();
        Assert.Equal(1, npc.Need<Bell>().Rung);
        // An event leaves the shelves alone, whereas his own script had filled them by the time
        // the talk began.
        Assert.Equal(["of somebody else"], NpcControl.shopList);

        npc.Need<Bell>().Destroy();
        npc.OnStartTalk();
        Assert.IsType<TalkToBattle>(TalkBase.Current);
        NpcControl.shopList = ["of somebody else"];
        TalkBase.Current.OnTalkEnd();
        Assert.Equal(["hf_0001"], NpcControl.shopList);      // the shelves open after the talk
    }
}
