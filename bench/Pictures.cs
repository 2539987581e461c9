/*
 * Measures the way from sprites in the scene to drawn quads in an unseen window. The cost of the
 * draw list is the difference between frames with DrawList.On and without. MeasureMoving also
 * compares full frames with a bare loop that fills the same vertices; MeasureWorld does the draw
 * list alone for a still world of tiles and sprites. The walkers are destroyed between the two, so
 * that they do not count in the second.
 */
using System.Diagnostics;
using System.Numerics;
using SDL;
using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Bench;

/// <summary>From objects to the list of quads, and from there to the screen.</summary>
public static class Pictures
{
    const int Moving = 5000;

    public static void Measure()
    {
        Window.DrawUnseen();
        using var window = new Window("bench", (1280, 720));
        // Declared after the window and so disposed before it.
        using var renderer = new Renderer(name => SDL3.SDL_GL_GetProcAddress(name));
        var camera = new Entity("camera");
        // 45 units of 16 pixels are the window's height: sprites of 16 x 16 pixels, so that filling them does not hide our own part.
        var view = camera.Add<WorldCamera>();
        view.ViewHeight = 45;
        Scenes.Enter(camera);

        var sheet = new Picture(64, 64, [.. Enumerable.Repeat((byte)200, 64 * 64 * 4)]);
        // Nine cells of 16 x 16 pixels from one shared sheet: i = 5 gives the corner (32, 16).
        var sprites = Enumerable.Range(0, 9).Select(i => new Sprite("", sheet, (i % 3 * 16, i / 3 * 16, 16, 16), new Vector2(0.5f))).ToArray();
        var walkers = Enumerable.Range(0, Moving).Select(i => Enter(sprites[i % 9])).ToArray();
        MeasureMoving(renderer, walkers);
        foreach (var walker in walkers) walker.Destroy();
        Host.Step();
        // Shows 14 units of height, about 25 of width, from a world of 100 x 100, so most of it
        // lies outside the view.
        view.ViewHeight = 14;
        MeasureWorld(sprites);
        DrawList.On = false;
    }

    static Entity Enter(Sprite sprite, float x = 0, float y = 0, int order = 0)
    {
        var entity = new Entity { Position = new Vector3(x, y, 0) };
        var renderer = entity.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Order) = (sprite, order);
        return Scenes.Enter(entity);
    }

    /// <summary>The bare loop writes the same corners into the same list, without objects, order or camera.</summary>
    static void MeasureMoving(Renderer renderer, Entity[] walkers)
    {
        int frame = 0;
        void Move()
        {
            frame++;
            // Spreads the walkers over the window in pixels, then turns pixels into units around
            // the camera. For i = 100 and frame = 0, x is 3700 % 1280 = 1140, / 16 - 39.5 = 31.75,
            // and y is 5300 % 720 = 260, / 16 - 22 = -5.75. With each frame x grows by one pixel
            // and wraps at 1280.
            for (int i = 0; i < walkers.Length; i++) walkers[i].Position = new Vector3((i * 37 + frame) % 1280 / 16f - 39.5f, i * 53 % 720 / 16f - 22, 0);
        }
        // Overwrites just X and Y of vertices that the last Host.Step left in the list, and relies
        // on their other values and their count. So it must follow a step with DrawList.On and the
        // walkers in the scene.
        void Bare()
        {
            frame++;
            var corners = DrawList.Vertices;
            for (int i = 0, at = 0; i < walkers.Length; i++, at += 4)
            {
                float x = (i * 37 + frame) % 1280, y = i * 53 % 720;
                (corners[at].X, corners[at].Y) = (x, y);
                (corners[at + 1].X, corners[at + 1].Y) = (x + 16, y);
                (corners[at + 2].X, corners[at + 2].Y) = (x + 16, y + 16);
                (corners[at + 3].X, corners[at + 3].Y) = (x, y + 16);
            }
        }
        void Show() { renderer.Draw(1280, 720); renderer.Finish(); }

        DrawList.On = false;
        double without = Clock.Median(() => { Move(); Host.Step(); }, 10);
        DrawList.On = true;
        double with = Clock.Median(() => { Move(); Host.Step(); }, 10);
        Clock.Say($"{Moving:N0} moving sprites: moved", without / 1000, "ms");
        Clock.Say("  their draw list", (with - without) / 1000, "ms", "1 with moving");

        // In turns, so that both see the same machine.
        double ours = 0, bare = 0, processor = 0;
        for (int i = 0; i < 120; i++)
        {
            var used = Environment.CpuUsage.TotalTime;
            long start = Stopwatch.GetTimestamp();
            Move();
            Host.Step();
            Show();
            // The first 20 rounds warm up and are left out. The sums cover 100 rounds, hence the
            // division by 100 below.
            if (i >= 20) ours += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Processor time of the whole process, all threads together, so it can exceed the
            // elapsed time.
            if (i >= 20) processor += (Environment.CpuUsage.TotalTime - used).TotalMilliseconds;
            start = Stopwatch.GetTimestamp();
            Bare();
            Show();
            if (i >= 20) bare += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Clock.Say("  a frame with drawing", ours / 100, "ms");
        Clock.Say("    of all cores' time", processor / 100, "ms");
        Clock.Say("  the same quads from a bare loop", bare / 100, "ms");
        Clock.Say("  ratio", ours / bare, "times", "1.2");
    }

    static void MeasureWorld(Sprite[] sprites)
    {
        for (int layer = 0; layer < 4; layer++)
        {
            var map = new Entity("Floor");
            var tiles = map.Add<TileMap>();
            tiles.Order = layer - 22;
            // Layers 0 and 1 fill all 10,000 cells, layers 2 and 3 every eighth, 1,250 each. i =
            // 1234 becomes cell (-16, -38).
            for (int i = 0; i < 10_000; i++) if (layer < 2 || i % 8 == 0) tiles.Set(i % 100 - 50, i / 100 - 50, sprites[layer]);
            Scenes.Enter(map);
        }
        // Both coordinates repeat after 100 steps, so the 2,000 sprites stand 20 deep on 100
        // places, in orders 0 to 2.
        for (int i = 0; i < 2000; i++) Enter(sprites[i % 9], i * 7 % 100 - 50, i * 13 % 100 - 50, i % 3);
        DrawList.On = false;
        double without = Clock.Median(() => Host.Step());
        DrawList.On = true;
        double with = Clock.Median(() => Host.Step());
        Clock.Say($"draw list of a still world, {DrawList.VertexCount / 4:N0} quads", (with - without) / 1000, "ms", "0.5 for 1,000");
        Clock.Say("  bytes a frame", Clock.Bytes(() => Host.Step()), "", "0");
    }
}
