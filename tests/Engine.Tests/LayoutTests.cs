/*
 * Checks where grids and scroll areas put their elements, in canvas units with y pointing up and
 * the origin in the middle. Each test builds boxes under Root, lets a step or LayoutNow do the
 * layout and compares edges worked out by hand.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>Grids, rows and scroll areas.</summary>
public sealed class LayoutTests : CanvasScene
{
    /// <summary>
    /// Gives the left and upper edge of each shown child in child order, rounded to whole numbers.
    /// </summary>
    static string Places(Entity list) => string.Join(" ", list.Children.ToArray().Where(child => child.On).Select(child =>
    {
        var (min, max) = child.Need<Rect>().Area;
        return $"{min.X:0},{max.Y:0}";
    }));

    static Entity Row(Entity list, string name = "row") => Box(list, name, 5, 5, 10, 10);

    [Fact]
    public void A_grid_places_shown_children_at_once()
    {
        var list = Box(Root, "list", 0, 0, 530, 340);
        var grid = list.Add<GridLayout>();
        (grid.CellSize, grid.Columns, grid.Align) = (new(460, 80), 1, Align.Center);
        Row(list, "template").Hide();
        for (int i = 0; i < 3; i++) Row(list);
        // Lays out without a frame. Three cells of 80 are 240 high, so centred they begin at 120;
        // with two left it is 160, beginning at 80.
        list.Need<Rect>().LayoutNow();
        Assert.Equal("-230,120 -230,40 -230,-40", Places(list));
        // Child 0 is the hidden template, so this hides the first visible row.
        list.Child(1)!.Hide();
        Host.Step();
        Assert.Equal("-230,80 -230,0", Places(list));
    }

    /// <summary>Cells of 100, 10 apart, in an element from -100,100 to 110,-110.</summary>
    [Theory]
    [InlineData(0, false, Align.UpperLeft, "-100,100 10,100 -100,-10")]
    [InlineData(1, false, Align.Upper, "-45,100 -45,-10 -45,-120")]
    [InlineData(3, false, Align.LowerRight, "-210,-10 -100,-10 10,-10")]
    [InlineData(0, true, Align.LowerLeft, "-100,-10 -100,100 10,-10")]
    public void A_grid_takes_what_fits_or_what_it_is_told(int columns, bool upwards, Align align, string expected)
    {
        // With 0 columns the grid takes what fits: 2 * 100 + 10 is just 210, so the third cell
        // wraps. Three columns need 320 and stick out to the left when aligned right, from 110 -
        // 320 = -210.
        var list = Box(Root, "list", 0, 0, 210, 210);
        list.Need<Rect>().Place = new(5, -5);
        var grid = list.Add<GridLayout>();
        (grid.Spacing, grid.Columns, grid.Upwards, grid.Align) = (new(10), columns, upwards, align);
        for (int i = 0; i < 3; i++) Row(list);
        Host.Step();
        Assert.Equal(expected, Places(list));
    }

    [Fact]
    public void A_scroll_area_stops_at_both_ends_and_stays_at_the_bottom_when_asked()
    {
        var window = Box(Root, "window", 0, 0, 200, 300);
        var inner = Box(window, "inner", 0, 0, 200, 1000).Need<Rect>();
        var bar = Box(Root, "bar", 300, 0, 20, 300).Add<Bar>();
        var area = window.Add<ScrollArea>();
        (area.Inner, area.Bar) = (inner, bar);
        void Turn(float steps) { Pointer.Wheel(steps, Canvas.ToWindow(default)); Host.Step(); }

        Host.Step();
        Assert.Equal((150, 0), (inner.Area.Max.Y, area.Position));
        // One wheel step moves the content by 48. The inner element is 700 higher than the window,
        // so its upper edge stays between 150 and 850.
        Turn(-1);
        Assert.Equal(198, inner.Area.Max.Y);
        Turn(5);
        Assert.Equal(150, inner.Area.Max.Y);
        Turn(-100);
        Assert.Equal((850, 1, 1), (inner.Area.Max.Y, area.Position, bar.Value));

        inner.Height = 1200;
        // Position is a share of the way, so 1 means the new end: 150 + (1200 - 300) = 1050.
        area.Position = 1;
        Host.Step();
        Assert.Equal(1050, inner.Area.Max.Y);
        // Content lower than the window stays at the top, and the bar is hidden.
        inner.Height = 100;
        Host.Step();
        Assert.Equal((150, false), (inner.Area.Max.Y, bar.Entity.On));
    }
}
