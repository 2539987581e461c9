namespace Vantor;

/// <summary>What the hunt puts into the bag. The server counts the residue; the stacks here follow it. When the hunt is over, most of it goes.</summary>
public static class WorldBossPhaseTwoBag
{
    const int StackSize = 999, MostResidue = 9_990_000;

    /// <summary>An older answer may come late.</summary>
    static (SavePlayer? Save, long Session, long Revision) _last;

    /// <summary>Shadow shells do nothing any more.</summary>
    public static bool CampaignEnded => WorldBossOnlineServices.Current is { Live: true, Energy.campaignEnded: true };
    /// <summary>Neither sold nor thrown away.</summary>
    public static bool IsBagItem(string id) => id is EventItem.Wanted or EventItem.Intel or EventItem.Collector or EventItem.Residue;
    /// <summary>Goes with the hunt.</summary>
    public static bool Expires(string id) => id is EventItem.Collector or EventItem.Detector or EventItem.Residue;

    /// <summary>True when something has changed. Stacks that add up stay where the player has put them.</summary>
    public static bool Accept(SavePlayer save, WbEnergy energy)
    {
        if (energy.materialRevision < 1 || _last.Save == save && _last.Session == energy.sessionId && energy.materialRevision < _last.Revision) return false;
        if (energy.material is < 0 or > MostResidue) throw WbException.Mismatched("残念余额异常，本次未同步背包");
        _last = (save, energy.sessionId, energy.materialRevision);

        int left = energy.campaignEnded ? 0 : (int)energy.material;
        var held = save.items.Concat(save.warehouseList).Where(item => item.id == EventItem.Residue).ToArray();
        if (held.Sum(stack => stack.num) == left && held.All(stack => stack.num is > 0 and <= StackSize)) return false;
        save.items.RemoveAll(item => item.id == EventItem.Residue);
        save.warehouseList.RemoveAll(item => item.id == EventItem.Residue);
        for (; left > 0; left -= StackSize) save.items.Add(new(EventItem.Residue, Math.Min(left, StackSize), false, 0, 0));
        return true;
    }
}
