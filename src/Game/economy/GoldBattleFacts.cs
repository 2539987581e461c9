namespace Vantor;

/// <summary>What the server checks the gold of a battle by: who stood there and who fell.</summary>
public static class GoldBattleFacts
{
    /// <summary>In the order in which they fell, one for each life.</summary>
    static readonly List<string> _defeated = [];
    /// <summary>Units that have fallen and are not back.</summary>
    static readonly Dictionary<int, (string, int, int)> _fallen = [];
    static bool _isComplete = true;

    public static string Group { get; private set; } = "";
    /// <summary>Whom the party met, with star and hit points.</summary>
    public static string Opening { get; private set; } = "";
    public static string Dungeon { get; private set; } = "";

    public static void Reset()
    {
        _defeated.Clear();
        _fallen.Clear();
        _isComplete = true;
        (Group, Opening, Dungeon) = ("", "", "");
    }

    /// <param name="dungeon">The tag under which the battle drops items.</param>
    public static void SetOpening(string group, string opening, string dungeon) => (Group, Opening, Dungeon) = (group, opening, dungeon);

    /// <summary>The unit is back, and may fall again.</summary>
    public static void NewLife(int unitIdentity) => _fallen.Remove(unitIdentity);

    /// <summary>Once a life.</summary>
    public static void Record(int unitIdentity, string enemyId, int legend, int hp)
    {
        var fact = (enemyId, legend, hp);
        if (enemyId == "" || enemyId.AsSpan().ContainsAny("@|,;") || legend < 0 || hp < 1) _isComplete = false;
        else if (_fallen.TryAdd(unitIdentity, fact)) _defeated.Add($"{enemyId}@{legend}@{hp}@{_defeated.Count + 1}");
        else _isComplete &= _fallen[unitIdentity] == fact;
    }

    /// <summary>None when something in it cannot be told.</summary>
    public static string? Capture() => _isComplete ? string.Join('|', _defeated) : null;
}
