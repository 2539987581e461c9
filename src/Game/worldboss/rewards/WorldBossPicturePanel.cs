/*
 * Shows the treasure map in a panel of its own, and the wanted notice through WantedPanel.
 * Blueprint builds the panel; OpenTreasure keeps the callback and shows it, and FrameTick waits
 * for either button to close it.
 */
namespace Vantor;

/// <summary>What the event shows in a picture.</summary>
public sealed class WorldBossPicturePanel : Panel
{
    const int Bounty = 640_000;
    const float Width = 320 * Ui.ArtPixel, Height = 208 * Ui.ArtPixel;

    public static WorldBossPicturePanel instance = null!;

    Action _returned = () => { };

    public static void OpenTreasure(Action returned)
    {
        instance._returned = returned;
        instance.Entity.Show();
        MenuPanel.instance.activeUI = instance.Entity;
    }

    protected override void FrameTick()
    {
        if (!HasFocus || !Pad.aBtn.IsClick() && !Pad.bBtn.IsClick()) return;
        Sounds.OnCursorCancel();
        Entity.Hide();
        // The focus is given up before the callback runs, so that a menu opened by the callback
        // keeps its own.
        MenuPanel.instance.activeUI = null;
        _returned();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WorldBossPicturePanel>(shade: true);
        var frame = Ui.Title(Ui.Frame(panel, "Main", "C", 0, 0, Width + 120, Height + 200), "藏宝图");
        Ui.Picture(frame, "Picture", "C", 0, 0, Width, Height, Sprite.Need("Image/WorldBoss/TreasureMap"));
        Ui.Hints(frame, "B", 0, 24, "B 返回");
        return panel;
    }

    public static void OpenWanted(Action returned)
    {
        // From the belt up.
        var boss = Sprite.Need("Image/WorldBoss/boss/body0");
        var (sheet, area) = (boss.Picture, boss.Area);
        float width = sheet.Width, height = sheet.Height;
        // The vertical start is counted from the bottom of the sheet, hence the 1 minus. The piece
        // is 60 wide and 56 high and ends 62 below the area's top, so it begins 6 below it.
        var crop = new Vector4((area.X + 18) / width, 1 - (area.Y + 62) / height, 60 / width, 56 / height);
        WantedPanel.instance.OpenPictureNotice("断章之影·" + WorldBossPhaseTwoQuest.BossName, Bounty, sheet, crop, returned);
    }
}
