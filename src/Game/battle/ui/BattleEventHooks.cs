using System.Globalization;
using System.Text;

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
        Send(KindPartBroken, Json(
            ("tankId", Json(tankStat.id)), ("tankName", Json(StringUtil.GetTankName(tankStat.id))), ("partId", Json(id)), ("partName", Json(name)),
            ("isDipan", Json(part.isDipan)), ("situation", Json(situation.ToString())), ("broken", Json(situation == TankEquipSituation.Broken)),
            ("hp", Json(part.tehp)), ("hpMin", Json(part.tebroken)), ("text", Json(part.GetMsgStr()))));
    }

    /// <param name="dur">Seconds.</param>
    public static void EmitTip(string? text, string? colorHex, float dur)
    {
        if (!string.IsNullOrEmpty(text)) Send(KindBattleTip, Json(("text", Json(text)), ("color", Json(colorHex)), ("dur", Json(dur, 2))));
    }

    public static void EmitPhase(string? phase, string? tag) => Send(KindBattlePhase, Json(("phase", Json(phase)), ("tag", Json(tag))));

    public static void Send(string kind, string json) => HotfixBridge.RequestEvent(kind, json);

    /// <summary>Other control signs are left out: a player may have typed them into a name, and the queue of events uses some itself.</summary>
    public static string Esc(string? s)
    {
        var escaped = new StringBuilder();
        foreach (char sign in s ?? "")
            switch (sign)
            {
                case '\\' or '"': escaped.Append('\\').Append(sign); break;
                case '\n': escaped.Append("\\n"); break;
                case '\r': escaped.Append("\\r"); break;
                case '\t': escaped.Append("\\t"); break;
                default: if (!char.IsControl(sign)) escaped.Append(sign); break;
            }
        return escaped.ToString();
    }

    internal static string Json(params ReadOnlySpan<(string Key, string Value)> fields)
    {
        var json = new StringBuilder("{");
        foreach (var (key, value) in fields) json.Append(json.Length > 1 ? "," : "").Append($"\"{key}\":{value}");
        return json.Append('}').ToString();
    }
    internal static string Json(string? text) => $"\"{Esc(text)}\"";
    internal static string Json(bool value) => value ? "true" : "false";
    internal static string Json(int value) => value.ToString(CultureInfo.InvariantCulture);
    /// <summary>The step over decimal leaves out what a float does not hold exactly.</summary>
    internal static string Json(float value, int decimals) =>
        Math.Round((decimal)value, decimals, MidpointRounding.AwayFromZero).ToString("0.####", CultureInfo.InvariantCulture);
}
