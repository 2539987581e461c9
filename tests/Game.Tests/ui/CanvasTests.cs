/*
 * Checks the canvas as a whole: its panels after the start, the joystick handed back after a
 * battle, and the black cover. The fades report their end through callbacks, so that test steps
 * frames until a flag is set.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class CanvasTests
{
    [Fact]
    public void All_panels_are_registered_and_hidden_after_the_start()
    {
        using var game = TestGame.World();
        foreach (string name in CanvasManager.PanelNames)
        {
            var panel = CanvasManager.instance.Entity.Need(name);
            Assert.False(panel.Shown, name);
            // Panels without a static instance field are passed over. For the others the field
            // must hold the very component found under the registered name.
            if (panel.Get<Panel>() is { } built && built.GetType().GetField("instance") is { } instance) Assert.Same(built, instance.GetValue(null));
        }
        Assert.True(StatPanel.instance.Exists() && SettingPanel.instance.Exists());
    }

    [Fact]
    public void After_a_battle_the_field_has_its_pad_again()
    {
        using var game = TestGame.World();
        var field = InputManager.instance.myJoystickController;
        InputManager.instance.myJoystickController = null!;
        CanvasManager.instance.StartBattleMask!.Show();
        CanvasManager.instance.OnBattleEnd();
        Assert.Same(field, InputManager.instance.myJoystickController);
        Assert.False(CanvasManager.instance.StartBattleMask.Shown);
    }

    [Fact]
    public void The_cover_darkens_from_clear_and_goes()
    {
        using var game = TestGame.World();
        bool dark = false, bright = false;
        BlackPanel.instance.FadeInFast(() => dark = true);
        Host.Step();
        Assert.InRange(BlackPanel.instance.image.Tint.A, 0.01f, 0.2f);
        TestGame.Until(() => dark, 20);
        // At its darkest the cover is fully opaque, but its text stops at half.
        Assert.Equal((1, 0.5f), (BlackPanel.instance.image.Tint.A, BlackPanel.instance.text.Tint.A));
        BlackPanel.instance.FadeOut(() => bright = true);
        TestGame.Until(() => bright, 45);
        Assert.False(BlackPanel.instance.Entity.Shown);
    }
}
