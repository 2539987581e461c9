/*
 * Lists figures from the save in rows of three texts, one page at a time, under two tabs.
 * Blueprint builds RowCount rows once; later Open sets the cursor, shows the panel and calls
 * RefreshAll. RefreshPage reads the page for the tab in arrowIndex into lsit, and RenderList
 * copies lsit into the rows.
 */
namespace Vantor;

/// <summary>What the player has done, and who is still wanted.</summary>
public sealed class GameStatPanel : BookPanel
{
    const int Statistics = 0, Bounties = 1;

    public static GameStatPanel instance = null!;

    public List<(string first, string? second, string third)> lsit = [];
    public (List<(string first, string? second, string third)> page, int pageMax) pageRes = ([], 0);

    public void Open(int cursorIndex)
    {
        this.cursorIndex = cursorIndex;
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshAll();
    }

    public override void RefreshPage()
    {
        pageRes = arrowIndex == Statistics ? Save.GetGameStatPage(pageIndex, RowCount) : Save.GetGameStatPage2(pageIndex, RowCount);
        lsit = pageRes.page;
        ShowPage(lsit.Count, pageRes.pageMax);
        RenderList();
    }

    public void RenderList()
    {
        // Touches the first lsit.Count rows only: a page must not hold more than RowCount entries,
        // and rows past its end keep their old texts.
        for (int i = 0; i < lsit.Count; i++)
        {
            var row = List.Child(i)!;
            row.Child(0)!.Need<Text>().Content = lsit[i].first;
            // The middle column is for bounties alone; a null there becomes an empty text.
            row.Child(1)!.On = arrowIndex == Bounties;
            row.Child(1)!.Need<Text>().Content = lsit[i].second ?? "";
            row.Child(2)!.Need<Text>().Content = lsit[i].third;
        }
    }

    public static Entity Blueprint()
    {
        var (book, _, list) = Frame<GameStatPanel>(230, 1372, "游戏统计", "通缉目标");
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.Ground(Ui.Box(list, i.ToString(), "TL", 0, -74 * i, 1372, 70), "well");
            Ui.Write(Ui.Box(row, "First", "L", 24, 0, 640, 70), size: TextSize.Row);
            // Its dark red is hard to read on a shadow.
            Ui.Write(Ui.Box(row, "Second", "L", 660, 0, 320, 70), size: TextSize.Row).Shadow = null;
            Ui.Write(Ui.Box(row, "Third", "R", -24, 0, 420, 70), size: TextSize.Row, align: Align.Right);
        }
        book.AddPageLabel(list);
        return book.Entity;
    }
}
