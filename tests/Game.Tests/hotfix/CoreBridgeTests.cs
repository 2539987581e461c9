/*
 * Checks the bridge functions that act on the running game: money, notices, tank reports, battles
 * and the name panel. Calls that open something only start it; the tests then tap keys or run
 * frames until the game has caught up. Results of a battle or a name panel are handed over once,
 * so a second read finds nothing.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.hotfix;

/// <summary>Downloaded code changes the hero, and begins battles of its own.</summary>
public sealed class CoreBridgeTests
{
    [Theory]
    [InlineData(30, -100, 0)]
    [InlineData(int.MaxValue - 5, 10, int.MaxValue)]
    [InlineData(7, int.MinValue, 0)]
    public void Gold_stays_within_its_limits(int owned, int delta, int left)
    {
        // The sum is held between 0 and `int.MaxValue`. Plain 32-bit addition would wrap in the
        // second row and turn a gain of 10 into a large debt.
        using var game = TestGame.World();
        SaveManager.GetSavePlayer()!.gold = SaveManager.GetSavePlayer()!.legend = owned;
        HotfixBridge.AddGold(delta);
        HotfixBridge.AddLegend(delta);
        Assert.Equal((left, left), (HotfixBridge.GetGold(), HotfixBridge.GetLegend()));
    }

    [Fact]
    public void An_open_menu_stays_as_it_is_while_a_notice_is_read()
    {
        using var game = TestGame.World();
        MenuPanel.instance.Open((0, 3));
        HotfixBridge.ShowTip("外面有人找你。");
        // These keys belong to the notice. If they reached the menu beneath, its cursor would
        // leave (0, 3); only the Down after the notice has closed moves it to (0, 2).
        TestGame.Taps(Key.Down, Key.A, Key.A);
        Assert.Equal((false, (0, 3), true), (AsidePanel.instance.Entity.Shown, MenuPanel.instance.cursorPos, MenuPanel.instance.HasFocus));
        TestGame.Tap(Key.Down);
        Assert.Equal((0, 2), MenuPanel.instance.cursorPos);
    }

    [Fact]
    public void The_party_s_tanks_are_told_with_all_that_can_be_hit()
    {
        using var game = TestGame.Rich();
        var tank = SaveManager.GetSavePlayer()!.tanks[0];
        // One entry carries a part and the other none, and the tank must then be told in three
        // lines. The first engine stands in when the tank has no computer.
        tank.hidespList = [new(tank, tank.computer[0] ?? tank.engine[0]!, 1), new(tank, 1)];
        string[] lines = [.. HotfixBridge.GetMyTankPartsText().Split('\n').Where(line => line.StartsWith(tank.id, StringComparison.Ordinal))];
        Assert.Equal(["1", "0", "0"], lines.Select(line => line.Split('\u0001')[7]));
    }

    [Fact]
    public void A_battle_is_begun_by_rules_and_its_end_is_told_once()
    {
        using var game = TestGame.Rich();
        Assert.False(HotfixBridge.StartBattleByEnemyGroup("nobody", false, ""));
        Assert.False(HotfixBridge.SetBattleRules("{"));
        Assert.True(HotfixBridge.SetBattleRules("""{"noDrop":1,"tag":"trial"}"""));
        // Rules that the JSON does not name come back as 0, so `noDrop` is the only one switched
        // on.
        Assert.Equal("noDrop=1\u0001noConsume=0\u0001friendly=0\u0001tag=trial", HotfixBridge.GetBattleRules());
        Assert.True(HotfixBridge.StartBattleByEnemyGroup("EG_00001", isBoss: true, ""));
        TestGame.Until(HotfixBridge.IsInBattle);
        Assert.True(BattleParam.isBoss);
        // The boss flag is set for this battle alone. Written to the shared group, it would turn
        // later battles with the same enemies into boss fights.
        Assert.False(PrefabUtil.GetEnemyGroupObj("EG_00001")!.Need<EnemyGroupConfig>().isBoss);
        BattleResult.Fill(isAlive: true, isWin: true);
        // The battle was started with an empty tag, so the result is tagged with the enemy group's
        // id and not with "trial" from the rules. After this read the result counts as not ended.
        Assert.Contains("\"tag\":\"敌群:EG_00001\",\"isWin\":true", HotfixBridge.ConsumeBattleResult());
        Assert.Contains("\"ended\":false", HotfixBridge.PeekBattleResult());
        Assert.True(HotfixBridge.SetBattleRules(""));
        Assert.False(BattleRules.Any);
    }

    [Fact]
    public void A_name_that_was_asked_for_is_told_once()
    {
        using var game = TestGame.World();
        Assert.True(HotfixBridge.OpenNamePanel("") && HotfixBridge.IsNamePanelOpen());
        TestGame.Tap(Key.Y);
        TestGame.Until(() => !HotfixBridge.IsNamePanelOpen());
        // Despite its name the function takes the input away: the first call gives the name, the
        // second null.
        Assert.Equal("石头", HotfixBridge.PeekNamePanelInput());
        Assert.Null(HotfixBridge.PeekNamePanelInput());
    }
}
