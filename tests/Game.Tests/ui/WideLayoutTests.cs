/*
 * Measures how a chooser's row follows the width of the ground beneath it and how a long name
 * scrolls in its clip. Chooser builds the smallest tree that EquipmentWideLayout finds its parts
 * in; the names of the boxes matter, as the code looks them up.
 */
namespace Vantor.Tests.ui;

public class WideLayoutTests
{
    /// <summary>A chooser with one row, on a ground of the given width.</summary>
    static (Rect Ground, EquipmentWideLayout Layout, Entity Row) Chooser()
    {
        var canvas = new Entity("TestCanvas");
        canvas.Add<Rect>();
        canvas.Add<Canvas>();
        var ground = Ui.Box(canvas, "Ground", "C", 0, 0, 1000, 1000);
        var panel = Ui.Box(ground, "Panel", "C", 0, 0, 1280, 1000);
        var row = Ui.Box(Ui.Box(panel, "Center", "C", 0, 0, 1280, 1000), "Equip1", "T", 0, 0, 1224, 80);
        foreach (string part in (string[])["Cursor", "Name", "Value"]) Ui.Box(row, part, "C", 0, 0, 400, 80);
        // The tree enters the scene before the layout is added, with the original widths in place
        // for it to start from.
        Scenes.Enter(canvas);
        return (ground.Need<Rect>(), panel.Add<EquipmentWideLayout>(), row);
    }

    [Fact]
    public void All_new_room_goes_to_the_names()
    {
        using var game = TestGame.Bare();
        var (ground, layout, row) = Chooser();
        Assert.Equal((1224, 0, 400, 0), Measures());
        ground.Width = 1664;
        Host.Step();
        // The row gains 320, from 1224 to 1544, and the name takes all of it, from 400 to 720. As
        // the parts are placed from the middle, cursor and value each move outwards by half, 160.
        Assert.Equal((1544, -160, 720, 160), Measures());
        // Fitting again at the same width must not add the gain a second time.
        layout.Fit();
        Assert.Equal((1544, -160, 720, 160), Measures());
        ground.Width = 1000;
        Host.Step();
        Assert.Equal((1224, 0, 400, 0), Measures());

        (float, float, float, float) Measures() =>
            (row.Need<Rect>().Width, row.Need("Cursor").Need<Rect>().Place.X, row.Need("Name").Need<Rect>().Width, row.Need("Value").Need<Rect>().Place.X);
    }

    [Fact]
    public void A_name_that_is_too_long_runs_to_and_fro_on_the_chosen_row()
    {
        using var game = TestGame.Bare();
        var (_, _, row) = Chooser();
        var clip = Ui.Box(row, "NameClip", "C", 0, 0, 300, 80);
        var name = Ui.Write(Ui.Box(clip, "Text", "L", 0, 0, 300, 80), "很长很长很长很长很长很长的名字");
        // The clip is 100 narrower than the text, so the name has exactly 100 to run.
        clip.Need<Rect>().Width = name.PreferredWidth - 100;
        var scroll = clip.Add<EquipmentNameScroll>();
        scroll.Bind(name, row);
        // A round lasts six seconds: one at rest, two to the left at 50 a second, one at rest and
        // two back. The first call passes 0 seconds to read the start.
        Assert.Equal([0, 0, -50, -100, -100, -50, 0], Enumerable.Range(0, 7).Select(second => At(second == 0 ? 0 : 1)));
        scroll.Tick(2);
        // Binding the same name and row again keeps the time: 6 + 2 seconds leave 2 in the round.
        scroll.Bind(name, row);
        Assert.Equal(2, scroll.elapsed % 6, 3);
        // A hidden cursor means that the row is not chosen: the name goes back to its start and
        // the time to 0.
        row.Need("Cursor").Hide();
        Assert.Equal(0, At(2));
        Assert.Equal(0, scroll.elapsed);

        double At(float passed)
        {
            scroll.Tick(passed);
            return Math.Round(name.Need<Rect>().Place.X, 1);
        }
    }
}
