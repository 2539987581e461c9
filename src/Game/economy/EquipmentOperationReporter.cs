namespace VantorNet;

/// <summary>One change of a piece of equipment, for the server's books.</summary>
public sealed class EquipmentOperationReport
{
    public string reqId = "", op = "", instanceId = "", itemId = "", affixBefore = "", affixAfter = "", note = "";
    public int starBefore, starAfter, costStone;
    public long costGold, costLegend, costDiamond;
    /// <summary>Instance ids of what was used up.</summary>
    public string[] consumed = [];
}

/// <summary>
/// Tells the server how a town has changed equipment: ask <see cref="Ready"/> for each piece first, then begin, change the piece, and complete.
/// </summary>
public sealed class EquipmentOperationReporter : Component
{
    /// <summary>False, with a message to the player, while an online game does not know the piece yet.</summary>
    [NotBuilt] public static bool Ready(ItemInstance item) => true;
    /// <summary>None offline.</summary>
    /// <param name="op">"compose", "decompose", "smith" or "engine".</param>
    [NotBuilt] public static EquipmentOperationReport? Begin(string op, ItemInstance item) => null;
    /// <param name="consumed">Instance ids of what was used up.</param>
    [NotBuilt] public static void Complete(EquipmentOperationReport? report, ItemInstance item, long gold, long legend, List<string>? consumed) { }
}
