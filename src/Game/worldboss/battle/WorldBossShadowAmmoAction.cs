/*
 * Cuts the shots down to what the shells allow, takes wallet shells from the server first, and
 * only then lets the base action fire. Shells from the bag are consumed during the firing, through
 * TryConsumeShot.
 */
namespace Vantor;

/// <summary>Shells that break shadows (破影弹), one for each shot. Some lie at the server, which gives them out before the gun fires.</summary>
public sealed class WorldBossShadowAmmoAction : Action_tiedan
{
    bool _isFromWallet;

    public override async void Excute(BattleCommand bc, Action onActionFinish)
    {
        if (bc is not { user: { tankStat: not null } user, itemInstance: { num: >= 1 } shell }) { onActionFinish(); return; }
        if (BattleTuning.IsPoyingAmmo(bc.originId) || bc.wbBarrageExtra) bc.originTimesMod = 1;
        int asked = Math.Max(1, bc.originTimes), each = ShotsOf(bc);
        // With 3 shells of 4 shots each, 20 asked shots become 12. The product is a long so that
        // it cannot overflow.
        bc.originTimes = (int)Math.Min(asked, (long)shell.num * each);
        if (bc.originTimes < asked) ArenaDamageFloat.Tell(user, $"破影弹不足，本次仅打出{bc.originTimes}发");
        _isFromWallet = WorldBossPoyingWallet.IsVirtual(shell.id) && !bc.arenaReplay;
        if (_isFromWallet)
        {
            // Rounded up, since a shell begun counts whole: 10 shots at 4 each take 3 shells.
            try { await WorldBossBattle.TakeShells(user, shell.id, (bc.originTimes + each - 1) / each); }
            catch (WbException refusal)
            {
                if (user.Exists()) ArenaDamageFloat.Tell(user, refusal.Message);
                onActionFinish();
                return;
            }
        }
        OnExcute(bc, onActionFinish);
    }

    static int ShotsOf(BattleCommand command) => Math.Max(1, command.originTimesMod);

    protected override bool TryConsumeShot(int index)
    {
        // Only the first shot of each shell pays: at 4 shots each, those with index 0, 4 and 8.
        if (index % ShotsOf(bc) != 0) return true;
        if (_isFromWallet) return bc.itemInstance!.num-- > 0;
        if (!TryConsumeShell(bc, out var tank)) return false;
        TeamBattleClient.BroadcastShellCost(bc.user, tank, bc.itemInstance!.id, bc.holeIndex);
        return true;
    }
}
