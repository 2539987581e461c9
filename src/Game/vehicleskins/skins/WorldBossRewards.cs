namespace VantorNet.WorldBoss;

/// <summary>
/// The skin of a single 815 cannon: it strikes critically more often, and its shell ends in a cloud. Where tanks have skins of their own, it does nothing.
/// </summary>
public static class WorldBossRewards
{
    public const string Cannon = "lqc_pao815", Nuclear815 = "worldboss_815_nuclear";
    public const float NuclearCriticalBonus = 0.08f;

    /// <summary>By account, as the server has told last.</summary>
    static readonly Dictionary<long, WbCosmeticRight[]> rights = [];

    static bool Valid(WbCosmeticRight? right, long owner) =>
        right is { effectId: Nuclear815, scope: "account", permanent: true, expiresAt: 0, receiptId.Length: > 0, skinInstanceId.Length: > 0, weaponInstanceId.Length: > 0 }
        && owner > 0 && right.ownerAccountId == owner;

    /// <summary>One skin on two cannons, or two on one, count for nothing.</summary>
    public static void ReplaceFromServer(long owner, IEnumerable<WbCosmeticRight?>? incoming)
    {
        var valid = (incoming ?? []).Where(right => Valid(right, owner)).Select(right => right!).ToArray();
        rights[owner] = [.. valid.Where(right => valid.Count(other =>
            other.receiptId == right.receiptId || other.skinInstanceId == right.skinInstanceId || other.weaponInstanceId == right.weaponInstanceId) == 1)];
    }

    public static void ReplaceInventoryFromServer(long owner, WbSkinInventory? all) => ReplaceFromServer(owner, all is not { open: 1, cannonItemId: Cannon } ? null :
        from binding in all.bindings ?? []
        where binding is { itemId: Cannon, skinItemId: EventItem.Skin } && all.cannons?.Contains(binding.weaponInstanceId) == true
            && all.skins?.Where(skin => skin.skinInstanceId == binding.skinInstanceId).ToArray() is [{ itemId: EventItem.Skin, state: 1 } worn] && worn.weaponInstanceId == binding.weaponInstanceId
        select new WbCosmeticRight
        {
            effectId = Nuclear815, ownerAccountId = owner, scope = "account", permanent = true, equipped = true,
            receiptId = "server-skin-" + binding.skinInstanceId, skinInstanceId = binding.skinInstanceId, weaponInstanceId = binding.weaponInstanceId,
        });

    /// <summary>Those of everybody in a fight against the boss.</summary>
    public static void BattleRightsFromServer(WbCosmeticRight[]? all)
    {
        Clear();
        foreach (var own in (all ?? []).GroupBy(right => right.ownerAccountId)) ReplaceFromServer(own.Key, own);
    }

    public static void Clear() => rights.Clear();

    public static bool CanUse(long owner, string? weapon) => !WorldBossVehicleSkins.Enabled && !string.IsNullOrEmpty(weapon)
        && rights.GetValueOrDefault(owner)?.Any(right => right.equipped && right.weaponInstanceId == weapon) == true;

    /// <summary>The cannon must be where the command says, and only there.</summary>
    static bool IsWorn(BattleCommand? command) =>
        SaveManager.OnlineMode && command is { itemInstance: { id: Cannon } cannon, user: { battlerTeam: BattlerTeam.Player, tankStat: { } tank } user }
        && tank.holes.ElementAtOrDefault(command.holeIndex)?.instanceId == cannon.instanceId && tank.holes.Count(weapon => weapon?.instanceId == cannon.instanceId) == 1
        && CanUse(TeamBattleClient.OwnerOf(user), cannon.instanceId);

    public static float CriticalBonus(BattleCommand? command) => IsWorn(command) ? NuclearCriticalBonus : 0;
    public static Entity? HitEffect(BattleCommand command, Entity? current) => IsWorn(command) ? Templates.Need("WorldBoss/RewardArt") : current;
}
