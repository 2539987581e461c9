using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>A battle that its seed describes whole: the party, the enemies, every command and every throw of the dice.</summary>
public static class RandomBattle
{
    public static readonly string[] Groups = [.. Templates.All("Prefab/EnemyGroup").Select(group => group.Name).Order(StringComparer.Ordinal)];

    /// <summary>Gives the frames that it took; 0 when the battle was refused. Fails when it left an error or a value that cannot be.</summary>
    public static int Play(int seed)
    {
        var choice = new Random(seed);
        using var game = TestGame.World(() =>
        {
            Dice.Seed(seed);
            new RandomParty(choice).Begin();
        });
        int frames = new Fighter(choice).Fight(PrefabUtil.GetEnemyGroupObj(Groups[seed % Groups.Length])!);
        Assert.Null(RandomParty.FindFault(SaveManager.GetSavePlayer()!));
        return frames;
    }
}
