/*
 * Shows which entries of three tabs the save has recorded, with the share found and a page of
 * details. RefreshPage reads one page of the tab in arrowIndex, writes the percentage and fills
 * the rows; RefreshCursor then marks the chosen row and has RenderContent draw its details from
 * lsit. The list must therefore be loaded before the cursor is refreshed, the order that Open
 * keeps.
 */
namespace Vantor;

/// <summary>The bestiary (图鉴): all enemies, items and affixes met so far.</summary>
public sealed partial class GameTujianPanel : BookPanel
{
    public static GameTujianPanel instance = null!;

    public List<(string id, string name)> lsit = [];
    public (List<(string id, string name)> page, int pageMax, int total) pageRes = ([], 0, 0);
    /// <summary>Entries of a complete tab.</summary>
    public int tujianMax;

    public void Open()
    {
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshAll();
        RefreshCursor();
    }

    public override void RefreshPage()
    {
        pageRes = Save.GetGameTujianPage(pageIndex, RowCount, arrowIndex);
        tujianMax = Save.GetGameTujianMax(arrowIndex);
        // A tab without entries counts as 0 instead of dividing by zero. With 37 found of 148 it
        // shows 25.00%.
        float percent = tujianMax < 1 ? 0 : pageRes.total * 100f / tujianMax;
        Write(Entity.Need("Main/Progress"), $"{percent:0.00}%");
        lsit = pageRes.page;
        ShowPage(lsit.Count, pageRes.pageMax);
        RenderList();
    }

    /// <summary>
    /// Child 0 of a row is its marker, which Blueprint adds before the name.
    /// </summary>
    public void RenderList() { for (int i = 0; i < lsit.Count; i++) Write(List.Child(i)!.Child(1)!, lsit[i].name); }

    public override void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++) List.Child(i)!.Child(0)!.On = i == cursorIndex;
        RenderContent();
    }

    public static Entity Blueprint()
    {
        var (book, main, list) = Frame<GameTujianPanel>(214, 476, "怪物", "道具", "词缀");
        Ui.Line(main, "TL", 522, -110, 0, 922);
        Ui.Label(Ui.Inlay(main, "well", "TR", -34, -20, 336, 66), "完成度", "TR", -240, -20, 110, 66);
        Ui.Write(Ui.Box(main, "Progress", "TR", -54, -20, 190, 66), align: Align.Right, color: Palette.Rust6);
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.Row(list, i.ToString(), "TL", 0, -74 * i, 476, 70);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 436, 70), size: TextSize.Row);
        }
        // Follows the rows, so that List.Child(i) is row i.
        book.AddPageLabel(list);

        var content = Ui.Box(main, "Content", "TL", 542, -110, 864, 922);
        // Created in the order of the tabs, since RenderContent takes the page with the index
        // arrowIndex.
        AddEnemyPage(content);
        AddItemPage(content);
        AddAffixPage(content);
        return book.Entity;
    }
}
