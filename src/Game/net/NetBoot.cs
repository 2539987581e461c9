namespace VantorNet;

/// <summary>Makes the root of everything online when the first scene begins. It lives for the whole run.</summary>
public static class NetBoot
{
    public static void Boot()
    {
        if (NetManager.Instance.Exists()) return;
        var root = new Entity("VantorNetManager");
        root.Add<NetManager>();
        root.Add<HotfixBootstrap>();
        root.Add<SameScreenAgent>();
        root.Add<EconomyAuthorityClient>();
        root.Add<EquipmentOperationReporter>();
        root.Add<IncomeReportClient>();
        root.Add<VerifiedIncomeClient>();
        root.Add<BattleSettlementRecovery>();
        root.Add<WorldBossFeature>();
        Scenes.KeepForRun(root);
    }
}
