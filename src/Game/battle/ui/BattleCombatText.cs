/*
 * Writes two texts on a unit: lasting conditions above it and, across its body, the names of what
 * has just struck. Trigger checks an id and turns it into a name; ShowLabel filters names and adds
 * them to the unit's own component, which Watch finds or makes. LateTick draws what is still
 * within its time and makes each Text when it is first needed. All names on a unit share one
 * timer, and switching the unit off clears them.
 */
namespace Vantor;

/// <summary>Texts over a unit: lasting conditions, and for a moment the names of the affixes and traits that strike.</summary>
public sealed partial class BattleCombatText : Component
{
    /// <summary>
    /// These ids go through Trigger like those of BuffID, and ProcName has to know each.
    /// DesertMarkerName is also what LateTick searches for in the finished text to decide whether
    /// the blade is drawn.
    /// </summary>
    public const string DesertWarProc = "skin_desert_war", CrimsonProc = "skin_huixin", ThunderProc = "skin_chaohui", HuProc = "skin_hu_baoshang",
        SkinProcEvent = "vehicle-skin", DesertMarkerName = "漠灵垂恩";
    /// <summary>
    /// ProcName returns it and LateTick searches for it to color it, so both must use this
    /// constant.
    /// </summary>
    const string SuperCriticalName = "超会";
    const float ProcSeconds = 1.15f;
    /// <summary>World units a line.</summary>
    const float ProcHeight = 0.38f, StatusHeight = 0.4f;
    /// <summary>
    /// A label over LongestLabel is dropped whole, not cut. MostArmorBreaks limits only the number
    /// shown.
    /// </summary>
    const int LongestLabel = 128, MostArmorBreaks = 5, TextOrder = 210;

    /// <summary>
    /// Ids that may show their name without a row in AffixProc. ActiveProcName compares labels with
    /// the names of the same ids.
    /// </summary>
    static readonly string[] activeProcIds =
    [
        BuffID.affix_tanxu, CrimsonProc, ThunderProc, HuProc, DesertWarProc, BuffID.affix_shuangdan, BuffID.affix_wangqie, BuffID.affix_zhennv,
        BuffID.affix_shane, BuffID.affix_zhongzhan, BuffID.affix_xiangong, BuffID.affix_yiliao, BuffID.affix_chaohui, BuffID.affix_jichou, BuffID.affix_xietong, BuffID.affix_fanji,
    ];

    public Battler? actor;
    Text? status, proc;
    SpriteRenderer? desertBlade;
    /// <summary>
    /// In order of arrival, without repeats. They stay here after their time and are cleared by the
    /// next ShowLabel.
    /// </summary>
    readonly List<string> names = [];
    /// <summary>Real time, so that the speed of the battle does not matter.</summary>
    double until, superUntil;

    /// <summary>The unit's own; made when it is missing.</summary>
    public static BattleCombatText? Watch(Battler? actor)
    {
        if (!actor.Exists()) return null;
        var text = actor.Entity.GetOrAdd<BattleCombatText>();
        text.actor = actor;
        return text;
    }

    // ---- What strikes ----
    public static void Trigger(Battler? actor, string? id)
    {
        if (!IsAlive(actor) || !ActiveProc(id)) return;
        var name = ProcName(id!);
        // A name that is empty or merely the id has nothing to tell the player.
        if (name == "" || name == id) return;
        if (BattleRules.LocalArena) VantorArenaPreview.RecordProc(actor, id == HuProc ? "HU光爆" : name);
        ShowLabel(actor, name);
    }

    /// <param name="name">One name, or several with " / " between them.</param>
    public static void ShowLabel(Battler? actor, string? name)
    {
        if (!IsAlive(actor) || string.IsNullOrEmpty(name) || name.Length > LongestLabel) return;
        // Each piece is judged alone: unknown and hidden ones drop out, and the others are still
        // shown.
        var known = name.Split(" / ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(piece => !HiddenProcLabel(piece) && ActiveProcName(piece)).ToList();
        if (known.Count == 0 || Watch(actor) is not { } text) return;
        // While earlier names are still up, new ones join them and the time starts afresh for all:
        // strikes at 0 and 1 second both stay until 2.15.
        if (text.until <= GameTime.Unscaled) text.names.Clear();
        text.names.AddRange(known.Distinct().Except(text.names).ToList());
        text.until = GameTime.Unscaled + ProcSeconds;
    }

    /// <summary>Only when the value has changed; gives the new one.</summary>
    public static int Changed(Battler? actor, string id, int before, int after)
    {
        // The new value comes back whether or not a name is shown, so the call can stand inside an
        // assignment.
        if (before != after) Trigger(actor, id);
        return after;
    }

    public static void SuperCritical(Battler? actor)
    {
        // Trigger goes first because it may have to make the component whose superUntil is set
        // next.
        Trigger(actor, ThunderProc);
        if (actor.Exists() && actor.Entity.Get<BattleCombatText>() is { } text) text.superUntil = GameTime.Unscaled + ProcSeconds;
    }

    public static void TriggerVehicleSkin(Battler? actor, string id)
    {
        ReplayVehicleSkin(actor, id);
        if (actor == null || !BattleRules.LocalArena || !VantorArenaPreview.UsesEngineProbe) return;
        BattleEventLog.Add(new()
        {
            kind = BattleEventKind.Buff, turn = BattleManager.GetInstance()?.turnNum ?? 0, fromUnit = BattleUnitId.KeyOf(actor), note = SkinProcEvent, actionId = id,
        });
    }

    /// <summary>
    /// Shows the strike without adding an event to the log, which TriggerVehicleSkin does itself.
    /// Ids other than these three show nothing.
    /// </summary>
    public static void ReplayVehicleSkin(Battler? actor, string id)
    {
        if (id == ThunderProc) SuperCritical(actor);
        else if (id is CrimsonProc or HuProc) Trigger(actor, id);
    }

    /// <summary>The names over the unit at this moment.</summary>
    public static string? Recent(Battler? actor) =>
        actor.Exists() && actor.Entity.Get<BattleCombatText>() is { } text && text.until > GameTime.Unscaled ? string.Join(" / ", text.names) : null;

    // ---- Names ----
    public static bool ActiveProc(string? id) => !string.IsNullOrEmpty(id) && (activeProcIds.Contains(id) || AffixProc.Get(id) != null);

    public static string ProcName(string id) => id switch
    {
        DesertWarProc => DesertMarkerName,
        CrimsonProc => "会心一发",
        ThunderProc => SuperCriticalName,
        HuProc => "爆伤",
        BuffID.affix_zhongzhan => "终战一击",
        _ => StringUtil.GetNameById(id),
    };

    /// <summary>
    /// A row whose name is just its id does not count, which matches the check in Trigger.
    /// </summary>
    public static bool ActiveProcName(string name) =>
        activeProcIds.Any(id => ProcName(id) == name) || AffixProc.All.Any(row => ProcName(row.id) == name && name != row.id);

    public static bool HiddenProcLabel(string label) => label == "词条触发" || HiddenSkillLabel(label, "电光石火") || HiddenSkillLabel(label, "电光火石");
    /// <summary>The skill at any level.</summary>
    public static bool HiddenSkillLabel(string label, string skill) => label == skill || label.StartsWith(skill + "+", StringComparison.Ordinal) || label == skill + "·极";

    // ---- Conditions ----
    /// <summary>A machine, or somebody in a tank.</summary>
    public static bool Mechanical(Battler? actor) =>
        actor != null && (actor.tankStat != null || actor.enemyConfig?.battlerType is BattlerType.Mechanical or BattlerType.Tank);

    /// <summary>
    /// Empty for a unit that is gone or has no HP. An intensity of 7 is shown as x5, and loosened
    /// screws only on something mechanical.
    /// </summary>
    public static string Status(Battler? actor)
    {
        if (!IsAlive(actor)) return "";
        var armor = actor.GetBuffNum(BuffID.zhongGangdan) is { turnLeft: > 0, intensity: > 0 } broken ? $"破防x{Math.Min(broken.intensity, MostArmorBreaks)}" : "";
        var screws = actor.GetBuffNum(BuffID.ningsong) is { turnLeft: > 0 } && Mechanical(actor) ? "拧松" : "";
        // With one condition the other string is empty, so joining them needs no line break.
        return armor != "" && screws != "" ? armor + "\n" + screws : armor + screws;
    }

    static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Battler? actor) => actor.Exists() && actor.GetHp() > 0;

    // ---- Drawing ----
    protected override void LateTick()
    {
        actor ??= Entity.Get<Battler>();
        UpdateSkinBadge();
        var statusText = Status(actor);
        // Once the time is up the names are only left out here, not removed.
        var procText = until > GameTime.Unscaled && IsAlive(actor) ? string.Join('\n', names) : "";
        // A unit that falls loses its texts, and may come back.
        if (statusText != "" && !status.Exists()) status = Make("CombatStatus", new(1, 0.65f, 0.2f));
        if (procText != "" && !proc.Exists())
        {
            // Tags must be on, because the color marks put into the text below would otherwise be
            // read as plain words.
            proc = Make("CombatAffix", new(1, 0.12f, 0.12f));
            proc.Tags = true;
        }
        // A text that exists goes on to Layout even with nothing to say, since that is what
        // empties it.
        if (!status.Exists() && !proc.Exists()) return;

        var anchor = actor.Exists() ? actor.GetDefAnimPos(false) : Entity.Position;
        (Vector3 Min, Vector3 Max)? body = TryModelBounds(out var box) ? box : null;
        if (status.Exists())
        {
            // Lifts the middle by half the text's height above the body's top: 0.2 for one line,
            // 0.4 for two. Without a measurable body the anchor's height serves.
            float middleOfText = (body?.Max.Y ?? anchor.Y) + StatusHeight * (statusText.Contains('\n') ? 2 : 1) / 2;
            Layout(status, statusText, new(anchor.X, middleOfText, anchor.Z - 0.15f), StatusHeight, null);
        }
        if (!proc.Exists()) return;
        // Color marks go only into the drawn string; names stays plain, so ShowLabel can compare
        // its entries and Recent returns them bare.
        if (superUntil > GameTime.Unscaled) procText = procText.Replace(SuperCriticalName, $"<color=#3FA9FF>{SuperCriticalName}</color>");
        var middle = (body is { } found ? (found.Min + found.Max) / 2 : anchor) - Vector3.UnitZ * 0.15f;
        if (procText.Contains(DesertMarkerName)) MakeRoomForBlade(ref procText, ref middle, ref body);
        else if (desertBlade.Exists()) desertBlade.Entity.Hide();
        Layout(proc, procText, middle, ProcHeight, body);
    }

    /// <summary>The trait of the desert has a picture to the left of its name.</summary>
    void MakeRoomForBlade(ref string label, ref Vector3 middle, ref (Vector3 Min, Vector3 Max)? body)
    {
        label = label.Replace(DesertMarkerName, $"<color=#FFBE67>{DesertMarkerName}</color>");
        float width = body is { } hull ? hull.Max.X - hull.Min.X : 1.4f;
        // Has to come before middle moves, because the blade is placed from the body's own middle.
        PlaceDesertBlade(middle, width);
        // Taking 0.11 of the width off both sides and moving the middle right by as much keeps the
        // right edge. For a hull from -1 to 1 the label gets -0.56 to 1, and the blade, 0.4 wide
        // around -0.76, ends at -0.56.
        var narrower = new Vector3(0.11f * width, 0, 0);
        if (body is { } box) body = (box.Min + narrower, box.Max - narrower);
        middle += narrower;
    }

    void PlaceDesertBlade(Vector3 centre, float hullWidth)
    {
        // Without the picture there is no blade, but the label keeps its narrower place.
        if (Sprite.Get("VehicleSkins/DesertWarBlade") is not { } picture) return;
        if (!desertBlade.Exists())
        {
            desertBlade = BattleSkinBadge.Child("Desert War Blade", Entity).Add<SpriteRenderer>();
            (desertBlade.Sprite, desertBlade.Order) = (picture, TextOrder);
        }
        // Dividing by the picture's width gives the blade 0.21 of the hull's width, at most 0.4,
        // and the same factor for the height keeps its shape.
        BattleSkinBadge.Place(desertBlade.Entity, Entity, centre - new Vector3(0.38f * hullWidth, 0, 0), new(new Vector2(Math.Min(0.21f * hullWidth, 0.4f) / picture.Size.X), 1));
        desertBlade.Entity.Show();
    }

    /// <param name="lineHeight">In the world; less when the text would not fit on the body.</param>
    void Layout(Text text, string label, Vector3 at, float lineHeight, (Vector3 Min, Vector3 Max)? body)
    {
        // Set before Drawn is read, because the measured box depends on the content.
        text.Content = label;
        if (label == "") return;
        var (min, max) = text.Drawn;
        var size = Vector2.Max(max - min, new(0.001f));
        // Makes each line lineHeight tall: two lines drawn 24 high at 0.38 give 0.76 / 24, about
        // 0.032.
        float scale = lineHeight * text.LineCount / size.Y;
        if (body is { } box)
        {
            // Shrinks further when needed, to at most 90 percent of the body's width and 85
            // percent of its height.
            scale = Math.Min(scale, Math.Min(0.9f * (box.Max.X - box.Min.X) / size.X, 0.85f * (box.Max.Y - box.Min.Y) / size.Y));
            // The drawn box need not be centered on the text's origin, so the offset is taken out,
            // at the final scale.
            at -= new Vector3((min + max) / 2 * scale, 0);
        }
        text.Entity.Position = at;
        // The unit's own scale is taken out, so that nobody's text is mirrored.
        var world = Entity.World;
        // M11 keeps its sign, so a unit mirrored by -1 is divided by -1 and the text reads the
        // right way round. Values near zero are replaced to avoid dividing by them.
        text.Entity.Scale = new(scale / (Math.Abs(world.M11) > 0.001f ? world.M11 : 1), scale / Math.Max(Math.Abs(world.M22), 0.001f), scale);
    }

    /// <summary>The box of what is seen of the unit: its tank, or itself.</summary>
    public bool TryModelBounds(out (Vector3 Min, Vector3 Max) box)
    {
        // Starts inside out, so the first part found sets both corners; with none found, the test
        // at the end fails.
        box = (new(float.MaxValue), new(float.MinValue));
        var body = actor?.tankStat != null ? Entity.Find(TankModel.Name) : Entity;
        if (body == null) return false;
        // When the body's own picture is on, it alone counts, and guns that jut out do not widen
        // the box.
        if (body.Get<SpriteRenderer>() is { On: true, Sprite: not null } own) box = own.Bounds;
        else
            foreach (var part in body.GetAll<SpriteRenderer>())
                if (part is { On: true, Sprite: not null } && part.Entity.Shown) box = (Vector3.Min(box.Min, part.Bounds.Min), Vector3.Max(box.Max, part.Bounds.Max));
        return box.Max.X - box.Min.X > 0.01f && box.Max.Y - box.Min.Y > 0.01f;
    }

    Text Make(string name, Color color)
    {
        var text = BattleSkinBadge.Child(name, Entity).Add<Text>();
        (text.FontSize, text.Align, text.Wrap, text.Tags, text.Tint, text.Order) = (10, Align.Center, false, false, color, TextOrder);
        (text.Outline, text.OutlineWidth) = (Color.Black, 1);
        return text;
    }

    /// <summary>
    /// The Text entities are kept, only emptied, and serve again when the unit comes back.
    /// </summary>
    protected override void SwitchedOff()
    {
        names.Clear();
        until = superUntil = 0;
        if (status != null) status.Content = "";
        if (proc != null) proc.Content = "";
        if (desertBlade.Exists()) desertBlade.Entity.Hide();
        ForgetSkin();
    }
}
