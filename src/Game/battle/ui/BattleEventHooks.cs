namespace Vantor;

/// <summary>Tells downloaded code what happens in a battle, each event as a JSON object.</summary>
public static class BattleEventHooks
{
    public const string KindPartBroken = "partBroken", KindBattleTip = "battleTip", KindBattlePhase = "battlePhase";

    /// <summary>The condition of a tank's part has changed.</summary>
    public static void EmitPartState(TankStat? tankStat, TankEquipHideSp? part)
    {
        if (tankStat == null || part == null) return;
        var situation = part.GetTankEquipSituation();
        var id = part.isDipan ? tankStat.dipanId : part.itemInstance?.id;
        var name = part.isDipan ? "底盘" : StringUtil.GetNameById(id);
        Send(KindPartBroken, new
        {
            tankId = Plain(tankStat.id), tankName = Plain(StringUtil.GetTankName(tankStat.id)), partId = Plain(id), partName = Plain(name),
            part.isDipan, situation = situation.ToString(), broken = situation == TankEquipSituation.Broken, hp = part.tehp, hpMin = part.tebroken, text = Plain(part.GetMsgStr(StringUtil.GetTankName(tankStat.id))),
        });
    }

    /// <param name="dur">Seconds.</param>
    public static void EmitTip(string? text, string? colorHex, float dur)
    {
        if (!string.IsNullOrEmpty(text)) Send(KindBattleTip, new { text = Plain(text), color = Plain(colorHex), dur = Rounded(dur, 2) });
    }

    public static void EmitPhase(string? phase, string? tag) => Send(KindBattlePhase, new { phase = Plain(phase), tag = Plain(tag) });

    public static void Send(string kind, object record) => HotfixBridge.RequestEvent(kind, WireJson.Write(record));

    /// <summary>Without control signs: a player may have typed them into a name, and the queue of events uses some itself.</summary>
    static string Plain(string? text) => string.Concat((text ?? "").Where(sign => sign is '\n' or '\r' or '\t' || !char.IsControl(sign)));
    /// <summary>The step over decimal leaves out what a float does not hold exactly.</summary>
    internal static decimal Rounded(float value, int decimals) => Math.Round((decimal)value, decimals, MidpointRounding.AwayFromZero);
}
