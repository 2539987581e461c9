using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>Somebody who presses whatever he likes. The seed describes it whole: the party, the place, every key and every throw of the dice.</summary>
public static class RandomKeys
{
    const int PressesBetweenChecks = 20;
    internal static readonly int[] Arrows = [Key.Up, Key.Down, Key.Left, Key.Right];
    static readonly int[] Buttons = [Key.A, Key.A, Key.A, Key.B, Key.B, Key.X, Key.Y, Key.L, Key.R];
    /// <summary>Equipment, the bag, and who rides which tank.</summary>
    static readonly (int, int)[] GearEntries = [(0, 2), (0, 3), (1, 3)];

    /// <summary>Gives the frames that it took. Fails when the world is broken afterwards.</summary>
    public static int OnMap(int seed, int presses)
    {
        var choice = new Random(seed);
        using var game = RandomGame.Begin(seed, choice);
        var fighter = new Fighter(choice);
        int start = GameTime.Frame;
        for (int i = 1; i <= presses; i++)
        {
            if (choice.Next(3) > 0) Hold(Arrows[choice.Next(Arrows.Length)], choice.Next(1, 40));
            else Hold(Buttons[choice.Next(Buttons.Length)], choice.Next(1, 4));
            if (GameManager.instance.BattleSceneBusy()) fighter.Finish();
            if (i % PressesBetweenChecks == 0) RandomGame.CheckNothingDoubled();
        }
        Player.Leave(fighter);
        RandomGame.CheckLeader();
        return GameTime.Frame - start;
    }

    /// <summary>The same in the menu, where nothing may come or go: whoever is asked whether to throw a thing away says no.</summary>
    public static int InMenu(int seed, int presses)
    {
        var choice = new Random(seed);
        using var game = RandomGame.Begin(seed, choice);
        var before = RandomGame.EquipmentIds();
        int start = GameTime.Frame;
        for (int i = 0; i < presses; i++)
        {
            if (!GameManager.instance.isPause) TestGame.Tap(Key.X, frames: 3);
            if (MenuPanel.instance.activeUI == MenuPanel.instance.Entity && choice.Next(2) == 0) MenuPanel.instance.OnDirectlyToUI(GearEntries[choice.Next(GearEntries.Length)]);
            int key = IsAskedToDiscard() ? Key.B : choice.Next(5) < 2 ? Arrows[choice.Next(Arrows.Length)] : choice.Next(3) > 0 ? Key.A : Buttons[choice.Next(Buttons.Length)];
            Hold(key, 2);
            var now = RandomGame.EquipmentIds();
            if (!before.SequenceEqual(now)) Assert.Fail($"press {i}: lost {string.Join(" ", before.Except(now))}, new or doubled {string.Join(" ", now.Except(before).Concat(RandomGame.Doubled(now)))}; {Player.State}");
        }
        return GameTime.Frame - start;
    }

    /// <summary>The question may still be writing itself.</summary>
    static bool IsAskedToDiscard()
    {
        var box = AsidePanel.instance;
        string question = box.contetnAniming ?? string.Concat(box.Entity.GetAll<Text>().Select(text => text.Content));
        return YesNoPanel.instance.Entity.Shown && question.Contains("丢弃", StringComparison.Ordinal);
    }

    static void Hold(int key, int frames)
    {
        Input.Press(key);
        Host.Frames(frames);
        Input.Release(key);
        Host.Frames(3);
    }
}
