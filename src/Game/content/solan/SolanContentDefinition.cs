namespace Vantor;

/// <summary>The file SolanChapter/Content.</summary>
public sealed class SolanContentDefinition
{
    public List<SolanEnemyDefinition> enemies = [];
    public List<SolanGroupDefinition> groups = [];
    /// <summary>Groups around the town, and in its sewer.</summary>
    public List<string> worldGroups = [], sewerGroups = [];
    /// <summary>How often an enemy leaves something of its pool, and a boss its own piece.</summary>
    public float wildDropRate = 0.02f, bossDropRate = 0.15f;
    public int mysteryBountyDiamonds = 20;
}

public sealed class SolanEnemyDefinition
{
    public string id = "", name = "";
    /// <summary>The enemy of which it begins as a copy.</summary>
    public string template = "";
    /// <summary>Its picture in Image/Monster.</summary>
    public string battlerName = "";
    /// <summary>Its number in the data that were taken over; decides what kind of body it has.</summary>
    public int sourceEnemy;
    /// <summary>0 keeps the template's.</summary>
    public int level;
    public int hpMax, atk, defense, speed, exp, gold;
    /// <summary>Above 0 it does nothing but spit acid, which sticks with this chance.</summary>
    public float acidChance;
    /// <summary>Templates of what it does in battle; none for what its template does.</summary>
    public List<string> actions = [];
    public List<string> dropPool = [];
}

public sealed class SolanGroupDefinition
{
    public string id = "", mapId = "";
    /// <summary>Empty for ordinary enemies.</summary>
    public string bossKey = "";
    /// <summary>In the order in which they stand.</summary>
    public List<string> enemies = [];
}
