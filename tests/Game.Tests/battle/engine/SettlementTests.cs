/*
 * Checks what happens when a battle is over: the split of the gold, the payment of a victory, the
 * way out through the result messages, and the undoing of a friendly match. TrySettleBattle takes
 * the enemies left and then the members left, and starts a settlement that runs on over later
 * frames. The tests therefore press Enter or let frames pass until _battleEndStarted is set, and
 * only then look at the outcome.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class SettlementTests
{
    /// <summary>
    /// Gold is halved for a rented tank, rounded down, and the rent is the remainder, so both add
    /// up to 301. Five tanks cost three halvings and no more: 301, 150, 75, 37.
    /// </summary>
    [Theory]
    [InlineData(0, 301, 0)]
    [InlineData(1, 150, 151)]
    [InlineData(5, 37, 264)]
    public void Rented_tanks_take_their_share(int rented, int kept, int rent)
    {
        using var game = TestGame.World();
        var battle = BattleStage.Open();
        BattleParam.gold = 301;
        for (int i = 0; i < rented; i++) SaveManager.GetSavePlayer()!.tanks.Add(new TankStat { isRent = true });
        Assert.Equal((301, kept, rent), battle.GetGoldOnBattleWin());
    }

    [Fact]
    public void A_won_battle_pays_whoever_lives()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        // A fallen member beside the living one: he gets no exp and stays at 0 hp.
        save.actors.Add(new ActorStat { id = "main2", hp = 0, hpMax = 100 });
        (save.gold, save.actors[0].level) = (5, 9);
        var battle = BattleStage.Open();
        battle.Entity.Add<AudioPlayer>();
        (BattleParam.exp, BattleParam.gold) = (40, 100);
        BattleParam.getItems = new() { ["hf_0001"] = new(2) };
        bool won = false, lost = false;
        (BattleParam.onWinBattleAction, BattleParam.onLoseBattleAction) = (() => won = true, () => lost = true);

        Assert.True(battle.TrySettleBattle(0, 1));
        // The second call also answers true but must not pay again: the gold ends at 5 + 100 =
        // 105, not 205.
        Assert.True(battle.TrySettleBattle(0, 1));
        TestGame.Until(() => { if (BattleMsgPanel.instance.Exists()) BattleMsgPanel.instance.PressEnter(); return battle._battleEndStarted; });
        Assert.Equal((105, 40, 0), (save.gold, save.actors[0].exp, save.actors[1].exp));
        Assert.Equal((100, 0), (save.actors[0].hp, save.actors[1].hp));
        Assert.Equal(2, save.GetHumanItemsHaveCount("hf_0001"));
        Assert.Equal("hf_0001,2", BattleResult.DropsText);
        Assert.Equal((true, false), (won, lost));
        // Both handlers were set, so a win has to clear the one for losing too, or it could reach
        // into a later battle.
        Assert.Null(BattleParam.onLoseBattleAction);
    }

    [Fact]
    public void The_party_comes_back_also_when_a_line_of_the_result_is_lost()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00010")!);
        TestGame.Until(() => BattleMenuPanel.GetInstance() is { HasFocus: true, battler: not null }, frames: 3000);
        var battle = BattleManager.instance;
        // Taking the enemies away stands in for winning the fight; the menu had to be up first, so
        // that the battle was fully started.
        battle.battlers.RemoveAll(unit => unit.battlerTeam == BattlerTeam.Enemy);
        Assert.True(battle.TrySettleBattle(0, 1));
        TestGame.Until(() => BattleMsgPanel.instance.NeedTipNow);
        Host.Frames(100 * 60);
        Assert.False(battle._battleEndStarted);         // alone, the player may read as long as he likes
        // Another message takes the place of the result line that was waiting for a key. No key is
        // pressed here, so the end has to come by itself.
        BattleMsgPanel.instance.Open("", true, null, false);
        TestGame.Until(() => battle._battleEndStarted, frames: 100 * 60);
        Assert.True(BattleResult.IsWin);
    }

    [Fact]
    public void Who_falls_together_with_the_last_enemy_has_lost()
    {
        using var game = TestGame.World();
        var battle = BattleStage.Open();
        bool lost = false;
        BattleParam.onLoseBattleAction = () => lost = true;
        // No enemy and no member is left, and the fallen party decides: the handler for losing is
        // called.
        Assert.True(battle.TrySettleBattle(0, 0));
        TestGame.Until(() => { if (BattleMsgPanel.instance.Exists()) BattleMsgPanel.instance.PressEnter(); return battle._battleEndStarted; });
        Assert.True(lost);
    }

    [Fact]
    public void A_friendly_match_leaves_the_party_as_it_was()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        var (hero, potion, shield) = (save.actors[0], new ItemInstance { id = "hf_0001", num = 1 }, new ItemInstance { id = "ec_0001" });
        save.items.Add(potion);
        (hero.equiped[4], hero.tankId) = (shield, "t");
        save.tanks.Add(new TankStat { id = "t", sp = 50 });
        // Must come before the changes. Restore puts back the very shield and potion, not just
        // equal numbers, and returns the potion to the bag.
        BattleFriendlySnapshot.Capture();

        (hero.hp, hero.tankId, hero.equiped[4], potion.num, save.tanks[0].sp) = (0, "", new ItemInstance { id = "ec_5000" }, 0, 3);
        save.items.Remove(potion);
        BattleFriendlySnapshot.Restore();
        Assert.Equal((100, "t", shield, 1, 50), (hero.hp, hero.tankId, hero.equiped[4], potion.num, save.tanks[0].sp));
        Assert.Contains(potion, save.items);

        hero.hp = 3;
        // A snapshot serves once: this second Restore finds nothing to put back, and the 3 hp
        // stay.
        BattleFriendlySnapshot.Restore();
        Assert.Equal(3, hero.hp);
    }
}
