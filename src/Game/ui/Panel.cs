namespace Vantor;

/// <summary>
/// Whatever opens over the game and reads buttons. It is reached through the static <c>instance</c> of its class and waits hidden until somebody
/// opens it. The world stands still while it is open.
/// </summary>
public abstract class Panel : Component
{
    /// <summary>Of all panels that take the focus, one reads the buttons at a time: ask this first in <see cref="Component.FrameTick"/>.</summary>
    public virtual bool HasFocus => MenuPanel.instance is not { } menu || menu.IsUIEnable(Entity);

    /// <summary>The pad through which every panel reads its buttons.</summary>
    protected static MyJoystickController Pad => InputManager.instance.myJoystickController;
    protected static AudioSEManager Sounds => AudioSEManager.instance;
    protected static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>The terminal has opened it: who leaves it is there again.</summary>
    public bool isFromTerminal;

    protected override void Created()
    {
        GetType().GetField("instance")?.SetValue(null, this);
        Entity.Hide();
    }

    /// <summary>Tells something in the narration box; then this panel reads the buttons again.</summary>
    /// <param name="redraw">Draws the cursor, which is gone meanwhile.</param>
    protected void Tell(string text, Action redraw)
    {
        MenuPanel.instance.activeUI = null;
        redraw();
        AsidePanel.instance.Open(text, () => { }, () =>
        {
            AsidePanel.instance.Close();
            MenuPanel.instance.activeUI = Entity;
            redraw();
        }, true);
    }

    /// <summary>Tells why what he has chosen cannot be done.</summary>
    protected void Refuse(string why, Action redraw)
    {
        Sounds.OnRefuse();
        Tell(why, redraw);
    }

    /// <summary>The player goes one step back.</summary>
    protected void GoBack(Action close)
    {
        bool leadsToTerminal = isFromTerminal;
        close();
        if (leadsToTerminal && !Entity.Shown) HotfixBridge.RequestUi("menu", "");
    }

    /// <summary>The line to the server is back. What an open panel has asked for, or shows, may have been lost with the old one.</summary>
    public virtual void AskAgain() { }

    // One press acts on one panel.
    protected override void SwitchedOn()
    {
        ButtonExtension.UseUp();
        GameManager.GetInstance()?.Hold(this);
    }

    protected override void SwitchedOff()
    {
        ButtonExtension.UseUp();
        isFromTerminal = false;
    }
}
