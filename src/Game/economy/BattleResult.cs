namespace Vantor;

/// <summary>How the last battle ended, for the downloaded code that began it.</summary>
public static class BattleResult
{
    /// <summary>What its beginner calls it.</summary>
    public static string Tag { get; set; } = "";
    public static bool Ended { get; set; }
    public static bool IsWin { get; set; }
    public static bool IsAlive { get; set; }
    public static int Exp { get; set; }
    public static int Gold { get; set; }
    /// <summary>"id,count|id,count".</summary>
    public static string DropsText { get; set; } = "";

    /// <summary>The server has settled this battle, so its numbers stay.</summary>
    static bool _fromServer;

    /// <summary>Before a battle that somebody wants to hear of.</summary>
    public static void MarkStart(string? tag)
    {
        Tag = tag ?? "";
        Reset();
    }

    /// <summary>Every battle begins with an empty record.</summary>
    public static void Reset()
    {
        (_fromServer, Ended, IsWin, IsAlive) = (false, false, false, true);
        (Exp, Gold, DropsText) = (0, 0, "");
    }

    public static void OverrideFromServer(int exp, int gold, string? dropsText)
    {
        (_fromServer, Exp, Gold) = (true, Math.Max(0, exp), Math.Max(0, gold));
        if (!string.IsNullOrEmpty(dropsText)) DropsText = dropsText;
        Log.Info($"[BattleResult] 已按**服务端结算**改写本场结果：exp={Exp} gold={Gold} 掉落={DropsForLog}");
    }

    /// <summary>Before they are handed out, and so forgotten.</summary>
    public static void NoteDrops()
    {
        if (DropsText == "") DropsText = BuildDropsText();
    }

    /// <summary>At the end of each battle.</summary>
    public static void Fill(bool isAlive, bool isWin)
    {
        (Ended, IsAlive, IsWin) = (true, isAlive, isWin);
        if (!_fromServer) (Exp, Gold) = (BattleParam.exp, BattleParam.gold);
        NoteDrops();
        Log.Info($"[BattleResult] 本场结束 tag={Tag} 胜={isWin} 存活={isAlive} exp={Exp} gold={Gold} 掉落={DropsForLog}");
    }

    public static string BuildDropsText() => string.Join('|', BattleParam.getItems.Select(drop => $"{drop.Value.item?.id ?? drop.Key},{drop.Value.num}"));
    static string DropsForLog => DropsText == "" ? "无" : DropsText;

    public static string PeekJson() => WireJson.Write(new { ended = Ended, tag = Tag, isWin = IsWin, isAlive = IsAlive, exp = Exp, gold = Gold, drops = DropsText });

    /// <summary>The same, once: afterwards nothing has ended.</summary>
    public static string ConsumeJson()
    {
        string json = PeekJson();
        if (Ended) (Ended, Tag) = (false, "");
        return json;
    }
}
