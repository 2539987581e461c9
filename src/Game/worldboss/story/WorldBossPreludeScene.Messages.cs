namespace Vantor;

/// <summary>What the event tells the player.</summary>
public static partial class WorldBossPreludeScene
{
    /// <summary>
    /// Many messages follow an answer of the server, which may come in a battle or in the middle of another text: such a one waits until the
    /// party could walk.
    /// </summary>
    /// <param name="done">When the player has read it; never without a world.</param>
    public static void Message(string content, Action? done = null)
    {
        if (GameManager.GetInstance() is not { } world || !world.Exists()) return;
        if (AutoSaveController.IsFree(world)) world.Tell(content, done);
        else world.StartRoutine(ShowWhenFree(world, content, done));
    }

    static IEnumerable<Wait> ShowWhenFree(GameManager world, string content, Action? done)
    {
        yield return Wait.Until(() => AutoSaveController.IsFree(world));
        world.Tell(content, done);
    }

    /// <summary>One after the other, without the empty ones.</summary>
    public static void MessagePages(IEnumerable<string> pages, Action? done = null)
    {
        string[] left = [.. pages.Where(page => !string.IsNullOrWhiteSpace(page))];
        if (left.Length == 0) done?.Invoke(); else Message(left[0], () => MessagePages(left.Skip(1), done));
    }
}
