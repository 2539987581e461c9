namespace Vantor;

/// <summary>The game's first steps, shared by the program and the tests.</summary>
public static class GameStart
{
    /// <summary>Tells the engine what the game is made of. Nothing is loaded yet.</summary>
    public static void Prepare()
    {
        Templates.Know(typeof(GameStart).Assembly);
        Ground.Painter = new MapGround();
        TextKeys.NameOf = KeyCap.NameOf;
        TextKeys.Cap = () => Ui.Art("cap");
        Scenes.AtStart(InputManager.Boot);
        Scenes.AtStart(SystemGUI.Boot);
        Scenes.AtStart(NetBoot.Boot);
        Scenes.AtStart(StartupDiagnostics.Boot);
        Scenes.AtStart(WorldBossEventLine.Boot);
        Scenes.AtStart(VantorArenaPreview.Bootstrap);
        Scenes.AtStart(HeadlessBattleSpike.Boot);
        Scenes.AtStart(MbAutoDriver.Boot);
        Host.Quitting += AutoSaveController.FlushOnQuit;
        Scenes.Define(SceneID.Title, TitleManager.Blueprint, "Image/Title", "Audio/Music/title");
        Scenes.Define(SceneID.Game, GameManager.Blueprint);
        Scenes.Define(SceneID.Battle, BattleManager.Blueprint);
    }

    /// <summary>Opens a fixed state to look at: a "scene", and whatever kinds the game adds. False when there is no such thing.</summary>
    public static bool Open(string kind, string name)
    {
        switch (kind)
        {
            case "scene":
                if (name == SceneID.Game && SaveManager.GetSavePlayer() == null) PreviewSave.Begin();
                Scenes.Load(name);
                return true;
            case "panel": return Preview.OpenPanel(name);
            case "map": return Preview.OpenMap(name);
            case "battle": return Preview.OpenBattle(name);
            case "attack": return Preview.OpenAttack(name);
            default: return false;
        }
    }
}
