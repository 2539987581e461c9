namespace Vantor.Tests;

/// <summary>The tests start this program once more, as a game that saves until somebody kills it.</summary>
static class SavingProgram
{
    /// <param name="arguments">The folder of the saves, and the number to begin with.</param>
    static void Main(string[] arguments)
    {
        Files.Data = arguments[0];
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        for (int i = 0; i < 2000; i++) save.items.Add(new() { id = $"item{i}" });
        for (int number = int.Parse(arguments[1]); ; number++)
        {
            save.gold = number;
            SaveManager.SaveToIndex(number % 3);
            Console.WriteLine(number);
        }
    }
}
