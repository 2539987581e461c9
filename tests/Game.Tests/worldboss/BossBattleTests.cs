/*
 * Fights the world boss through the real battle code against a test server, and compares the
 * client's ledger and messages with what the server has counted. Challenge opens the fight, Hit
 * applies one blow, EndRound lets the round be settled with the server, and ReadResult closes a
 * finished fight. Work on the game is posted to the host, and the test then waits for a visible
 * effect, since nothing is done when Post returns. Tests fix the random benefit of a broken shield
 * through BattleTuning before they break it.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.worldboss;

/// <summary>A fight against the boss, with the server that counts it.</summary>
public sealed class BossBattleTests() : OnlineTests(TestGame.World())
{
    static WorldBossFeature Feature => WorldBossFeature.Instance!;
    static BattleManager Battle => BattleManager.instance;
    static BattleMsgPanel Message => BattleMsgPanel.instance;

    /// <summary>The party stands before the boss, and the first menu is open.</summary>
    void Challenge()
    {
        EventJourney.Investigate(EventJourney.Register(_server, "a"));
        _server.LogIn("a");
        TestServer.Until(() => Feature.worldMarkers != null);
        Host.Post(() => Feature.Run(() => Feature.Challenge(inTeam: false)));
        // Both the battle and the boss's own mechanics must have reached round 1, as the tests use
        // either right after this.
        TestServer.Until(() => BattleManager.GetInstance() is { turnNum: 1 } && WorldBossBattle.Mechanics?.Round == 1);
    }

    /// <summary>A hit of a weapon that has the element.</summary>
    static void Hit(int damage, DamageType element)
    {
        var attacker = Battle.battlers.First(unit => unit.battlerTeam == BattlerTeam.Player);
        var boss = Battle.battlers.First(WorldBossBattle.IsFixed);
        var weapon = new ItemInstance(DataUtil.itemDataDic.Values.First(item => item.itemType == ItemType.HumanWeapon).id, 1, false, 0, 0);
        bool isDone = false;
        // The damage is set outright besides being passed in, so the blow has a known size. The
        // callback marks the end of the whole hit, messages included, which lets callers read
        // LastMsg at once.
        Host.Post(() => Battle.ApplyDamageCommon(new(damage, attacker, boss, element) { bc = BattleCommand.NewForHumanWeapon(attacker, weapon), damage = damage }, () => isDone = true, true));
        TestServer.Until(() => isDone);
    }

    static void EndRound()
    {
        // Noted before posting, since the tail raises it. A fight that ends here may never reach a
        // next round, so a message waiting for the player ends the wait too.
        int round = Battle.turnNum;
        Host.Post(Battle.BeginRoundTail);
        TestServer.Until(() => Battle.turnNum > round || Message.NeedTipNow);
    }

    /// <summary>The result stands there until the player has read it; then the map is back.</summary>
    static string ReadResult()
    {
        // The text is taken once its animation has ended and before Enter dismisses it.
        TestServer.Until(() => Message is { NeedTipNow: true, IsAnimatingNow: false });
        string result = BattleMsgPanel.LastMsg;
        Host.Post(Message.PressEnter);
        TestServer.Until(() => !GameManager.instance.BattleSceneBusy() && !GameManager.instance.isPause);
        // The boss's special rules must be gone, or they would carry over into the next ordinary
        // battle.
        Assert.Equal((false, false, ""), (WorldBossBattle.Active, BattleRules.NoDrop, BattleRules.Tag));
        return result;
    }

    /// <summary>
    /// Looked up from the current mechanics, so it needs a running fight and follows whatever
    /// property the shield has.
    /// </summary>
    static DamageType Matching => Enum.GetValues<DamageType>().First(type => DataUtil.GetAttackTypeByDamageType(type) == WorldBossBattle.Mechanics!.Property);

    [Fact]
    public void Only_the_right_element_opens_the_way_to_the_body_and_the_fight_ends_with_the_boss()
    {
        Challenge();
        var boss = Battle.battlers.First(WorldBossBattle.IsFixed);
        // Fire is the wrong element unless it happens to be the right one; then Ice is.
        Hit(500, Matching == DamageType.Fire ? DamageType.Ice : DamageType.Fire);
        Assert.Equal(("属性不符", 1), (BattleMsgPanel.LastMsg, WorldBossBattle.Mechanics!.Shield));
        // There is one weight for each of the ten kinds, counted from 1. A single weight above
        // zero makes the draw certain: here the tenth, whose name the next message shows.
        BattleTuning.WorldBossBreakWeights = [0, 0, 0, 0, 0, 0, 0, 0, 0, 1];
        Hit(500, Matching);
        // The 500 that broke the shield went into the shield alone, so neither confirmed nor
        // pending damage has grown.
        Assert.Equal(("护盾击破！\n获得【爆发】·剩余攻击必定暴击（仅本回合）", 0L), (BattleMsgPanel.LastMsg, WorldBossBattle.Ledger!.TotalDamage + WorldBossBattle.Ledger.PendingDamage));
        Hit(1500, DamageType.Normal);
        Assert.Equal("本体伤害 1500", BattleMsgPanel.LastMsg);
        EndRound();
        // The next shield stands, and the server has counted the damage.
        Assert.Equal((2, 1, 1500L, 148_500L), (Battle.turnNum, WorldBossBattle.Mechanics.Shield, WorldBossBattle.Ledger.TotalDamage, WorldBossBattle.StartData!.bossData!.curHp));

        Hit(1, Matching);
        // No more than he has left.
        Hit(700_000, DamageType.Normal);
        // The boss had 148,500 left. The blow is cut to that, which gives 1,500 + 148,500 =
        // 150,000 in the result, and he keeps at least 1 point here until the round is settled.
        Assert.True(boss.GetHp() >= 1);
        EndRound();
        Assert.Equal("BOSS已被击败！\n本场有效伤害：150,000　本次宝箱：1\n累计单人：150,000　组队：0", ReadResult());
    }

    [Fact]
    public void Goes_on_when_the_server_was_gone_for_a_while()
    {
        Challenge();
        // Without benefits the damage stays plain, so the sum below is exactly 1,000 + 500.
        BattleTuning.WorldBossBreakBuffsEnabled = false;
        Hit(1, Matching);
        // Counted, but nobody hears of it.
        _server.Delay(77);
        Hit(1000, DamageType.Normal);
        Hit(500, DamageType.Normal);
        _server.Restart();
        // The client has to know the restarted server's port before the end of the round makes it
        // ask again.
        NetSession.ZonePort = _server.GamePort;
        EndRound();
        // The unanswered 1,000 was already counted. Sending it twice would give 2,500, and giving
        // it up would leave the ledger uncertain.
        Assert.Equal((2, 1500L, false), (Battle.turnNum, WorldBossBattle.Ledger!.TotalDamage, WorldBossBattle.Ledger.Uncertain));
    }

    [Fact]
    public void Who_escapes_keeps_his_damage_and_has_no_chest()
    {
        Challenge();
        BattleTuning.WorldBossBreakWeights = [0, 0, 0, 0, 0, 0, 0, 0, 1, 0];
        Hit(1, Matching);
        Hit(200, DamageType.Normal);
        Host.Post(() => Battle.OnBattleEnd(true, false));
        // The blow was 200; the other 1,000 comes from the ninth kind of benefit, the only one
        // with a weight.
        Assert.Equal("本次挑战结束\n本场有效伤害：1,200　本次宝箱：0\n累计单人：1,200　组队：0", ReadResult());
    }

    [Fact]
    public void Every_hit_counts_double_while_a_mate_stands_there()
    {
        Challenge();
        BattleTuning.WorldBossBreakBuffsEnabled = false;
        Hit(1, Matching);
        Hit(1000, DamageType.Normal);
        Assert.Equal("本体伤害 1000", BattleMsgPanel.LastMsg);
        // A unit listed under an account other than the player's own makes him a mate, and from
        // then on the same 1,000 counts as 2,000.
        TeamBattleClient.RegisterUnit(Battle.battlers.Last(unit => unit.battlerTeam == BattlerTeam.Player), NetSession.AccountId + 1);
        Hit(1000, DamageType.Normal);
        Assert.Equal("本体伤害 2000", BattleMsgPanel.LastMsg);
    }

    /// <summary>By the number of the benefit: who acts once more after all have acted.</summary>
    [Theory]
    [InlineData(WbBreakBenefit.Reorganize, false, 1)]
    [InlineData(WbBreakBenefit.Surround, false, 2)]
    [InlineData(WbBreakBenefit.Thaw, false, 0)]
    [InlineData(WbBreakBenefit.Thaw, true, 1)]
    [InlineData(WbBreakBenefit.Repair, true, 0)]
    public void A_benefit_grants_further_actions(WbBreakBenefit benefit, bool hasLostOne, int actions)
    {
        Challenge();
        var unit = Battle.battlers.First(unit => unit.battlerTeam == BattlerTeam.Player);
        string who = TeamBattleClient.WhoOf(unit);
        if (hasLostOne)
        {
            // The unit is frozen and its missed turn is noted, so that Thaw has an action to give
            // back; without a loss it grants none.
            WorldBossBattle.Mechanics!.Freeze(who);
            WorldBossBreakBenefits.NoteFrozenSkip(unit);
        }
        // Puts 1 at the place of the wanted kind and 0 elsewhere: kind 2 would give 0, 1, 0 and so
        // on up to ten entries.
        BattleTuning.WorldBossBreakWeights = [.. Enumerable.Range(1, 10).Select(kind => kind == (int)benefit ? 1 : 0)];
        unit.actorStat!.hp = 1;
        Hit(1, Matching);
        // Starting from 1 point makes healing visible. Repair adds three tenths of the maximum,
        // rounded down: a maximum of 105 gives 31, so 32 in all. Other kinds leave the 1 alone.
        int expected = benefit == WbBreakBenefit.Repair ? 1 + (int)(unit.actorStat.GetHpMax() * 0.3f) : 1;
        Assert.Equal((expected, hasLostOne && benefit != WbBreakBenefit.Thaw), (unit.actorStat.hp, WorldBossBattle.IsActorFrozen(unit)));
        int granted = 0;
        // Each true answer opens one further action, and the false one that ends the loop is not
        // counted.
        for (; Battle.WbAdvanceExtraAction(); granted++)
        {
            // The extra action belongs to the unit that broke the shield, and it happens within
            // the same round.
            Assert.Equal([unit], Battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Player && WorldBossBreakBenefits.CanCommand(unit)));
            Assert.Equal(1, WorldBossBattle.Mechanics!.Round);
        }
        Assert.Equal(actions, granted);
    }
}
