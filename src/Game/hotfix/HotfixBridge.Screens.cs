using Jint.Native;

namespace VantorNet;

/// <summary>Downloaded code handles panels and buttons of the game, and finds out why the leader cannot walk.</summary>
public static partial class HotfixBridge
{
    static bool _uiInputTaken;

    // ---- Panels, by the names of their objects ----

    public static bool IsPanelOpen(string panelName) => Scenes.FindShown(panelName) != null;
    public static bool IsPanelActive(string objName) => IsPanelOpen(objName);
    public static bool ClosePanel(string panelName) => Guard($"关闭界面失败（{panelName}）", false, () =>
    {
        if (Scenes.FindShown(panelName) is not { } panel) return false;
        panel.Hide();
        return true;
    });
    /// <summary>Hides and shows it again, so that it reads everything anew.</summary>
    public static bool RefreshPanelByName(string panelName) => Guard($"刷新界面失败（{panelName}）", false, () =>
    {
        if (Scenes.FindShown(panelName) is not { } panel) return false;
        panel.Hide();
        panel.Show();
        Log("已强制刷新界面：" + panelName);
        return true;
    });

    // ---- Who gets the buttons ----

    /// <summary>Neither the world nor the menu hears the player until <see cref="ReleaseUiInput"/>.</summary>
    public static void TakeUiInput()
    {
        if (_uiInputTaken) return;
        _uiInputTaken = true;
        CloseMenu();
        SetGamePaused(true);
    }
    /// <summary>The player is back on the map, whatever stood open before. Also when nothing was taken.</summary>
    public static void ReleaseUiInput()
    {
        _uiInputTaken = false;
        SetGamePaused(false);
        Guard("交还输入失败（忽略）", () => World?.UpdateTankMoveLimit());
        CloseMenu();
        // These would stay visible and answer to no key.
        foreach (string panel in new[] { nameof(HumanItemListPanel), nameof(BaoguoPanel), nameof(ItemMenuPanel) }) ClosePanel(panel);
    }
    static void CloseMenu()
    {
        if (MenuPanel.GetInstance() is not { } menu) return;
        menu.activeUI = null;
        menu.Entity.Hide();
    }
    /// <summary>The player is typing.</summary>
    public static bool IsUiInputActive() => TextInput.On;

    // ---- Buttons: "Up", "Down", "Left", "Right", "A", "B", "X", "Y", "L", "R" ----

    public static bool IsValidKeyAction(string action) => InputMap.Actions.Contains(action);
    public static bool IsKeyActionPressed(string action) => IsValidKeyAction(action) && InputMap.IsPressed(action);
    /// <summary>In this frame.</summary>
    public static bool IsKeyActionDown(string action) => IsValidKeyAction(action) && InputMap.IsDown(action);

    public static int GetKey(string action) => InputMap.GetKey(action);
    public static int GetPad(string action) => InputMap.GetPad(action);
    public static string GetKeyName(int key) => Input.KeyName(key);
    public static void SetKey(string action, int code) { if (IsValidKeyAction(action)) InputMap.SetKey(action, code); }
    public static void SetPad(string action, int n) { if (IsValidKeyAction(action)) InputMap.SetPad(action, n); }
    public static void ResetAll() => InputMap.ResetAll();
    /// <summary>Over the open screen. The code is told the number of the key, or of the gamepad's button from 330 on; 0 when the player has changed his mind.</summary>
    public static void AskKey(string name, JsValue chosen)
    {
        if (HotfixBootstrap.Domain is { } code) ScriptPanel.GetInstance()?.AskKey(name, key => code.CallBack(chosen, key));
    }

    // ---- Why does he not walk? ----

    /// <summary>One line for a report; what holds him has a star.</summary>
    public static string DescribeMoveBlocks()
    {
        if (World is not { } world) return "移动门自检：GameManager 为空";
        if (world.Leader is not { } leader) return "移动门自检：player 为空（未进世界？）";
        bool inList = TeleportPanel.GetInstance() is { Entity.Shown: true };
        return $"移动门自检：① moveable={(leader.moveable ? "true(开)" : "false(★挡住)")} ② hp={leader.actorStat?.hp.ToString() ?? "actorStat=null(★挡住)"}"
            + $" ③ isPause={Holds(world.isPause)} ④ WorldMoveLocked={Holds(TeamBattleClient.WorldMoveLocked)} ⑥ TeleportPanel={(inList ? "true(★挡住)" : "false(关)")}"
            + $" ⑦ isTankMoveLimit={(world.isTankMoveLimit ? "true(★阻挡移动)" : "false(正常)")} ｜ ① true 且 ③④⑦ false 就一定能走";

        static string Holds(bool held) => held ? "true(★挡住)" : "false(开)";
    }
    /// <summary>True when he was locked.</summary>
    public static bool EnsureWorldMoveableByHotfix(string why)
    {
        if (World is not { Leader.moveable: false } world) return false;
        world.EnsureWorldMoveable(why);
        return true;
    }
}
