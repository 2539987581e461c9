/*
 * Follows a mate's fight as the game that is not the host. The constructor opens a prepared battle
 * and waits for its menu; the tests then pass in the host's messages directly, without a server,
 * and read the result from WorldBossBattle. They show which messages count, which are ignored as
 * old or unfit, and how the end is reported.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.worldboss;

/// <summary>This game follows a mate's fight against the boss. Two whole games are played by tools/Teams.</summary>
public sealed class TeamFightTests : IDisposable
{
    readonly TestGame _game = TestGame.World();

    public TeamFightTests()
    {
        Assert.True(Preview.OpenBattle("boss/mate"));
        // The battle object appears before the battle can be played, so the wait goes on until the
        // menu has the focus.
        TestGame.Until(() => BattleManager.GetInstance() != null && BattleMenuPanel.instance.HasFocus, frames: 6000);
    }

    public void Dispose() => _game.Dispose();

    static WorldBossMechanics Powers => WorldBossBattle.Mechanics!;
    static long Life => WorldBossBattle.StartData!.bossData!.curHp;

    /// <summary>
    /// Stamps the state with the running session, passes it in as JSON, as it would arrive, and
    /// returns round, shield, property and benefit in one line, such as "4 1 Gas None".
    /// </summary>
    static string Hear(WbMechanicFrame state)
    {
        state.sessionId = WorldBossBattle.Ledger!.SessionId;
        WorldBossBattle.ReceiveMechanics(WireJson.Write(state));
        return $"{Powers.Round} {Powers.Shield} {Powers.Property} {Powers.Benefits.Kind}";
    }

    [Fact]
    public void Shows_what_the_host_tells_and_nothing_older()
    {
        // The preview has frozen the mate's leader, and hit the body once.
        Assert.Equal(("2:main1", 148_500), (string.Join(' ', Powers.Frozen), Life));
        Assert.Equal("4 1 Gas None", Hear(new() { round = 4, shield = 1, property = (int)AttackProperty.Gas, benefitRevision = 9 }));
        // The new state names nobody as frozen, so the earlier entry has to go: a state replaces
        // the last one.
        Assert.Empty(Powers.Frozen);
        // Round 3 with revision 8 is older than round 4 with revision 9, so neither its shield nor
        // its property is taken over.
        Assert.Equal("4 1 Gas None", Hear(new() { round = 3, shield = 0, property = (int)AttackProperty.Ice, benefitRevision = 8 }));

        var member = SaveManager.GetSavePlayer()!.actors[0];
        Hear(new() { round = 4, property = 1, benefitRevision = 10, benefitKind = (int)WbBreakBenefit.Repair, benefitRecovery = [new() { who = "1:main1", hp = 1_000_000, sp = -1 }] });
        // The host grants 1,000,000 life, but the actor is filled only up to his own maximum.
        Assert.Equal(member.GetHpMax(), member.hp);
    }

    /// <summary>
    /// In the first case the life becomes the 100,000 the host names; the damage of 7 is not
    /// subtracted from it. Kinds 2 and 9 leave the life alone, even with 0 left.
    /// </summary>
    [Theory]
    [InlineData(3, 100_000, 100_000)]
    [InlineData(3, 149_000, 148_500)]       // his life never rises
    [InlineData(2, 0, 148_500)]
    [InlineData(9, 0, 148_500)]
    public void A_hit_has_done_what_the_host_says(int kind, int left, long life)
    {
        WorldBossBattle.ReceiveHit(new() { wbKind = kind, wbProperty = 1, dmg = 7, hp = left, atk = "2:main1" });
        Assert.Equal(life, Life);
    }

    [Fact]
    public void The_mate_hears_how_it_ended_and_what_he_gets()
    {
        TeamBattleClient.OnFrame(TeamBattleClient.TEnd, 1, WireJson.Write(new EndPayload { escaped = 1 }));
        // Presses A through the closing scenes until neither battle nor pause is left, 100 times
        // at most.
        for (int i = 0; i < 100 && (GameManager.instance.BattleSceneBusy() || GameManager.instance.isPause); i++) TestGame.Tap(Key.A, frames: 30);
        // The result text can still be read after the battle has become inactive.
        Assert.Equal(("已完成挑战回合\n你的有效伤害：30,000\n本次宝箱：1", false, false), (WorldBossBattle.LastResult, WorldBossBattle.Active, BattleRules.NoDrop));
    }
}
