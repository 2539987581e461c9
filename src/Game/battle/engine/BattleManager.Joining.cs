namespace Vantor;

/// <summary>Units that come into a running battle: enemies that are called, and an ally of the story.</summary>
public sealed partial class BattleManager
{
    /// <summary>A waiting enemy of the group; none when all are here.</summary>
    [NotBuilt] public Battler? GetToSummon() => null;
    [NotBuilt] public void HandleSummon(Battler battler) { }
    /// <summary>Chisun joins with his tank.</summary>
    [NotBuilt] public void AddChisun(Action? onfinsh) => onfinsh?.Invoke();
    [NotBuilt] public IEnumerable<Wait> HandleBattlerMove(Entity chisunObj, Vector2 startPos, Vector2 endPos, Action? onfinsh) { onfinsh?.Invoke(); yield break; }
}
