/*
 * Builds the pictures of things in flight, in most cases as an array that is played in order.
 * Bodies are made of lit shapes in fixed coordinates, with the nose at the small x values, and go
 * through the shared Draw helper, which makes the canvas, runs the painter and adds the outline.
 * Parts painted later cover earlier ones, so the order of the calls decides what lies in front.
 * Light without a body, such as streaks and waves, is computed per pixel and gets no outline.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What flies. All look to the left.</summary>
public static class Projectiles
{
    /// <summary>The same thing turned round once in so many pictures.</summary>
    public static Picture[] Tumbling(int size, (Shape Shape, Ramp Ramp, double Add)[] parts, int frames = 8, double scale = 1)
    {
        // Thrown things turn round their middle, not round the hand that held them.
        double middleX = (parts.Min(part => part.Shape.Left) + parts.Max(part => part.Shape.Right)) / 2;
        // The middle of the box round all parts together, so they turn as one body. An empty list
        // of parts throws here.
        double middleY = (parts.Min(part => part.Shape.Top) + parts.Max(part => part.Shape.Bottom)) / 2;
        // Dividing by the number of pictures stops one step short of the full turn: eight pictures
        // are 45 degrees apart, and the last leads back into the first.
        return [.. Enumerable.Range(0, frames).Select(frame => Draw(size, size, canvas =>
        {
            // The first move brings the common middle to zero; the second turns and scales round
            // it and sets it in the middle of the picture.
            foreach (var (shape, ramp, add) in parts) canvas.Put(shape.At(-middleX, -middleY).At(size / 2.0, size / 2.0, -360.0 * frame / frames, scale), ramp, add);
        }))];
    }

    /// <summary>
    /// The casing comes first, so that the head covers its front end.
    /// </summary>
    public static Picture[] Shell(Ramp casing, Ramp head) => [Draw(22, 11, canvas =>
    {
        canvas.Put(Limb(7, 5.5, 2.8, 17, 5.5, 2.8), casing);
        canvas.Put(Plate([(2, 5.5), (6, 2.6), (8, 2.8), (8, 8.2), (6, 8.4)], 0.2, 2), head, add: 0.2);
    })];

    /// <summary>Two halves of a sleeve that open, fall back and are left behind.</summary>
    public static Picture[] Sabot(Ramp ramp) => [.. Enumerable.Range(0, 5).Select(frame => Draw(40, 32, canvas =>
    {
        // From the first picture to the last the halves part from 1.6 to 8.4 pixels off the axis,
        // drift from x 17 to 29 and turn from 0 to 52 degrees, in opposite senses.
        double away = 1.6 + frame * 1.7, x = 17 + frame * 3, turn = frame * 13;
        foreach (int side in new[] { -1, 1 })
            canvas.Put(Plate([(-6, -1), (6, -1.4), (6, 1.2), (-6, 1)], 0.5, 1.4).At(x, 16 + side * away, side * turn), ramp, add: side < 0 ? 0.4 : -0.4);
    }))];

    /// <summary>With a flame behind that flickers.</summary>
    public static Picture[] Rocket(double size, Ramp body, Ramp fins) => [.. new[] { 1.0, 0.7, 1.2 }.Select(flame => Draw((int)(44 * size), (int)(18 * size), canvas =>
    {
        // Largest first, each smaller flame on top. The flicker stretches only the length: at 1.2
        // the tip reaches 40.6 of the 44 units.
        foreach (var (length, high, color) in new[] { (13.0, 3.4, "rust3"), (10, 2.6, "rust5"), (7, 1.8, "rust6"), (4, 1, "stone6") })
            canvas.Fill(Plate([(25, 9 - high), (25 + length * flame, 9), (25, 9 + high)], 0.2, 1), color);
        // Fins go on before the body, which hides their roots. The lower one is darkened, as it
        // lies away from the light.
        canvas.Put(Plate([(17, 6.4), (26, 1.6), (26, 6.4)], 0.2, 1), fins, add: 0.2);
        canvas.Put(Plate([(17, 11.6), (26, 16.4), (26, 11.6)], 0.2, 1), fins, add: -0.6);
        canvas.Put(Plate([(8, 5.6), (25, 5.6), (25, 12.4), (8, 12.4)], 0.2, 3), body, add: 0.1);
        // Reaches 0.6 past the body's front edge, so no gap shows between them.
        canvas.Put(Plate([(1.6, 9), (7, 5.8), (8.6, 5.8), (8.6, 12.2), (7, 12.2)], 0.2, 2.4), fins, add: 0.2);
    }, size))];

    /// <summary>Stands on its head, for the way down.</summary>
    public static Picture Falling(Picture missile) => missile.Turned().Turned().Turned();

    /// <summary>A streak of light, brightest in front and in the middle.</summary>
    public static Picture[] Streak(int length, int half, Ramp colors) => [Picture.Map(length, 2 * half + 1, (x, y) =>
    {
        // Rows further from the middle start later and end sooner. With length 20 and half 2, the
        // middle row covers 0 to 19, the next 2 to 14 and the outer one 4 to 9.
        int off = Math.Abs(y - half), front = off * 2, back = length - 1 - off * length / 4;
        if (x < front || x > back) return Color.None;
        // The middle row starts on the top step. The outermost loses all steps but one, and the
        // way to the tail costs up to 1.6 more. Half must be at least 1, as it divides.
        return colors.At(colors.Count - 0.01 - off * (colors.Count - 1.0) / half - (double)x / length * 1.6);
    })];

    public static Picture[] Arrow(Ramp shaft, Ramp tip) => [Draw(26, 11, canvas =>
    {
        // From back to front: feathers, the shaft over them, then the head over the shaft's end.
        canvas.Put(Plate([(20, 5.5), (25, 2), (23, 5.5), (25, 9)], 0.1, 1), tip, add: 0.2);
        canvas.Put(Limb(6, 5.5, 0.9, 22, 5.5, 0.9), shaft, add: 0.6);
        canvas.Put(Plate([(1.4, 5.5), (7, 2.4), (6, 5.5), (7, 8.6)], 0.2, 1), tip, add: 0.6);
    })];

    public static Picture[] Stone() => [Draw(9, 9, canvas => canvas.Put(Ball(4.5, 4.5, 3), "steel"))];

    /// <summary>Frost, acid, sparks: a ball that seethes and leaves drops behind.</summary>
    public static Picture[] Blob(int size, Ramp ramp) => [.. Enumerable.Range(0, 4).Select(frame => Draw(size * 2, size, canvas =>
    {
        double middle = size / 2.0, radius = size * 0.34;
        // The farthest and smallest drop first, so nearer ones overlap it. The radii are 0.24,
        // 0.40 and 0.56 of the ball's.
        for (int i = 3; i > 0; i--)
            canvas.Put(Ball(middle + i * size * 0.36, middle + (Noise.Hash(i, frame, 4) - 0.5) * size * 0.4, radius * (0.72 - i * 0.16)), ramp, edge: Edge.None);
        // Width and height change in turn, 1 by 1.1 and then 1.12 by 0.98, so the ball wobbles at
        // nearly the same area.
        canvas.Put(Ball(middle, middle, radius * (1 + 0.12 * (frame % 2)), radius * (1.1 - 0.12 * (frame % 2))), ramp, add: 0.3, edge: Edge.Soft);
        canvas.Put(Ball(middle - 1 + frame % 2, middle - radius * 0.3, radius * 0.36), ramp, add: 1.4, edge: Edge.None);
    }))];

    /// <summary>A piece of a sound wave.</summary>
    public static Picture[] Wave(int size, Ramp colors) => [.. Enumerable.Range(0, 3).Select(frame => Picture.Map(size, size, (x, y) =>
    {
        // The rings' middle lies beyond the right edge. The shift added here moves the crests by a
        // quarter of their spacing each picture.
        double dx = x + 0.5 - size * 1.1, dy = y + 0.5 - size / 2.0, far = Math.Sqrt(dx * dx + dy * dy) + frame * size * 0.07;
        // The shift is taken off again for the outer limit, so the crests move but that limit
        // stands still.
        double ring = far % (size * 0.28), inside = size * 1.08 - (far - frame * size * 0.07);
        // Keeps a wedge that opens to the left, and crests 2.4 pixels thick.
        if (inside < 0 || Math.Abs(dy) > -dx * 0.62 || ring > 2.4 || far < size * 0.3) return Color.None;
        return ring < 1 ? colors[0] : colors[1];
    }))];

    /// <summary>What a loaded gun shows before it fires: light gathers, then the thing itself flies on.</summary>
    public static Picture[] Charged(Picture flying, Ramp colors)
    {
        // At least 21 high, so the gathering light has room round a flat projectile.
        int width = flying.Width, height = Math.Max(flying.Height, 21);
        Picture last = new Picture(width, height).Draw(flying, 0, (height - flying.Height) / 2);
        return [.. Enumerable.Range(0, 6).Select(frame =>
        {
            var canvas = new Canvas(width, height);
            double x = width / 2.0, y = height / 2.0;
            for (int i = 0; i < 8; i++)
            {
                // At height 21 the strokes close in from 10.45 to 2.6 pixels. The added 0.3
                // radians a picture makes them spiral.
                double far = (6 - frame) * height * 0.075 + 1, turn = i * 0.785 + frame * 0.3;
                canvas.Stroke(x + Angle.Cos(turn) * far, y + Angle.Sin(turn) * far, x + Angle.Cos(turn) * (far + 1.4), y + Angle.Sin(turn) * (far + 1.4), colors, 1);
            }
            canvas.Fill(Ball(x, y, 0.8 + frame * height * 0.045), colors, 1);
            canvas.Fill(Ball(x, y, 0.4 + frame * height * 0.026), colors, 2);
            return canvas.Finish(outlined: false);
        }), last, last];
    }

    /// <summary>
    /// Width and height are final pixels and scale affects only what is drawn, so a caller that
    /// scales the body must scale the size of the canvas too.
    /// </summary>
    public static Picture Draw(int width, int height, Action<Canvas> draw, double scale = 1)
    {
        var canvas = new Canvas(width, height, scale);
        draw(canvas);
        return canvas.Finish();
    }
}
