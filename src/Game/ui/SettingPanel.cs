namespace Vantor;

/// <summary>The system page: records, the pad, titles and skins, the volume.</summary>
public sealed class SettingPanel : GridPanel
{
    public static SettingPanel instance = null!;

    public override void Open((int x, int y) startpos)
    {
        Write("13", "皮肤");
        Write("12", "称号");
        if (EquipmentDevourWindow.Available) Write("10", "吞噬强化");
        cursorPos = startpos;
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        Write("11", "音量:" + StringUtil.GetGameVolume(Save.gameVolume));
        RefreshCursor();
    }

    void Write(string key, string text)
    {
        var cell = Entity.Need(key);
        cell.Show();
        cell.Child(0)!.Need<Text>().Content = text;
    }

    protected override void OnBack()
    {
        Close();
        MenuPanel.instance.ReOpen();
    }

    public override void OnEnter()
    {
        Sounds.OnCursorOK();
        switch (KeyOf(cursorPos))
        {
            case "00": RenownPanel.instance.Open(0); break;
            case "01": GameTujianPanel.instance.Open(); break;
            case "02": GameStatPanel.instance.Open(0); break;
            case "03": JoystickSetPanel.instance.Open(); break;
            case "10": if (EquipmentDevourWindow.Available) EquipmentDevourWindow.Open(ReOpen); break;
            case "11":
                Save.ChangeGameVolume();
                ReOpen();
                break;
            case "12": WorldBossCosmeticMenu.OpenTitles(ReOpen); break;
            case "13": WorldBossCosmeticMenu.OpenSkins(ReOpen); break;
        }
        RefreshCursor();
    }

    public static Entity Blueprint()
    {
        var panel = Beside<SettingPanel>(2, "触屏按键", "游戏统计", "图鉴", "声望", "皮肤", "称号", "音量", "吞噬强化");
        // Until there is something to devour with.
        panel.Need("10").Hide();
        // Here everybody looks for a way to save.
        Ui.Inlay(panel, "panel", "B", 0, -92, 588, 84);
        Ui.Label(panel, "进度自动保存，说走就走。", "B", 0, -92, 588, 84, align: Align.Center, color: Palette.Stone6);
        return panel;
    }
}
