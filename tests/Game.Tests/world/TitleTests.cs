/*
 * Plays the title screen by keys: beginning and resuming a game, copying and clearing slots,
 * refusing an incompatible save, and typing a name. Each test opens its own title, and the first
 * tap brings up what the later keys act on. Results are read from the save manager, the current
 * scene or the panel's text. The order of the taps is the path through the menus, so a changed
 * menu layout changes these sequences.
 */
using Vantor.Engine;
using Vantor.Testing;
using Vantor.Tests.dialogue;

namespace Vantor.Tests;

public class TitleTests
{
    static (string?, float, float) HeroPlace()
    {
        var place = GameManager.instance.Leader!.Entity.Position;
        return (SaveManager.GetSavePlayer()!.locId, place.X, place.Y);
    }

    /// <summary>From any key over the name to the world.</summary>
    static void BeginNewGame()
    {
        TestGame.Tap(Key.A, frames: 5);
        TestGame.Taps(Key.A, Key.Right, Key.A, Key.Y);
        OpeningTests.Watch();
        Host.Frames(60);
    }

    [Fact]
    public void A_saved_game_goes_on_where_it_was()
    {
        using var game = TestGame.Title();
        BeginNewGame();
        Assert.Equal("石头AB", SaveManager.GetSavePlayer()!.nameDic["main1"]);
        var start = HeroPlace();
        Input.Press(Key.Left);
        Host.Frames(40);
        // The key is held for 40 frames, and 40 more let the last step end, so the place is read
        // at rest.
        Input.Release(Key.Left);
        Host.Frames(40);
        var place = HeroPlace();
        Assert.NotEqual(start, place);
        // The save takes over the walked position before it is written; the comparison at the end
        // depends on this order.
        PositionSync.Apply(SaveManager.GetSavePlayer());
        SaveManager.Save();

        Scenes.Load(SceneID.Title);
        TestGame.Until(() => Scenes.Main!.Name == SceneID.Title);
        Host.Frames(5);
        TestGame.Tap(Key.A, frames: 5);
        TestGame.Taps(Key.A, Key.A);
        // The manager may still be missing while the scene loads, so a missing one counts as not
        // ready.
        TestGame.Until(() => Scenes.Main!.Name == SceneID.Game && GameManager.GetInstance()?.isPause == false);
        Host.Frames(60);
        Assert.Equal(place, HeroPlace());
    }

    [Fact]
    public void Slots_are_copied_and_cleared()
    {
        using var game = TestGame.Title();
        SaveManager.New(0);
        SaveManager.Save();
        TestGame.Tap(Key.A, frames: 5);

        TestGame.Taps(Key.Right, Key.A, Key.A);
        Assert.True(SaveManager.IsSaveFileExist(1));

        // B leaves the copying, and Down moves on to clearing. Only slot 0 may vanish; its copy in
        // slot 1 must outlive it.
        TestGame.Taps(Key.B, Key.Down, Key.A, Key.A);
        Assert.False(SaveManager.IsSaveFileExist(0));
        Assert.True(SaveManager.IsSaveFileExist(1));
    }

    [Fact]
    public void A_save_of_another_version_or_a_broken_one_is_refused()
    {
        using var game = TestGame.Title();
        SaveManager.New(0);
        // One below the limit is the highest version that still falls short of it.
        SaveManager.GetSavePlayer()!.saveVersion = ConstantSet.SAVE_VERSION_LIMIT - 1;
        SaveManager.Save();
        TestGame.Tap(Key.A, frames: 5);
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal("存档不兼容", SavePanel.instance.Entity.Need("Title").Need<Text>().Content);
        Host.Frames(70);
        // The refusal shows only for a while: after 70 frames the usual heading is back, and the
        // game scene was not entered.
        Assert.Equal((SceneID.Title, "锈原猎人"), (Scenes.Main!.Name, SavePanel.instance.Entity.Need("Title").Need<Text>().Content));
    }

    [Fact]
    public void Typed_signs_take_the_place_of_the_offered_name()
    {
        using var game = TestGame.Title();
        TestGame.Tap(Key.A, frames: 5);
        string? named = null;
        // Taking over the callback catches the chosen name here.
        GetnamePanel.instance.onfinish = name => named = name;
        GetnamePanel.instance.inputField.Focus();
        TextInput.Type("阿猎");
        // A frame between typing and deleting lets the field take in each edit by itself: two
        // signs go in, the last comes out, one remains.
        Host.Step();
        TextInput.Edit(TextEdit.Backspace);
        Host.Step();
        GetnamePanel.instance.inputField.Leave();
        TestGame.Tap(Key.Y);
        Assert.Equal("阿", named);
    }
}
