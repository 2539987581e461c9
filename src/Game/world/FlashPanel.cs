/*
 * Shows its entity for a tenth of a second after OnFlash and hides it again from FrameTick; a
 * flash during that time starts the count anew.
 */
namespace Vantor;

/// <summary>A white flash over the whole map.</summary>
public sealed class FlashPanel : Component
{
    const float Length = 0.1f;

    public static FlashPanel instance = null!;
    public static FlashPanel? GetInstance() => instance;

    /// <summary>Seconds that it still shows.</summary>
    public float timer;

    protected override void Created()
    {
        instance = this;
        Entity.Hide();
    }

    public void OnFlash()
    {
        timer = Length;
        Entity.Show();
    }

    protected override void FrameTick()
    {
        // With frames of 0.04 s, timer runs 0.06, 0.02, -0.02, and the third frame hides it.
        if (timer > 0 && (timer -= GameTime.Delta) <= 0) Entity.Hide();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Box(null, nameof(FlashPanel));
        panel.Add<Image>();
        panel.Add<FlashPanel>();
        panel.Hide();
        return panel;
    }
}
