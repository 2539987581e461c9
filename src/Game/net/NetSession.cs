namespace VantorNet;

/// <summary>The account and zone that are logged in.</summary>
public static class NetSession
{
    /// <summary>0 when logged out.</summary>
    public static long AccountId;
    /// <summary>The zone; 0 before one is entered.</summary>
    public static int ServerId;
    /// <summary>Resumes the connection to the zone.</summary>
    public static string ResumeToken = "";
}
