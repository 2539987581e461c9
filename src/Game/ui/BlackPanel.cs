namespace Vantor;

/// <summary>The black cover of the world. "In" brings the cover in, so it darkens; "out" takes it away.</summary>
public sealed class BlackPanel : Component
{
    const float Slow = 1.5f, Fast = 4;

    public static BlackPanel instance = null!;
    public static BlackPanel GetInstance() => instance;

    /// <summary>Starts shown, so that nobody sees the world before it is ready.</summary>
    public bool isBlack;
    public Image image = null!;
    public Text text = null!;
    /// <summary>How many have begun. Each takes the cover over from the one before, whose caller goes on at once.</summary>
    int _fades;

    protected override void Created()
    {
        instance = this;
        Entity.On = isBlack;
        image = Need<Image>();
        text = Entity.Child(0)!.Need<Text>();
        image.Tint = Color.Black;
    }

    /// <summary>The caption follows at half strength.</summary>
    public void SetColor(Color color)
    {
        image.Tint = color;
        text.Tint = Color.White.With(color.A / 2);
    }

    public void FadeIn(Action onFadeInFinish) => Darken(Slow, onFadeInFinish);
    public void FadeInFast(Action onFadeInFinish) => Darken(Fast, onFadeInFinish);
    public void FadeOut(Action? onFadeOutFinish) => Brighten(Slow, onFadeOutFinish);
    public void FadeOutFast(Action? onFadeOutFinish) => Brighten(Fast, onFadeOutFinish);

    void Darken(float speed, Action onFinish)
    {
        Entity.Show();
        SetColor(Color.Black.With(0));
        StartRoutine(Fade(speed, 1, onFinish));
    }

    void Brighten(float speed, Action? onFinish)
    {
        if (!Entity.On) { SetColor(Color.Black); Entity.Show(); }
        StartRoutine(Fade(-speed, 0, onFinish));
    }

    IEnumerable<Wait> Fade(float speed, float end, Action? onFinish)
    {
        int number = ++_fades;
        while (speed > 0 ? image.Tint.A < end : image.Tint.A > end)
        {
            yield return Wait.Seconds(GameTime.Delta);
            // A new map is painted once it was drawn, on a slow machine for a while. Nobody sees its plain tiles.
            while (speed < 0 && number == _fades && Ground.IsPainting) yield return Wait.Frame;
            if (number != _fades) break;
            SetColor(Color.Black.With(Math.Clamp(image.Tint.A + speed * GameTime.Delta, 0, 1)));
        }
        // Hidden, it would end the fade that has begun meanwhile.
        if (end == 0 && number == _fades) Entity.Hide();
        onFinish?.Invoke();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Box(null, nameof(BlackPanel));
        panel.Add<Image>();
        panel.Add<BlackPanel>().isBlack = true;
        Ui.Write(Ui.Box(panel, "Text", "C", 0, 0, 1200, 200), align: Align.Center);
        return panel;
    }
}
