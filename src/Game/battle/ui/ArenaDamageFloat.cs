/*
 * Shows damage numbers and short words that rise over battle units. Show and Tell reach the
 * component on the battle canvas through OnField, which makes it when it is missing; without a
 * battle, canvas or camera they do nothing. Add takes a Number from a limited pool, fills it and
 * places it at once. LateTick then ages the active ones, places them again each frame, and hides
 * those whose time is up so that Free can hand them out again.
 */
using System.Globalization;

namespace Vantor;

/// <summary>Draws the damage over the units: numbers that rise and fade.</summary>
public sealed class ArenaDamageFloat : Component
{
    public const int Capacity = 32;
    /// <summary>
    /// LeastSeconds is the floor for every duration, which also keeps Place from dividing by zero.
    /// </summary>
    const float MissSeconds = 0.85f, TextSeconds = 1, LeastSeconds = 0.75f;
    /// <summary>World units between the middle of a unit and its numbers.</summary>
    const float OverUnit = 0.72f;
    /// <summary>Share of its time after which a number fades.</summary>
    const float FadesFrom = 0.58f;
    const float LeastScale = 0.05f;

    /// <summary>
    /// One slot of the pool. Its Text is made once and reused, while the other fields belong to
    /// whatever it shows now.
    /// </summary>
    public sealed class Number
    {
        public required Text Text;
        public Battler? Target;
        /// <summary>Stays when the unit goes.</summary>
        public Vector3 Anchor;
        public Color Color;
        public float Size, Age, Duration;
        public bool Active;
    }

    public readonly List<Number> numbers = [];
    /// <summary>The one that goes first when all are in use.</summary>
    int next;

    static ArenaDamageFloat? OnField =>
        BattleManager.GetInstance() is { } battle && battle.battleCanvas.Exists() && battle.battleCamera.Exists() ? battle.battleCanvas.Entity.GetOrAdd<ArenaDamageFloat>() : null;

    public static void Show(Battler? target, int amount, BattleFloatEvent.Kind kind, bool critical, bool superCritical, float size) =>
        OnField?.Add(target, amount, kind, critical, superCritical, size);

    /// <summary>A word instead of a number.</summary>
    public static void Tell(Battler target, string text) => OnField?.Add(target, text, new(1, 0.85f, 0.3f), BattleTuning.FloatSize, TextSeconds);

    /// <summary>
    /// Super critical outranks critical, and both outrank the kind, so a critical hit on armor has
    /// the critical color.
    /// </summary>
    public static Color ColorFor(BattleFloatEvent.Kind kind, bool critical, bool superCritical) =>
        superCritical ? new(0.247f, 0.663f, 1) : critical ? new(1, 0.88f, 0.28f) : kind switch
        {
            BattleFloatEvent.Kind.TankArmor => new(0.72f, 0.94f, 1),
            BattleFloatEvent.Kind.TankPart => new(1, 0.68f, 0.22f),
            BattleFloatEvent.Kind.ActorHp => new(1, 0.42f, 0.42f),
            BattleFloatEvent.Kind.Miss => new(0.78f, 0.93f, 1),
            _ => Color.White,
        };

    void Add(Battler? target, int amount, BattleFloatEvent.Kind kind, bool critical, bool superCritical, float size)
    {
        bool isMiss = kind == BattleFloatEvent.Kind.Miss;
        // A miss ignores the amount. The critical factor is held at 1 or more, so a critical
        // number is never smaller than a plain one; superCritical by itself changes only the
        // color.
        var text = Add(target, isMiss ? "MISS" : amount.ToString(CultureInfo.InvariantCulture), ColorFor(kind, critical, superCritical),
            critical ? size * Math.Max(BattleTuning.FloatCritScale, 1) : size, isMiss ? MissSeconds : BattleTuning.FloatDur);
        VantorArenaPreview.CheckDamageNumber(target, amount, text);
    }

    Text Add(Battler? target, string text, Color color, float size, float seconds)
    {
        var number = Free();
        (number.Target, number.Active, number.Age) = (target, true, 0);
        (number.Color, number.Size, number.Duration) = (color, size, Math.Max(LeastSeconds, seconds));
        number.Text.Content = text;
        number.Text.Entity.Show();
        Place(number);
        return number.Text;
    }

    Number Free()
    {
        if (numbers.Find(number => !number.Active) is { } free) return free;
        if (numbers.Count == Capacity)
        {
            // With all 32 in use, slots are taken over in turn by index, and after 31 comes 0
            // again.
            var oldest = numbers[next];
            next = (next + 1) % Capacity;
            return oldest;
        }
        var text = Ui.Write(Ui.Box(Entity, "ArenaDamageNumber", "C", 0, 0, 200, 60), size: 40, align: Align.Center);
        (text.Outline, text.OutlineWidth, text.ShrinkTo) = (Palette.Ink, 5, 1);
        var made = new Number { Text = text };
        numbers.Add(made);
        return made;
    }

    protected override void LateTick()
    {
        foreach (var number in numbers)
        {
            if (!number.Active) continue;
            // Real time, so the speed of the battle does not change how long a number can be read.
            number.Age += GameTime.UnscaledDelta;
            if (number.Age < number.Duration) { Place(number); continue; }
            number.Active = false;
            number.Text.Entity.Hide();
        }
    }

    void Place(Number number)
    {
        // The rise uses the square of what is left: at half time 1 - 0.25 = 75 percent of
        // FloatRise is already done.
        float progress = number.Age / number.Duration, left = 1 - progress;
        // Follows the target while it exists; afterwards the last Anchor stays in use, so the
        // number finishes where the unit stood.
        if (number.Target.Exists())
            number.Anchor = number.Target.Entity.Position + Vector3.UnitY * OverUnit + DiamondTankPresentation.BattleModelOffset(number.Target);
        // Fast at first.
        var point = number.Anchor + Vector3.UnitY * BattleTuning.FloatRise * (1 - left * left);
        var camera = BattleManager.instance.battleCamera;
        // The second point lies one world unit higher; the difference tells how large a world unit
        // appears on the canvas.
        Vector2 view = camera.ToView(point), above = camera.ToView(point + Vector3.UnitY), field = BattleManager.instance.ShownField;
        var text = number.Text;
        // Size times 10 is the font height in world units. If one world unit covers 60 on the
        // canvas, Size 0.1 asks for a height of 60, which at font size 40 is a scale of 1.5.
        float scale = Math.Max(LeastScale, field.Y * (above.Y - view.Y) * number.Size * 10 / text.FontSize);
        text.Entity.Scale = new(scale);
        // Canvas positions count from the middle, so a view point of 0.5 becomes 0.
        var place = (view - new Vector2(0.5f)) * field;
        // A number over a tall enemy stays below the upper edge.
        text.Entity.LocalPosition = new(place.X, Math.Min(place.Y, Math.Max(0, field.Y / 2 - text.FontSize * scale)), 0);
        // Opaque up to FadesFrom, then fading evenly to nothing: at progress 0.79 the rest is 1 -
        // 0.21 / 0.42 = 0.5.
        text.Tint = number.Color.With(progress <= FadesFrom ? 1 : 1 - (progress - FadesFrom) / (1 - FadesFrom));
    }
}
