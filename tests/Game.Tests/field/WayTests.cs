/*
 * Checks events that open a way or meet the party on it: locked doors, manholes, holes, a partner
 * who joins and posters. Tests that need walking use `Put`, which lays the thing one cell to the
 * right of the arrival point, so that holding Right meets it. The others start `ExcuteEvent`
 * directly and answer the panels. After an event the tests check that the pause is released, and
 * where something should be gone for good they look again through `Return`.
 */
using Vantor.Tests.core;
using Vantor.Tests.world;
using static Vantor.Tests.field.Events;

namespace Vantor.Tests.field;

/// <summary>Doors, manholes and holes in the ground, and people who come along.</summary>
public class WayTests
{
    static void Put<T>(int layer, bool solid, Action<T> fill) where T : Component, new()
    {
        var thing = SmallMaps.Thing("way", layer, 1.5f, 0.5f, solid);
        thing.Add<SpriteRenderer>();
        // `fill` runs before the map is stored and entered, so the component already has its
        // fields when the scene opens.
        fill(thing.Add<T>());
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), thing);
        // The lower map's anchor lies at x 7.5 and the upper one's at 0.5, so the player's x alone
        // tells which map he ended on.
        SmallMaps.Put("below", SmallMaps.Anchor("in", 7.5f, 0.5f));
        SmallMaps.Go("a", "in");
    }

    [Fact]
    public void A_door_opens_to_its_key_for_good_and_the_key_is_kept()
    {
        using var game = TestGame.World();
        var door = Lay<Event_ICDoor>(door => (door.needItemId, door.doorName) = ("key", "铁门"));
        door.ExcuteEvent(() => { });
        // Without the key the only choice is to leave, so the A tap cannot open the door.
        Assert.Equal(["离开"], ChoicePanel.instance.choiceList.Select(choice => choice.text));
        TestGame.Tap(Key.A);
        Assert.False(World.isPause || AsidePanel.instance.Entity.Shown);

        ItemUtil.AddItemInstanceToPlayer(new("key", 1, false, 0, 0));
        door.ExcuteEvent(() => { });
        // B declines even with the key in the bag, and the door must still stand before the event
        // is run again.
        TestGame.Tap(Key.B);
        Assert.True(door.Entity.Shown && !World.isPause);
        door.ExcuteEvent(() => { });
        TestGame.Tap(Key.A);
        Assert.Equal("使用key\n铁门被打开了！", Read());
        Assert.False(door.Entity.Shown || World.isPause || Return<Event_ICDoor>().Entity.Shown);
        Assert.Single(Save.items, item => item.id == "key");
    }

    [Fact]
    public void A_manhole_is_opened_first_and_then_entered()
    {
        using var game = TestGame.World();
        Put<Event_井盖>(12, solid: true, hole => (hole.locId, hole.tpId, hole.spriteArr) = ("below", "in", [Definitions.Picture("shut"), Definitions.Picture("open")]));
        TestGame.Tap(Key.Right, frames: 30);
        TestGame.Tap(Key.A, frames: 60);
        // The cover is solid and the first A only opens it: the player is still on the upper map
        // at x 0.5. Walking right once more is what takes him down.
        Assert.Equal(("a", 0.5f), (World.activeGameSceneId, World.player!.Position.X));
        TestGame.Tap(Key.Right);
        TestGame.Until(() => World.activeGameSceneId == "below" && World.Leader!.moveable);
    }

    [Theory]
    [InlineData("below", 7.5f)]
    [InlineData("nowhere", 0.5f)]                                    // the party stands beside the hole
    public void A_hole_swallows_the_whole_party(string map, float x)
    {
        using var game = TestGame.World(errorsExpected: map == "nowhere");
        // A second member gives the leader a follower, who has to vanish and reappear with him.
        Save.actors.Add(new ActorStat { id = "main2", hp = 100, hpMax = 100 });
        Put<Event_Drop>(21, solid: false, hole => (hole.locId, hole.tpId) = (map, "in"));
        TestGame.Tap(Key.Right, frames: 20);
        Assert.False(World.player!.Shown);
        // `Exists` is asked before `Shown`, so visibility is read only from a player who is there
        // during the change of map.
        TestGame.Until(() => World.player.Exists() && World.player.Shown && World.Leader!.moveable && !World.isPause);
        Assert.Equal(x, World.player.Position.X, 0.001f);
        Assert.True(World.teamFollower.Single()!.Shown);
    }

    [Fact]
    public void A_partner_is_remembered_when_he_is_in_the_party()
    {
        using var game = TestGame.World();
        var partner = Lay<Event_JointTeam>(partner => partner.actorId = "main2");
        partner.ExcuteEvent(() => { });
        Read();
        TestGame.Until(() => AsidePanel.instance.Entity.Shown);
        Read();
        // Reading both texts records nothing yet. He joins only when the name panel finishes with
        // a name.
        Assert.Equal(0, Save.GetEventStat("JoinTeam_main2"));
        GetnamePanel.instance.onfinish!("小红");
        Assert.True(Save.HasActor("main2") && !World.isPause);
        Assert.False(Return<Event_JointTeam>().Entity.Shown);
    }

    [Theory]
    [InlineData("", "Wanted_0001", 50)]
    [InlineData("寻狗", "", 7)]
    public void A_poster_shows_its_bounty_or_its_notice(string title, string wanted, int gold)
    {
        using var game = TestGame.World();
        // The bounty of 50 comes from the config, while the poster itself carries 7. The row with
        // a wanted id must show 50G, and the row with a title must show 7G.
        DataUtil.wantedConfigDic.Define<WantedConfig>("Wanted_0001", config => config.gold = 50);
        Put<Event_WantedImage>(12, solid: true, poster => (poster.wantedId, poster.noticeTitle, poster.noticeGold) = (wanted, title, 7));
        TestGame.Tap(Key.Right, frames: 10);
        TestGame.Tap(Key.A);
        Assert.Equal($"{(title == "" ? StringUtil.GetNameById(wanted) : title)}\n{gold}G", WantedPanel.instance.Entity.Need("Text").Need<Text>().Content);
        Assert.True(World.isPause);
        TestGame.Tap(Key.B);
        Assert.False(World.isPause);
    }
}
