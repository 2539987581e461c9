/*
 * Fills a map with boxes and a tile shape, then times point, circle and box queries on it, and at
 * last frames with moving shapes. Next supplies the places for queries and walkers. The walkers
 * come last, so that the queries run on a map that stands still, and their cost is the frame time
 * with them minus the time without.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Queries and contacts on a map full of things.</summary>
public static class Shapes
{
    const int MapSize = 100;

    public static void Measure()
    {
        var map = Scenes.Enter(new Entity("map"));
        var dice = new Random(3);
        // 5,000 unit boxes, 20 large ones and the tile shape make the 5,021 shapes. The fixed seed
        // gives the same map in each run.
        for (int i = 0; i < 5000; i++) AddBox(map, new(dice.Next(MapSize) + 0.5f, dice.Next(MapSize) + 0.5f), Vector2.One);
        for (int i = 0; i < 20; i++) AddBox(map, new(dice.Next(MapSize), dice.Next(MapSize)), new(40, 30));
        var walls = new Entity("Walls");
        var tiles = walls.Add<TileMap>();
        // A wall in every third column, 33 to a row.
        tiles.Rows = [.. Enumerable.Repeat(string.Concat(Enumerable.Repeat("#  ", MapSize / 3)), MapSize)];
        tiles.Legend = ["# wall/brick"];
        walls.Add<TileShape>().Solid = true;
        map.Add(walls);
        Host.Step();
        Clock.Say("tile map of 100 x 100 cells, copied and filled", Clock.Median(() => walls.Loose().Need<TileMap>().Has(0, 0), 10), "µs");

        int place = 0, solid = 0;
        // 7919 shares no factor with 10,000, so the places run through all cells before one
        // repeats, and a round of 10,000 queries meets each cell once. From 0 it goes to 7919, the
        // point (19.5, 79.5), then to 5838, the point (38.5, 58.5).
        Vector2 Next() { place = (place + 7919) % (MapSize * MapSize); return new(place % MapSize + 0.5f, place / MapSize + 0.5f); }
        Clock.Say("point query among 5,021 shapes", Clock.Median(() => { foreach (var shape in Space.At(Next())) if (shape.Solid) solid++; }, 10_000), "µs", "2");
        Clock.Say("  allocates", Clock.Bytes(() => { foreach (var shape in Space.At(Next())) if (shape.Solid) solid++; }), "bytes", "0");
        Clock.Say("circle query, radius 0.28", Clock.Median(() => { foreach (var shape in Space.InCircle(Next(), 0.28f)) if (shape.Solid) solid++; }, 10_000), "µs");
        Clock.Say("box query, 0.7 wide", Clock.Median(() => { foreach (var shape in Space.InBox(Next(), new(0.7f))) if (shape.Solid) solid++; }, 10_000), "µs");

        double still = Clock.Median(() => Host.Step());
        for (int i = 0; i < 150; i++) AddBox(map, Next(), new(0.9f)).Entity.Add<Walker>();
        Clock.Say("150 walkers that hear of shapes, more a frame", Clock.Median(() => Host.Step()) - still, "µs");
        Clock.Say("  allocates", Clock.Bytes(() => Host.Step()), "bytes");
    }

    /// <summary>
    /// Gives the box its size and place before it joins the map, and returns the shape so that
    /// callers can reach its entity.
    /// </summary>
    static BoxShape AddBox(Entity map, Vector2 middle, Vector2 size)
    {
        var entity = new Entity { LocalPosition = new(middle, 0) };
        var box = entity.Add<BoxShape>();
        box.Size = size;
        map.Add(entity);
        return box;
    }

    public sealed class Walker : Component
    {
        /// <summary>
        /// Sixty frames to the right, then sixty to the left, so walkers keep crossing shapes
        /// without drifting away.
        /// </summary>
        protected override void PhysicsStep() => Entity.Position += Vector3.UnitX * (GameTime.Frame / 60 % 2 == 0 ? 0.05f : -0.05f);
        /// <summary>
        /// Empty, so that the figure holds the cost of reporting contacts and not of an answer to
        /// them.
        /// </summary>
        protected override void ShapeEntered(Shape mine, Shape other) { }
    }
}
