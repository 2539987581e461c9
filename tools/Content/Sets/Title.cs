/*
 * Composes the title backdrop, the logo and the subtitle and hands them to Output. Evening lays a
 * scorpion's silhouette, a tank and two hunters over an evening scene, from the back to the front.
 * Logo and Subtitle draw lettering on a roomy canvas, which Fit trims and centres in a fixed size.
 */
namespace Vantor.ContentTool;

/// <summary>The first picture of the game: hunters, their tank, and what they are after.</summary>
public static class Title
{
    const int Horizon = 216;

    public static void Draw(Output output)
    {
        output.Picture("Title/backdrop", Evening(), pixelsPerUnit: Output.Interface);
        output.Picture("Title/logo", Logo(), pixelsPerUnit: Output.Interface);
        output.Picture("Title/subtitle", Subtitle(), pixelsPerUnit: Output.Interface);
    }

    static Picture Evening()
    {
        Scenery evening = Backdrops.Evening(Horizon, 3, 34);
        // The steel parts go on before Silhouette runs, so just their brightness shows in the end.
        Picture prey = Silhouette(Piece.Draw(Insects.Scorpion("rust", 1.15, canvas =>
        {
            canvas.Put(Shape.Block(34, 4, 20, 15, 0.5, 3), "steel");
            canvas.Put(Shape.Limb(54, 12, 4, 84, 18, 3.4), "steel");
            canvas.Put(Shape.Block(82, 12, 9, 13, 0.5, 2), "steel");
        }, _ => { }).Draw, 1.15).Picture);
        // Its feet stand behind the edge of the plain.
        Picture ground = evening.Picture.Cut(0, Horizon + 1, Scenery.Width, 12);
        // The prey's lowest row is Horizon + 6, or 222. The strip cut out above starts at row 217
        // and is laid back over it, which hides six rows of the feet. The cut has to come first,
        // because Draw changes the picture in place.
        Picture picture = evening.Picture.Draw(prey, 74, Horizon - prey.Height + 7).Draw(ground, 0, Horizon + 1);

        // The copy made by "with" leaves the entry in Chassis.All as it is. These calls go from
        // the smallest y to the largest, so nearer figures cover farther ones.
        Stand(new TankPictures("", Chassis.All["taxi_03"] with { Paint = "olive1-6", TurretPaint = null, HullMarks = null, TurretMarks = null }, 1.5).Assembled(), 484, 328, 62);
        Stand(Hunter("main1", "rifle"), 222, 330, 10);
        Stand(Hunter("main3", "machine gun"), 180, 342, 10);
        return picture;

        void Stand(Piece figure, int x, int y, int halfShadow)
        {
            // A half width of 62 gives 9, and 10 gives 2; the added 1 keeps the divisor below from
            // becoming zero.
            int halfHeight = halfShadow / 7 + 1;
            Picture shadow = Picture.Map(2 * halfShadow, 2 * halfHeight, (column, row) =>
            {
                double u = (column + 0.5) / halfShadow - 1, v = (row + 0.5) / halfHeight - 1;
                return u * u + v * v < 1 ? ((Color)"dusk").Faded(0.45) : Color.None;
            });
            picture.Draw(shadow, x + 2 - halfShadow, y - 1 - halfHeight);
            picture.Draw(figure.Picture, x - figure.X, y - figure.Y);
        }
    }

    /// <summary>
    /// First throws if no party member has this id.
    /// </summary>
    static Piece Hunter(string member, string weapon) => ((Person)PartyMembers.All.First(one => one.Id == member).Figure).With(weapon);

    /// <summary>Against the light only the edges and the eyes are left.</summary>
    static Picture Silhouette(Picture body)
    {
        Color eye = "acid2", glint = "acid3";
        return Picture.Map(body.Width, body.Height, (x, y) =>
        {
            Color color = body[x, y];
            // Empty pixels stay empty and both eye shades become the brighter one. For the rest, a
            // sum of 331 gives violet2 and 330 still gives violet1.
            return color.A == 0 ? color : color == eye || color == glint ? glint : (Color)(color.R + color.G + color.B > 330 ? "violet2" : "violet1");
        });
    }

    static Picture Logo()
    {
        var canvas = new Canvas(300, 90);
        Shape letters = Lettering.Shape("锈原猎人", 66, 3, 1.6, 3);
        // These copies lie at y 5, 4 and 3. The face follows at 2 and must come last, so that they
        // show below it as its thickness.
        for (int depth = 3; depth > 0; depth--) canvas.Fill(letters.At(2, 2 + depth), "rust1");
        canvas.Put(letters.At(2, 2), "rust1-6", gain: 0.85, edge: Edge.None, texture: (_, y) => (40 - y) * 0.035);
        canvas.Rust(4, 0.67, canvas.LastPart);
        return Fit(canvas.Finish().Outlined(), 278, 70);
    }

    static Picture Subtitle()
    {
        var canvas = new Canvas(300, 40);
        Shape letters = Lettering.Shape("RUSTLAND HUNTERS", 18, 3, 0.6, 1);
        for (int depth = 2; depth > 0; depth--) canvas.Fill(letters.At(2, 2 + depth), "stone1");
        canvas.Put(letters.At(2, 2), "stone3-6", add: 0.3, edge: Edge.None);
        return Fit(canvas.Finish(), 217, 22);
    }

    /// <summary>In the middle of the place that it has on the screen.</summary>
    static Picture Fit(Picture picture, int width, int height)
    {
        Picture cut = Piece.Trimmed(picture, 0, 0).Picture;
        if (cut.Width > width || cut.Height > height) throw new InvalidOperationException($"The lettering is {cut.Width} x {cut.Height}, its place {width} x {height}.");
        // An odd pixel goes to the right or the bottom: a width of 275 in 278 leaves 1 at the left
        // and 2 at the right.
        return new Picture(width, height).Draw(cut, (width - cut.Width) / 2, (height - cut.Height) / 2);
    }
}
