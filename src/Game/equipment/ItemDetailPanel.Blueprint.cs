/*
 * Lays out the entity tree of the detail panel: four views for items and one for a tank's chassis.
 * Opening the panel hides the views, picks one by its name and fills it. The filling code finds
 * the parts of a view by name and its rows by their index among the children, so names and the
 * order of creation here must agree with the order of the texts written there. Blueprint runs the
 * Add methods one after the other, and these share View, AddName, AddDescription and Row.
 */
namespace Vantor;

/// <summary>Five frames, one for each kind of thing. They close the right side of an equipment panel like a hatch, and leave its cursor visible.</summary>
public sealed partial class ItemDetailPanel
{
    /// <summary>
    /// Inner leaves a margin of 36 on both sides: 740 - 2 * 36 = 668. Parts anchored at the left
    /// edge use x = 36 to line up with it.
    /// </summary>
    const float Width = 740, Height = 848, Inner = 668;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<ItemDetailPanel>();
        AddTankPart(panel);
        AddWeapon(panel);
        AddGear(panel);
        // FillSimple takes the first child of this view as its text, so nothing may be put in
        // before this box. The view has no "Name", and Write passes over that silently.
        Ui.Write(Ui.Box(View(panel, "Simple", Width, 330), "Description", "S", 40, 36, 36, 30), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f);
        AddChassis(panel);
        return panel;
    }

    static Entity View(Entity panel, string name, float width = Width, float height = Height)
    {
        var view = Ui.Frame(panel, name, "C/R", 640, -107, width, height);
        // The list below still reads the buttons: no click may reach the rows that are hidden here.
        view.Need<Image>().Catches = true;
        return view;
    }

    static void AddName(Entity view) =>
        Ui.Write(Ui.Box(Ui.Line(view, "T", 0, -114, Inner, 0), "Name", "T", 0, -30, Inner, 80), size: TextSize.Head);

    static void AddDescription(Entity view, float y, float height)
    {
        Ui.Inlay(view, "well", "T", 0, y, Inner, height);
        // The text box is smaller than its well: a weapon's well of 668 by 238 leaves 628 by 212
        // for the letters. FitGiftDescription measures against this box.
        var text = Ui.Write(Ui.Box(view, "Description", "T", 2, y - 16, Inner - 40, height - 26), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f);
        text.ShrinkTo = 0.75f;
    }

    /// <summary>A row and its text, which is the row's first child.</summary>
    static Text Row(Entity rows, float x, float y, float width, float size = TextSize.Row, Color? color = null)
    {
        float height = size * 1.4f;
        // The name is the number of children before the new one is added, so rows call themselves
        // "0", "1", "2" in the order of the calls. WriteRows counts in the same way.
        return Ui.Text(Ui.Box(rows, rows.ChildCount.ToString(), "TL", x, y, width, height), "Text", size: size, color: color);
    }

    static void AddWeapon(Entity panel)
    {
        var view = View(panel, "HumamWeapon");
        AddName(view);
        var rows = Ui.Box(view, "Properties", "T", 0, -126, Inner, 250);
        Row(rows, 0, 0, Inner, TextSize.Small, Palette.Sand6);
        Row(rows, 0, -48, Inner, TextSize.Head, Palette.Rust6);
        Row(rows, 0, -134, Inner);
        Row(rows, 0, -190, Inner);
        AddDescription(view, -380, 238);
        AddFigures(view);
    }

    static void AddTankPart(Entity panel)
    {
        const float half = 322;
        var view = View(panel, "Tank");
        AddName(view);
        var rows = Ui.Box(view, "Properties", "T", 0, -126, Inner, 330);
        Row(rows, 0, 0, 430, TextSize.Small, Palette.Sand6);
        Row(rows, 446, 0, 222, TextSize.Small);
        Row(rows, 0, -52, 334, TextSize.Head, Palette.Rust6);
        Row(rows, 346, -52, half, TextSize.Main);
        // Cells 0 and 1 stand side by side at y = -142, cells 2 and 3 below them at -206, with x
        // alternating between 0 and 346. They become rows 4 to 7, which makes the eight rows that
        // FillTankPart writes.
        for (int i = 0; i < 4; i++) Row(rows, 346 * (i % 2), i < 2 ? -142 : -206, half);
        AddDescription(view, -404, 330);
    }

    static void AddGear(Entity panel)
    {
        var view = View(panel, "HumamFangju");
        AddName(view);
        Ui.Text(Ui.Box(view, "Item", "TL", 36, -126, Inner, 48), "Text", size: TextSize.Small, color: Palette.Sand6);
        Ui.Text(Ui.Box(view, "Item2", "TL", 36, -174, 338, 76), "Text", size: TextSize.Head, color: Palette.Rust6);
        Ui.Text(Ui.Box(view, "Item3", "TL", 386, -174, 318, 76), "Text");
        var rows = Ui.Box(view, "Properties", "T", 0, -264, Inner, 160);
        // WriteRows puts the six resistances into these cells by index and expects the text as a
        // cell's first child, so the cells must keep the order of Resistances.
        foreach (var cell in Ui.ElementCells(rows, 3, new(218, 78), new(225, 82))) Ui.Write(Ui.Box(cell, "Text", "R", -20, 0, 110, 78), align: Align.Right);
        AddDescription(view, -436, 182);
        AddFigures(view);
    }

    /// <summary>Who of the party can wear it. The right corner stays free for the button of the devour levels.</summary>
    static void AddFigures(Entity view)
    {
        const float pixel = Ui.EnlargedPixel;
        var figures = Ui.Box(view, "CanEquip", "BL", 36, 88, 440, 130);
        // Four figures at x = 14.6, 126.6, 238.6 and 350.6. ShowWhoCanEquip hands them out in the
        // order of the party, so a fifth member would get none.
        for (int i = 0; i < 4; i++)
        {
            var figure = Ui.Inlay(Ui.Box(figures, i.ToString(), "L", 14.6f + 112 * i, 0, 16 * pixel, 24 * pixel), "well", "S", -14.6f, -9, -14.6f, -9);
            var image = figure.Add<Image>();
            (image.KeepShape, image.Sliced) = (true, false);
            Ui.Picture(figure, "Refused", "BR", 12, -5, 56, 56, Sprite.Need("Image/UI/compare_4"));
        }
    }

    static void AddChassis(Entity panel)
    {
        const float width = 504, height = 78;
        var view = View(panel, "TankDipan", 1100, 740);
        Ui.Write(Ui.Box(view, "Name", "T", 0, -26, 1020, 72), size: TextSize.Head);
        var rows = Ui.Box(view, "Properties", "T", 0, -112, 1020, 600);
        for (int i = 0; i < 13; i++)
        {
            // Even numbers go to the left column, odd ones to x = 516, and i / 2 drops the
            // remainder. The last cell, 12, therefore stands alone on the left at y = -504.
            // FillChassis writes exactly thirteen texts.
            var cell = Ui.Ground(Ui.Box(rows, i.ToString(), "TL", (width + 12) * (i % 2), -(height + 6) * (i / 2), width, height), "well");
            Ui.Write(Ui.Box(cell, "Text", "L", 24, 0, width - 44, height), size: TextSize.Row);
        }
    }
}
