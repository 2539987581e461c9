/*
 * Draws the pictures for muzzle flashes, projectiles, impacts and lasting states, and writes them
 * as sprite sheets below Effect/. Draw walks four tables of names and frames and hands each entry
 * to Add with the pivot shares of its table; Add turns the shares into pixels and names the frames
 * by their index. The ground shadows take a path of their own, since they share one sheet and are
 * named by width instead of frame number.
 */
using System.Globalization;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>
/// Everything that flashes, flies and bursts in battle. Each is a sheet of its own with the frames "0", "1", "2"… What leaves a
/// muzzle hangs by its right end, what flies by its middle, what strikes stands on the ground.
/// </summary>
public static class BattleEffects
{
    /// <summary>
    /// The table an entry stands in decides its pivot, so moving a name to another table shifts it
    /// on screen. Names from the four tables end up under the same Effect/ path, where DrawShadows
    /// also takes "shadow", so a new name must differ from them all.
    /// </summary>
    public static void Draw(Output output)
    {
        foreach (var (name, frames) in Muzzles()) Add(output, name, frames, 1, 0.5);
        foreach (var (name, frames) in Flying()) Add(output, name, frames, 0.5, 0.5);
        // A share of 0.8 leaves a fifth of the height beyond the pivot, so a burst spreads around
        // the ground point: a 30 by 30 bite gets (15, 24).
        foreach (var (name, frames) in Striking()) Add(output, name, frames, 0.5, 0.8);
        foreach (var (name, frames) in Lasting()) Add(output, name, frames, 0.5, 1);
        DrawShadows(output);
    }

    /// <summary>
    /// The collection is built in full before Draw adds its first sheet, so an exception in one row
    /// keeps the whole table from being added.
    /// </summary>
    static IEnumerable<(string, Picture[])> Muzzles() =>
    [
        ("muzzle_cannon", Flashes.Muzzle(46, 30, "rust3 rust5-6 stone6")),
        ("muzzle_great", Flashes.Muzzle(66, 44, "rust3 rust5-6 stone6")),
        ("muzzle_gun", Flashes.Muzzle(24, 16, "rust3 rust5-6 stone6")),
        ("muzzle_burst", Flashes.Burst(28, 18)),
        ("muzzle_rocket", new Explosion(34, 9, 6, Explosion.Smoke).Frames(6)),
        ("muzzle_fire", Flashes.Stream(96, 30, ["rust6 stone6 stone6", "rust5-6 stone6", "rust4-6", "rust3-5", "rust2-4"])),
        ("muzzle_frost", Flashes.Stream(84, 30, ["stone6 stone6", "blue4 stone6", "blue3-4 stone6", "blue3-4"])),
        ("muzzle_gas", Flashes.Stream(84, 34, ["acid3 stone6", "acid2-3", "acid1-3", "olive3 acid1-2"])),
        ("muzzle_electric", Flashes.Muzzle(30, 24, "blue2-4 stone6")),
        ("muzzle_laser", Flashes.Muzzle(28, 16, "teal3-5 stone6")),
        ("muzzle_sound", Flashes.Rings(18, 30, "violet2 violet4", 5)),
    ];

    static IEnumerable<(string, Picture[])> Flying()
    {
        // Held in locals because two rows use each: missile_falling converts the missile's frames
        // one by one, and shell_charged builds on the shell's first frame, so Shell must return at
        // least one.
        Picture[] missile = Projectiles.Rocket(1.25, "stone2-5", "rust2-5"), shell = Projectiles.Shell("brass", "rust1-5");
        return
        [
            ("shell", shell),
            ("shell_iron", Projectiles.Shell("dusk stone1-3", "dusk stone1-3")),
            ("shell_steel", Projectiles.Shell("stone3-6", "stone3-6")),
            ("shell_sleep", Projectiles.Charged(Projectiles.Shell("brass", "violet1-4")[0], "violet2-4")),
            ("shell_fire", Projectiles.Shell("rust2-5", "rust4-6 stone6")),
            ("shell_ice", Projectiles.Shell("steel", "blue2-4 stone6")),
            ("shell_charged", Projectiles.Charged(shell[0], "rust4-6")),
            ("shell_sabot", Projectiles.Sabot("rust1-5")),
            ("bullet", Projectiles.Streak(24, 1, "rust4-6 stone6")),
            ("rocket", Projectiles.Rocket(1, "stone3-6", "rust2-5")),
            ("missile", missile),
            ("missile_falling", [.. missile.Select(Projectiles.Falling)]),
            ("firework", Projectiles.Rocket(0.8, "rust2-6", "acid1-3")),
            ("bolt", Projectiles.Arrow("wood", "steel")),
            ("harpoon", Projectiles.Arrow("steel", "stone3-6")),
            ("thorn", Projectiles.Arrow("olive2-5", "bone")),
            ("stone", Projectiles.Stone()),
            ("knife", [Projectiles.Draw(20, 9, canvas =>
            {
                // The knife is a single still frame. Its parts are set at height 4.5, half of the
                // canvas height of 9, in keeping with the middle pivot it gets.
                foreach (var (part, ramp, add) in Weapons.Parts("knife")) canvas.Put(part.At(13, 4.5), ramp, add);
            })]),
            ("boomerang", Projectiles.Tumbling(26, HandWeapons.All["ea_0007"])),
            ("wrench", Projectiles.Tumbling(26, HandWeapons.All["ea_0009"])),
            ("axe", Projectiles.Tumbling(30, HandWeapons.All["ea_0017"])),
            ("grenade", Projectiles.Tumbling(16, Weapons.Parts("grenade"))),
            ("bottle", Projectiles.Tumbling(18, [(Limb(0, 2, 3, 0, -1, 3), "rust1-5 stone6", 0), (Limb(0, -4, 1.2, 0, -6, 1.2), "rust1-5 stone6", 0.4), (Ball(0, -8, 1.8), "rust5-6 stone6", 0.6)])),
            ("frost", Projectiles.Blob(16, "blue2-4 stone6")),
            ("acid", Projectiles.Blob(16, "olive2 acid1-3")),
            ("fire", Projectiles.Blob(16, "rust3-6 stone6")),
            ("spark", Projectiles.Blob(16, "blue2-4 stone6 stone6")),
            ("pulse", Projectiles.Blob(16, "teal3-5 stone6")),
            ("laser", Projectiles.Streak(52, 2, "teal3-5 stone6")),
            ("laser_red", Projectiles.Streak(52, 2, "rust3-4 rust6 stone6")),
            ("sound", Projectiles.Wave(30, "violet2 violet4")),
        ];
    }

    /// <summary>
    /// The bite is made from a slash: a frame is laid on a blank picture and its mirror image over
    /// it, so two strokes close on each other. The blank measures 30 by 30 to match the 30 passed
    /// to Slash; change them together.
    /// </summary>
    static IEnumerable<(string, Picture[])> Striking() =>
    [
        ("explosion", new Explosion(64, 15, 4, Explosion.Fire).Frames(9)),
        ("explosion_small", new Explosion(40, 11, 8, Explosion.Fire).Frames(8)),
        ("explosion_great", new Explosion(104, 24, 12, Explosion.Fire).Frames(11)),
        ("explosion_acid", new Explosion(44, 10, 8, Explosion.Acid).Frames(8)),
        ("explosion_frost", new Explosion(48, 11, 5, Explosion.Ice).Frames(8)),
        ("explosion_dream", new Explosion(48, 11, 9, Explosion.Violet).Frames(8)),
        ("dust", new Explosion(36, 9, 3, Explosion.Dust).Frames(7)),
        ("smoke", new Explosion(36, 9, 7, Explosion.Smoke).Frames(7)),
        ("lightning", Flashes.Lightning(26, 110, "blue2 blue4 stone6")),
        ("hit", Flashes.Sparks(30, "rust4 rust6 stone6")),
        ("hit_small", Flashes.Sparks(18, "rust5-6 stone6", 6)),
        ("hit_laser", Flashes.Sparks(34, "teal3 teal5 stone6", 10)),
        ("hit_electric", Flashes.Sparks(34, "blue2 blue4 stone6", 10)),
        ("hit_sound", Flashes.Rings(44, 44, "violet2 violet4")),
        ("slash", Flashes.Slash(34, "stone4 stone6 stone6 stone6")),
        ("bite", [.. Flashes.Slash(30, "rust3 rust5 stone6").Select(frame => new Picture(30, 30).Draw(frame, 0, 0).Draw(frame.Mirrored(), 0, 0))]),
    ];

    /// <summary>
    /// Patterns are pixel rows parted by slashes, with a dot for an empty pixel. Weakness has the
    /// rows of strength in reverse order and sets falls, so the same arrow points the other way.
    /// </summary>
    static IEnumerable<(string, Picture[])> Lasting() =>
    [
        ("heal", Auras.Signs(34, 44, "..0../..0../00100/..0../..0..", "teal5 stone6", "teal4 teal5")),
        ("strength", Auras.Signs(36, 44, "..0../.010./01110/..1../..1..", "rust4 rust6", "rust3 rust4", 7)),
        ("weakness", Auras.Signs(36, 44, "..1../..1../01110/.010./..0..", "blue2 blue4", "blue1 blue2", 7, falls: true)),
        ("sleep", Auras.Signs(30, 34, "1111/..1./.1../1111", "violet2 stone6", "violet2 violet4", 4)),
        ("warning", Auras.Beacon(9, 22, "000000000/011111110/011111110/011111110/011111110/011111110/001111100/.0111110./.0111110./.0011100./..01110../..01110../..00000../.0011100./.0111110./.0111110./.0011100./..00000..", "rust1 rust4", "rust1 rust6")),
        ("repair", Auras.Signs(34, 36, ".1./101/.1.", "rust5 stone6", "rust4 rust6")),
        ("burning", Auras.Flames(44, 34)),
        ("freezing", Auras.Frost(44, 40)),
        ("tank_smoke", Auras.Smoke(28, 40, "dusk stone1-3")),
    ];

    /// <summary>Under whoever stands on the ground, by the width of the feet.</summary>
    static void DrawShadows(Output output)
    {
        Sheet sheet = output.Sheet("Effect/shadow", Output.Battle);
        foreach (int width in new[] { 20, 40, 70, 100, 140 })
        {
            // Integer division keeps the ellipse flat: 20 / 7 + 3 gives 5 rows, 140 / 7 + 3 gives
            // 23. Without the added 3 the narrowest would have just two rows.
            int height = width / 7 + 3;
            sheet.Add(width.ToString(CultureInfo.InvariantCulture), Picture.Map(width, height, (x, y) =>
            {
                // Pixel centres are mapped to the range from -1 to 1, which keeps the ellipse
                // symmetric: at width 20 the first column gives -0.95 and the last 0.95. The 1.0
                // forces floating division; integers would leave only -1 and 0.
                double u = (2 * x + 1.0) / width - 1, v = (2 * y + 1.0) / height - 1;
                // In the 20 by 5 shadow a corner has 0.9025 + 0.64 and stays empty, while the ends
                // of the middle row have 0.9025 + 0 and are filled.
                return u * u + v * v < 1 ? ((Color)"dusk").Faded(0.37) : Color.None;
            }));
        }
    }

    /// <param name="pivotX">Where it hangs or stands, as a share of its width and height.</param>
    static void Add(Output output, string name, Picture[] frames, double pivotX, double pivotY)
    {
        Sheet sheet = output.Sheet($"Effect/{name}", Output.Battle);
        // The pivot is worked out per frame, so frames of different sizes keep the same share.
        // Math.Round takes halves to the even number: a width of 25 at 0.5 gives 12, not 13.
        for (int frame = 0; frame < frames.Length; frame++)
            sheet.Add(frame.ToString(CultureInfo.InvariantCulture), frames[frame], (Math.Round(frames[frame].Width * pivotX), Math.Round(frames[frame].Height * pivotY)));
    }
}
