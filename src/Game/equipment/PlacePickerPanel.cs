namespace Vantor;

/// <summary>Where does an item go that somebody carries? Its places, with what is there now. It stands alone over the map.</summary>
public abstract class PlacePickerPanel : ReturningPanel
{
    public int cursorIndex;
    public ItemInstance? itemInstance;

    protected Entity RowAt(int index) => Entity.Need("Center").Need("Equip" + (index + 1));

    /// <summary>Kind and range of an attack; none for an empty place.</summary>
    protected static void ShowRange(Entity row, ItemData? data)
    {
        Entity kind = row.Need("Shuxing"), range = row.Need("Range");
        kind.On = range.On = data != null;
        if (data == null) return;
        kind.Need<Image>().Sprite = SpriteUtil.GetShuxingSprite(data.attackProperty);
        range.Need<Text>().Content = StringUtil.GetAttackRange(data.attackRange, data.attackTimes);
    }

    // ---- Layout ----

    /// <summary>The item, and below it the rows of the places.</summary>
    /// <param name="top">Where the item stands.</param>
    /// <param name="signs">Of the places; without them the panel sets them itself.</param>
    protected static void AddPlaces(Entity center, int rows, float top, float figureWidth, string[]? signs = null)
    {
        var item = Ui.Inlay(Ui.Ground(Ui.Box(center, "ToEquip", "T", 0, -28 - top, 1160, 110), "well"), "arrow_down_lit", "L", 28, 0, 52, 30);
        Ui.Write(Ui.Box(item, "Name", "L", 108, 0, 430, 110));
        Ui.Compared(Ui.Write(Ui.Box(item, "Atk", "L", 640, 0, figureWidth, 110), size: TextSize.Head));
        for (int i = 0; i < rows; i++)
        {
            var row = Ui.ItemRow(center, "Equip" + (i + 1), "T", 0, -156 - top - 98 * i, 1160, 90);
            Ui.Marker(row);
            Ui.Sign(row, "Icon", "L", 24, 0, signs?[i]);
            Ui.ItemName(row, "Name", "L", 108, 0, 430, 90);
            Ui.Write(Ui.Box(row, "Atk", "L", 640, 0, figureWidth, 90));
        }
    }

    protected static void AddRange(Entity center)
    {
        foreach (var row in center.Children)
        {
            Ui.Sign(row, "Shuxing", "L", 560, 0);
            Ui.Write(Ui.Box(row, "Range", "R", -24, 0, 260, 90), size: TextSize.Row);
        }
    }
}
