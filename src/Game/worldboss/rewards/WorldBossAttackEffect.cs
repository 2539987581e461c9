namespace VantorNet.WorldBoss;

/// <summary>A prize of the hunt: one weapon of the right element strikes with flashes, frost or light. It changes no number.</summary>
/// <param name="Burst">The effect that is seen, several times in a row.</param>
public sealed record WorldBossAttackEffect(string Id, string Name, AttackProperty Element, string Burst, string Sound)
{
    const float BurstSeconds = 0.15f;
    /// <summary>Round the middle of the target.</summary>
    static readonly Vector3[] Places = [new(-0.4f, 0.3f, 0), new(0.4f, 0.1f, 0), new(0, -0.3f, 0)];

    public static readonly WorldBossAttackEffect[] All =
    [
        new(EventItem.ElectricEffect, "电光", AttackProperty.Electricity, "hit_electric", "dianguangDEF"),
        new(EventItem.IceEffect, "冰冻", AttackProperty.Ice, "explosion_frost", "冰冻"),
        new(EventItem.LaserEffect, "激光", AttackProperty.Laser, "hit_laser", "laserdef"),
    ];

    public static WorldBossAttackEffect? Of(string? id) => Array.Find(All, effect => effect.Id == id);

    /// <summary>Only a weapon with a number of its own: the server knows it by that.</summary>
    public bool Fits(ItemInstance weapon) => !string.IsNullOrEmpty(weapon.instanceId) && DataUtil.TryGetItemData(weapon.id, out var data) && data.attackProperty == Element
        && (data.itemType == ItemType.HumanWeapon || DataUtil.IsTankWeapon(data.itemType));

    public IEnumerable<Wait> Strike(Battler target)
    {
        AudioSEManager.GetInstance()?.PlaySE(Clip.Get("Audio/SE/" + Sound));
        foreach (var place in Places)
        {
            if (!target.Exists()) yield break;
            BattleManager.instance.StartRoutine(Effects.Play(Templates.Need("Prefab/Anim/" + Burst), target.GetDefAnimPos(false) + place));
            yield return Wait.Seconds(BurstSeconds);
        }
    }
}
