namespace Vantor;

/// <summary>The name over a head on the map, on a ground as long as the name, and a title of the world-boss event above it.</summary>
public sealed partial class HeadNamePlate : Component
{
    public const int NameBgSortingOrder = 99;
    const int TitleOrder = 101;
    /// <summary>World units.</summary>
    const float TitleWidth = 2.6f, TitleGap = 0.1f;
    /// <summary>Seconds of real time between two looks at the text: others may write it themselves.</summary>
    const double CheckEvery = 0.2;
    const float LeastScale = 0.05f;

    public SpriteRenderer? background;
    /// <summary>Signs for which the ground of the template is made.</summary>
    public float calibChars = 2;
    /// <summary>Added to the ground's scale.</summary>
    public float extraWidth;

    Text? _text;
    string _lastName = "";
    double _nextCheck;
    /// <summary>Of the template's ground; none before the first name.</summary>
    float? _baseScaleX;
    SpriteRenderer? _title;

    protected override void Created()
    {
        ResolveText();
        EnforceSorting();
        FitBackground();
    }

    protected override void FrameTick()
    {
        if (GameTime.Unscaled < _nextCheck) return;
        _nextCheck = GameTime.Unscaled + CheckEvery;
        if (_text == null || _text.Content == _lastName) return;
        _lastName = _text.Content;
        FitBackground();
    }

    public void SetName(string name)
    {
        ResolveText();
        if (_text == null) return;
        _text.Content = _lastName = name;
        FitBackground();
    }

    public void ResolveText() => _text ??= Nearest<Text>();

    /// <summary>Names lie above other walkers.</summary>
    public void EnforceSorting() { if ((background ?? Nearest<SpriteRenderer>()) is { } ground) ground.Order = NameBgSortingOrder; }

    /// <summary>On the plate, below it, or else below its parent.</summary>
    T? Nearest<T>() where T : class => Entity.GetAll<T>().FirstOrDefault() ?? Entity.Parent?.GetAll<T>().FirstOrDefault();

    public void FitBackground()
    {
        if (background == null)
        {
            if (GameTime.Frame % 120 == 0) Log.Warning("[HeadNamePlate] 未指定 background（名字背景），请在模板上设置");
            return;
        }
        if (_text == null) return;
        var scale = background.Entity.Scale;
        float ofTemplate = _baseScaleX ??= scale.X > 0 ? scale.X : 1;
        int signs = VisibleLen(_text.Content);
        background.Entity.Scale = scale with { X = MathF.Max(extraWidth + ofTemplate / calibChars * MathF.Max(calibChars, signs), LeastScale) };
    }

    /// <summary>Signs outside tags.</summary>
    public static int VisibleLen(string? s)
    {
        int signs = 0;
        bool inTag = false;
        foreach (char sign in s ?? "")
        {
            if (sign == '<') inTag = true;
            else if (sign == '>') inTag = false;
            else if (!inTag) signs++;
        }
        return signs;
    }

    /// <summary>Empty for none.</summary>
    public void SetTitle(string? titleId)
    {
        if (string.IsNullOrEmpty(titleId)) { _title?.Entity.Hide(); return; }
        string? art = titleId switch { EventItem.Fisher => "Fisher", EventItem.FinalHit => "FinalHit", EventItem.Disaster => "Disaster", _ => null };
        if (art == null || Sprite.Get("WorldBoss/Titles/" + art) is not { } sprite) return;

        _title ??= Entity.Add(new Entity("TitleArt")).Add<SpriteRenderer>();
        (_title.Sprite, _title.Order, _title.Entity.Layer) = (sprite, TitleOrder, Entity.Layer);
        float scale = TitleWidth / sprite.Size.X;
        _title.Entity.Scale = new(scale);
        if (_text != null)
        {
            var (min, max) = _text.Drawn;
            var top = Entity.ToLocal(_text.Entity.ToWorld(new((min.X + max.X) / 2, max.Y, 0)));
            _title.Entity.LocalPosition = top + new Vector3(0, TitleGap + sprite.Size.Y * scale / 2, -0.02f);
        }
        _title.Entity.Show();
    }

    /// <summary>The leader and his followers.</summary>
    public static void AssignLocalTeam()
    {
        if (GameManager.GetInstance() is not { } world || !world.player.Exists() || SaveManager.GetSavePlayer() is not { } save) return;
        foreach (var (walker, member) in world.teamFollower.Prepend(world.player).Zip(save.GetTeamOrderList()))
        {
            if (!walker.Exists() || walker.GetAll<HeadNamePlate>().FirstOrDefault() is not { } plate) continue;
            plate.SetName(NameOf(save, member.id));
            plate.SetTitle(WorldBossActivityRewards.TitleFor(member.id));
            plate._owner = walker == world.player ? Owner.Leader : Owner.Follower;
        }
    }

    public static string NameOf(SavePlayer? save, string actorId) => save?.nameDic.GetValueOrDefault(actorId) is { Length: > 0 } name ? name : actorId;
}
