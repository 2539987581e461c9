namespace VantorNet;

/// <summary>The account and zone that are logged in.</summary>
public static class NetSession
{
    /// <summary>0 when logged out.</summary>
    public static long AccountId;
    public static string Username = "";
    /// <summary>Opens the way into a zone.</summary>
    public static string Token = "";
    /// <summary>The account's own, for others.</summary>
    public static string InviteCode = "";
    public static int InviteeCount;
    /// <summary>The zone; 0 before one is entered.</summary>
    public static int ServerId;
    public static string ServerName = "";
    /// <summary>Resumes the connection to the zone.</summary>
    public static string ResumeToken = "";
    public static string ZoneHost = "";
    public static int ZonePort;
    /// <summary>Of the quick channel for steps on the map; 0 without one.</summary>
    public static int UdpPort;

    public static bool IsLoggedIn => AccountId > 0;
    /// <summary>Whose things they are, whatever save is live.</summary>
    public static (long Account, int Zone) Login => (AccountId, ServerId);

    /// <summary>True as long as account, zone and live save are those of this call. Ask it again after every wait.</summary>
    public static Func<bool> Same()
    {
        var (login, save) = (Login, SaveManager.GetSavePlayer());
        return () => login == Login && save == SaveManager.GetSavePlayer();
    }

    public static void Reset()
    {
        (AccountId, Username, Token, InviteCode, InviteeCount) = (0, "", "", "", 0);
        (ServerId, ServerName, ResumeToken, ZoneHost, ZonePort, UdpPort) = (0, "", "", "", 0, 0);
        // Both were the zone's: nobody delivers to a game that goes on without it.
        EquipmentGrantClient.Supported = ServerBattleDropClient.Supported = false;
        EquipmentDevourParty.Reset();
    }
}
