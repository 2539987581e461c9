/*
 * Builds a canvas of nested panels, enters it as the scene, and times whole frames of it:
 * unchanged, with changing texts, and with a moving mouse. Text measuring is timed on its own at
 * the end. The draw list is switched on throughout, so its cost is part of the frames, and
 * switched off again for the subjects that follow.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>A screen full of panels: 47 of them, three shown, 240 rows with plate and text.</summary>
public static class Interface
{
    public static void Measure()
    {
        DrawList.On = true;
        var root = new Entity("canvas");
        root.Add<Canvas>();
        var texts = new List<Text>();
        for (int panel = 0; panel < 47; panel++)
        {
            var list = Box(root);
            // Panels 0, 16 and 32 are on: 3 x 80 gives the 240 shown rows. The others are built
            // just the same.
            list.On = panel % 16 == 0;
            var grid = list.Add<GridLayout>();
            (grid.Columns, grid.CellSize) = (8, new Vector2(220, 80));
            for (int row = 0; row < 80; row++)
            {
                var plate = Box(list);
                plate.Add<Image>().Catches = true;
                var text = Box(plate).Add<Text>();
                (text.Content, text.ShrinkTo) = ($"战车<color=#fcd866>零件</color>{row}", 0.75f);
                if (list.On) texts.Add(text);
            }
        }
        Scenes.Enter(root);
        // One frame before measuring: it does the first-time work and fills the VertexCount that
        // the next row prints, four corners to a quad.
        Host.Step();

        Clock.Say($"still frame, {DrawList.VertexCount / 4} quads", Clock.Median(() => Host.Step(), 20), "µs", "500");
        Clock.Say("  it allocates", Clock.Bytes(() => Host.Step()), "bytes", "0");
        int frame = 0;
        // Alternates between texts of three and four signs, so that no frame finds the content it
        // already had.
        Clock.Say($"frame in which all {texts.Count} texts change", Clock.Median(() => { frame++; foreach (var text in texts) text.Content = frame % 2 == 0 ? "战车一" : "战车零二"; Host.Step(); }, 20), "µs");
        Clock.Say("frame with the mouse moving", Clock.Median(() => { Pointer.Move(Pointer.Mouse, new(frame++ % 1000, 300)); Host.Step(); }, 20), "µs");
        string speech = string.Concat(Enumerable.Repeat("欢迎光临！听说北边的砂丘上，最近出现了一辆没有人驾驶的战车。", 4));
        // One call here is both a HeightFor and a WidthOf, and the figure is their sum.
        Clock.Say($"measuring a text of {speech.Length} signs", Clock.Median(() => { Text.HeightFor(speech, 46, 1.28f, 1190); Text.WidthOf("战车", 46); }), "µs");
        DrawList.On = false;
    }

    static Entity Box(Entity parent)
    {
        var element = new Entity();
        element.Add<Rect>().Fill();
        parent.Add(element);
        return element;
    }
}
