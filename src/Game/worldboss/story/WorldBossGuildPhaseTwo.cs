/*
 * Answers the player at the headquarters according to how far the server says the hunt has come.
 * Open refuses, tells the introduction or shows the menu. The introduction ends in Receive, which
 * reports it to the server and comes back to Open, where the menu now appears.
 */
namespace Vantor;

/// <summary>What the headquarters offers for the hunt itself.</summary>
public static class WorldBossGuildPhaseTwo
{
    public static void Open()
    {
        if (WorldBossOnlineServices.Current is not { Live: true, Energy: { open: 1 } energy }) return;
        // The order matters: each case relies on the ones before it. With the prelude unlocked and
        // stage 1, the player is still sent to collect; the introduction needs stage 2.
        if (!energy.preludeUnlocked) WorldBossPreludeScene.Message("请先向总部提交愤怒之残念。");
        else if (energy.stage < 2) WorldBossPreludeScene.Message("讨伐尚未开始，请先收集残念与能量。");
        else if (!energy.phaseTwoIntroduced) WorldBossPreludeScene.MessagePages(WorldBossPhaseTwoQuest.Introduction(energy, WorldBossFeature.Instance?.worldMarkers), Receive);
        else WorldBossMenu.Show("讨伐断章之影",
            ("查看讨伐情报", () => Show(WorldBossPanel.FightTab)), ("领取讨伐用品", Receive), ("残念兑换", () => WorldBossActivityRewardMenu.Exchange(guildOnly: true)),
            ("能量进度与奖励", () => Show(WorldBossPanel.PersonalTab)), ("返回", WorldBossMenu.Close));
    }

    static void Show(int tab)
    {
        WorldBossMenu.Close();
        WorldBossPanel.instance.Open(tab);
    }

    /// <summary>
    /// Also reached from the menu, so the same action can be sent again after the introduction.
    /// </summary>
    static void Receive() => WorldBossMenu.Ask(async service =>
    {
        await service.TestAction("phase2-intro");
        return service.Message + "\n冒险指南“事件”已更新讨伐任务。";
    }, () =>
    {
        // After a lost answer nobody wants to hear it all again at once.
        if (WorldBossOnlineServices.Current?.Energy?.phaseTwoIntroduced == true) Open(); else WorldBossMenu.Close();
    });
}
