/*
 * Plays the ways into a battle on the canvas: the flash with or without its intro, and the mirror
 * cover that darkens the screen until a battle takes over or the wait runs out. The tests share
 * the canvas, the scene camera and the fade image, and compare camera place, darkness and mask
 * before and after. A test that changes how a sequence ends should also check that no darkness is
 * left behind.
 */
namespace Vantor.Tests.ui;

public class IntroTests
{
    static CanvasManager Root => CanvasManager.instance;
    static Entity Camera => GameManager.instance.gameSceneCamera;
    /// <summary>
    /// The alpha of the fade image, or 0 as long as no such image exists.
    /// </summary>
    static float Darkness => Root.Entity.Find("BattleIntroFade")?.Need<Image>().Tint.A ?? 0;

    [Theory]
    [InlineData(false, false, 1.2)]     // 0.7 seconds of darkening, then half a second for the mask
    [InlineData(true, false, 2.134)]
    [InlineData(true, true, 0)]
    public void The_battle_comes_after_the_intro(bool isBoss, bool skip, double seconds)
    {
        using var game = TestGame.World();
        var from = Camera.Position;
        bool done = false;
        double began = GameTime.Now;
        Root.PlayBattleFlash(null, isBoss, () => done = true, skip);
        // With skip the callback must have run inside PlayBattleFlash already, so no frame is
        // granted here.
        if (!skip) TestGame.Until(() => done, 200);
        Assert.True(done);
        Assert.InRange(GameTime.Now - began, seconds - 0.05, seconds + 0.1);
        Assert.True(Root.StartBattleMask!.Shown);
        Assert.Equal((Vector2.Zero, 0f), (Root.StartBattleMask.Need<Rect>().Place, Darkness));
        // The camera ends 14 units above its start, with the intro or without it.
        Assert.Equal(14, Camera.Position.Y - from.Y, 3);
    }

    [Fact]
    public void Without_a_canvas_the_battle_begins_at_once()
    {
        using var game = TestGame.World();
        Root.Entity.Hide();
        int calls = 0;
        // The callback runs inside the call. Its exception must not come out of PlayBattleFlash,
        // nor lead to a second call.
        Root.PlayBattleFlash(null, false, () => { calls++; throw new InvalidOperationException("the battle failed"); }, false);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void The_masks_bar_tells_tank_and_member_apart()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.nameDic["main1"] = "雷";
        save.tanks.Add(new TankStat { id = "jeep", sp = 70 });
        save.actors[0].tankId = "jeep";
        // This tankId matches no tank in the save, so the member gets a row without SP. Having no
        // entry in nameDic, he is shown by his id.
        save.actors.Add(new ActorStat { id = "walker", hp = 33, tankId = "lost" });
        // Three more make five members with the one the save begins with, one more than the bar
        // has rows; the surplus is only logged.
        for (int i = 0; i < 3; i++) save.actors.Add(new ActorStat { id = "more" + i, hp = 1 });
        Root.PlayBattleFlash(null, false, () => { }, skipIntro: true);

        var bar = Root.StartBattleMask!.Need("BattleMenuPanel/Bottom");
        Assert.Equal(["雷", "SP", "70", "HP", "100"], Texts(bar.Child(0)!));
        Assert.Equal(["walker", "HP", "33"], Texts(bar.Child(1)!));
        Assert.Contains(Log.Lines, line => line.Text.StartsWith("[遇敌演出] 队伍 5 人 > 底栏 4 行"));

        static string[] Texts(Entity row) => [.. row.GetAll<Text>().Where(text => text.Entity.Shown).Select(text => text.Content)];
    }

    [Fact]
    public void A_cover_goes_when_the_invitation_is_void()
    {
        using var game = TestGame.World();
        var from = Camera.Position;
        Root.PlayMirrorEntryFx("test");
        // A second call during the effect is refused with a log line and does not start it anew.
        Root.PlayMirrorEntryFx("again");
        Assert.Contains(Log.Lines, line => line.Text.EndsWith("（已经在演了）：again"));
        // Nobody starts a battle, so the cover first closes and then lifts by itself, giving the
        // camera back its place and its CameraFollow.
        TestGame.Until(() => Root.MirrorEntryCovered, 90);
        TestGame.Until(() => !Root.MirrorEntryCovered, 30);
        Assert.False(Root.StartBattleMask!.Shown);
        Assert.Equal((from, 0f), (Camera.Position, Darkness));
        Assert.True(Camera.Need<CameraFollow>().On);
    }

    [Fact]
    public void A_cover_gives_way_to_the_battle_and_never_stays_black()
    {
        using var game = TestGame.World();
        Root.PlayMirrorEntryFx("test");
        Host.Frames(30);
        Assert.InRange(Darkness, 0.8f, 1);
        bool done = false;
        // Begun while the cover is dark, the battle must clear it, even though skipping the intro
        // leaves out its own darkening.
        Root.PlayBattleFlash(null, false, () => done = true, skipIntro: true);
        Host.Frames(120);
        Assert.True(done && Root.StartBattleMask!.Shown);
        Assert.Equal(0, Darkness);

        Root.PlayMirrorEntryFx("test");
        Host.Frames(30);
        Root.ResetEntryOverlay("test");
        // Waits far beyond the reset, so that a leftover of the stopped effect would show by
        // darkening the screen again.
        Host.Frames(120);
        Assert.Equal((0f, false), (Darkness, Root.MirrorEntryCovered));
    }
}
