/*
 * Plays one upgrade against a TestServer and puts four pictures into one strip: the window as it
 * opens, after two taps, after the choice of the normal upgrade, and the result. It watches the
 * first item of the save, whose devourLevel tells when loading and upgrade are through. Login and
 * loading come before the window opens.
 */
using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using VantorNet;

/// <summary>A piece of equipment devours others with a server beside the game: docs/devour.png, from the choice to the result.</summary>
static class Devour
{
    public static void Film()
    {
        using var game = TestGame.Rich();
        PreviewSave.BeginDevour();
        NetSession.ServerId = 0;
        var save = SaveManager.GetSavePlayer()!;
        save.items.Add(new ItemInstance(EquipmentDevourRules.StoneId, 31, false, 0, 0));
        Window.DrawUnseen();
        using var window = new Window("devour", (960, 540));
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        Host.Post(() => EquipmentDevourOnline.LoadAsync(save));
        TestServer.Until(() => save.items[0]!.devourLevel == 0);

        List<byte[]> pictures = [];
        EquipmentDevourWindow.Open(null);
        Take();
        TestGame.Taps(Key.A, Key.A);
        Take();
        var screen = EquipmentDevourWindow.instance.Entity;
        Press("Panel/Upgrade/Normal");
        Take();
        Press("Modal/Box/Confirm");
        // The result need not be there right after confirming, so the last picture waits until the
        // level is above 0.
        TestServer.Until(() => save.items[0]!.devourLevel > 0);
        Take();
        window.SavePictures(Path.Combine(Files.Content, "../docs/devour.png"), pictures);

        // The first click only puts the cursor there.
        void Press(string key)
        {
            TestGame.Click(screen.Need(key));
            TestGame.Tap(Key.A);
        }

        void Take()
        {
            Host.Frames(40);
            pictures.Add(window.TakePicture());
        }
    }
}
