/*
 * Opens the screens that come before the game world. Open looks the name up in _screens, loads the
 * title scene and, when that is loaded, starts WithLogos, which brings up the logos and the form
 * and then calls the action stored for the screen. The actions therefore count on LoginPanel being
 * there.
 */
namespace Vantor;

/// <summary>The screens on the way into an online game. Nobody answers them.</summary>
static class PreviewTitle
{
    static readonly Dictionary<string, Action> _screens = new()
    {
        [nameof(LoginPanel)] = () => { },
        ["Register"] = () => LoginPanel.instance.loginRoot.Need("Frame/newBtn").Need<Button>().Click(),
        [nameof(ServerSelectPanel)] = () =>
        {
            (LoginPanel.instance.loginRoot.On, LoginPanel.instance.ServerSelectRoot.On) = (false, true);
            ServerSelectLogic.NotifyZonesReady([new() { serverId = 1, name = "锈原" }, new() { serverId = 2, name = "盐海", status = 1 }]);
        },
        [nameof(HotfixUpdatePanel)] = HotfixUpdatePanel.ShowGate,
        [nameof(SaveRecoveryPanel)] = () =>
        {
            LoginPanel.instance.accountInput.Leave();       // keys are buttons again
            PreviewSave.Begin();
            // Other games may have left saves beside this folder.
            Files.Data = Directory.CreateDirectory(Path.Combine(Files.Data, "saves")).FullName;
            // One save is changed and written three times, so the files differ in hero name, gold
            // and level. Id 27 gives DataOnline_10027.save with 41,040 gold at level 27.
            foreach (var (id, name, days) in new[] { (27, "石头", 2), (63, "铁锅", 21), (11, "阿满", 34) })
            {
                var save = SaveManager.GetSavePlayer()!;
                (save.nameDic[ActorStat.HeroId], save.gold, save.actors[0].level) = (name, 1520 * id, id);
                string path = Path.Combine(Files.Data, $"DataOnline_100{id}.save");
                SaveManager.WriteFile(path, save);
                // This has to follow WriteFile, since writing sets the time to now.
                File.SetLastWriteTime(path, new DateTime(2027, 1, 1).AddDays(-days));
            }
            SaveRecoveryPanel.Open();
        },
        [nameof(KickNoticeDialog)] = () => KickNoticeDialog.Show("", () => { }),
        [nameof(StartupDiagnostics)] = () =>
        {
            StartupDiagnostics.Enabled = true;
            StartupDiagnostics.Boot();
        },
    };

    /// <summary>False when it is no such screen.</summary>
    public static bool Open(string name)
    {
        // The name is checked before anything is loaded, so after false Preview.OpenPanel can
        // still try it as a panel type.
        if (!_screens.TryGetValue(name, out var open)) return false;
        Scenes.Load(SceneID.Title);
        Scenes.SceneLoaded += _ => TitleManager.instance.StartRoutine(WithLogos(open));
        return true;
    }

    static IEnumerable<Wait> WithLogos(Action open)
    {
        yield return Wait.Frame;
        TitleManager.instance.Opening.ShowLogos();
        TitleManager.instance.Opening.OpenForm();
        yield return Wait.Frame;
        open();
    }
}
