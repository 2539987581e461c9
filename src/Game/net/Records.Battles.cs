namespace Vantor;

// What game and server tell each other about the battles of one player.

/// <summary>A battle has begun. Sent again under the same nonce, it is the same battle.</summary>
public sealed class BattleRunOpenReq
{
    public string battleNonce = "";
    public bool isBoss;
    /// <summary>The place, which decides what enemies drop.</summary>
    public string dungeonTag = "";
}
/// <summary>Names the nonce, since answers may come late.</summary>
public sealed class BattleRunOpenResult { public string battleNonce = "", battleId = ""; }

/// <summary>The battle is won.</summary>
public sealed class BattleClientSettleReq
{
    public string battleId = "";
    /// <summary>All who fell, each as "id@legend level", joined by "|".</summary>
    public string enemyIds = "";
}
public sealed class BattleClientSettleResult { public string battleId = ""; public BattleClientDropDto[] drops = []; }

/// <summary>One piece that the server has issued.</summary>
public sealed class BattleClientDropDto
{
    public string itemId = "", instanceId = "", dropToken = "", affixId = "";
    public int num = 1, star;
}
