/*
 * Plays the opening of the title as one routine: the first logo fades in and slides to its place,
 * the second fades in, and then the login form opens if there is a game server. HurryToLogin cuts
 * this short, sets the final picture and goes straight to the login wait. TitleManager.canPressKey
 * is shared with the rest of the title: OpenForm clears it, and AnyKeyText shows its text only
 * while it is set.
 */
namespace Vantor;

/// <summary>The opening of the title: its two logos, then the wait for downloads.</summary>
public sealed class TitleAnim : Component
{
    const float Pause = 0.5f, LongestWait = 15;

    public Image title1 = null!, title2 = null!;
    /// <summary>Where the first logo stops.</summary>
    public float targetY;
    public Entity? loginPanel;
    /// <summary>The number of the players' chat group (群号).</summary>
    public Entity? qunhao;

    protected override void Started()
    {
        (title1, title2) = (Entity.Need("Panel/Title1").Need<Image>(), Entity.Need("Panel/Title2").Need<Image>());
        (qunhao, loginPanel) = (Entity.Find("Panel/qunhao"), Entity.Find("Panel/loginPanel"));
        // Must be read before Play, which moves the logo to 0.
        targetY = title1.Entity.LocalPosition.Y;
        // The last two are looked up with Find and may be missing; the logos are required.
        foreach (var part in (Entity?[])[title1.Entity, title2.Entity, qunhao, loginPanel]) part?.Hide();
        StartRoutine(Play());
    }

    IEnumerable<Wait> Play()
    {
        yield return Wait.Seconds(Pause);
        MoveTitle(0);
        yield return Wait.For(FadeIn(title1));
        yield return Wait.Seconds(Pause);
        yield return Wait.For(Second(share => MoveTitle(share * targetY)));
        yield return Wait.Seconds(Pause);
        yield return Wait.For(FadeIn(title2));
        yield return Wait.Seconds(Pause);
        yield return Wait.For(ShowLogin());
    }

    /// <summary>Without a game server there is nothing to log in to, and any key goes on starting an offline game.</summary>
    IEnumerable<Wait> ShowLogin()
    {
        // canPressKey is left as it is here, so a key can still start the offline game.
        if (!LoginPanel.HasServer) yield break;
        yield return Wait.For(HotfixStartupGate.WaitGate(LongestWait));
        OpenForm();
    }

    public void OpenForm()
    {
        // From here TitleManager ignores key presses, so typing into the form cannot count as the
        // key that starts a game.
        TitleManager.instance.canPressKey = false;
        qunhao?.Show();
        loginPanel?.Need<LoginPanel>().Open();
    }

    /// <summary>Whoever presses a key has seen the opening.</summary>
    public void HurryToLogin()
    {
        // Has to come first: it stops all routines of this component, and would end the login wait
        // if that were already started.
        ShowLogos();
        StartRoutine(ShowLogin());
    }

    public void ShowLogos()
    {
        // A fade or slide still running would overwrite the final tint and place on its next step.
        StopRoutines();
        foreach (var logo in (Image[])[title1, title2])
        {
            logo.Tint = Color.White;
            logo.Entity.Show();
        }
        MoveTitle(targetY);
    }

    void MoveTitle(float y) => title1.Entity.LocalPosition = title1.Entity.LocalPosition with { Y = y };

    static IEnumerable<Wait> FadeIn(Image logo)
    {
        // This method has no yield of its own, so the logo is made clear and shown at the call,
        // before the first step of the count.
        logo.Tint = Color.White.With(0);
        logo.Entity.Show();
        return Second(share => logo.Tint = Color.White.With(share));
    }

    /// <summary>Counts from 0 to 1, once a physics step.</summary>
    static IEnumerable<Wait> Second(Action<float> show)
    {
        for (float share = 0; share < 1; share += GameTime.Delta)
        {
            show(share);
            yield return Wait.PhysicsStep;
        }
        // The loop ends below 1, at a share that depends on the step length, so the exact end
        // value is shown here.
        show(1);
    }

    public static Entity Blueprint()
    {
        var animation = Ui.Box(null, nameof(TitleAnim));
        animation.Add<TitleAnim>();
        var panel = Ui.Box(animation, "Panel");
        Ui.Picture(panel, "Title1", "C", 0, 260, 865, 218, Sprite.Get("Image/Title/logo"));
        Ui.Picture(panel, "Title2", "C", 0, 110, 675, 68, Sprite.Get("Image/Title/subtitle"));
        Ui.Write(Ui.Box(panel, "qunhao", "BL", 30, 24, 900, 40), size: TextSize.Hint, color: Palette.Stone4);
        var login = panel.Add(LoginPanel.Blueprint());
        // Started finds the form under this name; with another one loginPanel would be null and
        // OpenForm would show no form.
        login.Name = "loginPanel";
        var start = Ui.Write(Ui.Box(animation, "AnyKey", "B", 0, 70, 600, 60), "按任意键开始", align: Align.Center);
        start.Outline = Palette.Ink;
        start.Entity.Add<AnyKeyText>();
        return animation;
    }
}

/// <summary>Blinks while a key would start the game.</summary>
public sealed class AnyKeyText : Component
{
    protected override void LateTick()
    {
        bool waits = TitleManager.GetInstance() is { canPressKey: true } && !SaveManager.OnlineMode;
        // One blink takes two seconds: opacity is 1 at 0 s, 0.65 at 0.5 s and 0.3 at 1 s, then
        // rises again. It is 0 when no key is awaited.
        Need<Text>().Tint = Color.White.With(waits ? 0.65f + 0.35f * MathF.Cos((float)(GameTime.Unscaled % 2) * MathF.PI) : 0);
    }
}
