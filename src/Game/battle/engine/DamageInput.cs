namespace Vantor;

/// <summary>One hit: who hits whom with what, and what comes of it.</summary>
public sealed partial class DamageInput
{
    public int atk, def, hit, miss;
    /// <summary>-1 until it is known.</summary>
    public int damage = -1;
    /// <summary>The second one is that of the weapon itself, before buffs change it.</summary>
    public DamageType type, originType;
    /// <summary>None for burning, bleeding and the like; these may lack an attacker too.</summary>
    public BattleCommand? bc;
    public Battler? atker;
    public Battler defer;

    public bool isMiss;
    /// <summary>Critical (暴击).</summary>
    public bool isBaoji;
    public bool isSuperCritical;
    /// <summary>The shield took the hit and broke.</summary>
    public bool isShieldBroken;
    /// <summary>A part of the tank breaks for certain.</summary>
    public bool forcePartBreak;
    /// <summary>What an item does in battles of its tag, whatever else counts; -1 for none.</summary>
    public int fixedDamage = -1;
    /// <summary>Above 0 the hit heals by so much instead.</summary>
    public int healTargetPending;

    /// <summary>Rolls the hit of a command and computes all of it.</summary>
    /// <param name="damageType">Of an enemy's attack; the party's follows from the weapon.</param>
    public DamageInput(BattleCommand bc, Battler defer, DamageType damageType)
    {
        (this.bc, atker, this.defer) = (bc, bc.user, defer);
        if (bc.arenaReplay || BattleManager.IsArenaVisualReplay)
        {
            type = originType = damageType;
            damage = 0;
            return;
        }
        // Shadow shells harm the world boss alone.
        if (BattleTuning.IsPoyingAmmoId(bc.itemInstance?.id) && (!WorldBossBattle.IsFixed(defer) || WorldBossPhaseTwoBag.CampaignEnded)) { damage = 0; return; }
        if (!Lands()) { isMiss = true; damage = 0; return; }

        forcePartBreak = TakeDefense();
        (hit, miss) = (atker!.GetHit(), defer.GetMiss());
        TakeAttack(bc, damageType);
        atk = TankChargeAffixes.WeaponAttack(atk, bc);
        BuffUtil.dadengtoukui(atker, defer, bc);

        CalcDamage();
        damage = WorldBossBreakBenefits.Amplify(damage, bc, defer);
        damage = WorldBossFailureEffects.Damage(damage, atker, type);
    }

    /// <summary>A hit whose damage is known.</summary>
    public DamageInput(int damage, Battler? atker, Battler defer, DamageType type)
    {
        (this.damage, this.atker, this.defer, this.type, originType) = (damage, atker, defer, type, type);
        if (!BattleManager.IsArenaVisualReplay)
        {
            CalcDamageForType();
            this.damage = WorldBossFailureEffects.Damage(this.damage, atker, type);
        }
        this.damage = Math.Max(0, this.damage);
    }

    // ---- What goes into the formula ----
    bool Lands()
    {
        float hitRate = atker?.GetHitRate() ?? 1, missRate = defer.GetMissRate(bc), bonus = EquipmentDevourCombat.Hit(atker, defer, bc);
        if (WorldBossBattle.IsFixed(defer) && atker?.battlerTeam == BattlerTeam.Player) return true;
        return Dice.Next() < hitRate - missRate + bonus;
    }

    /// <summary>True for a decisive strike, against which there is no defence.</summary>
    bool TakeDefense()
    {
        def = WorldBossFailureEffects.Defense(defer.GetDef(), defer);
        def = BuffUtil.ningsong(def, atker, defer);
        def = BuffUtil.affix_wangqie(def, atker, defer);
        def = BuffUtil.zhongGangdan(def, atker, defer);
        def = BuffUtil.madaifu2(def, defer);
        if (!WorldBossVehicleSkins.RollDecisive(bc!)) return false;
        def = 0;
        return true;
    }

    void TakeAttack(BattleCommand command, DamageType enemyType)
    {
        var user = command.user;
        if (command.atkFix != 0) atk = command.atkFix;
        else if (command.team == BattlerTeam.Enemy) (type, originType, atk) = (enemyType, enemyType, user.GetEnemyAtk());
        else if (command.itemInstance is not { } item) atk = user.GetAtkByHumanWeapon(null, null);
        else if (!DataUtil.TryGetItemData(item.id, out var data))
            Log.Warning($"[Battle] ★伤害来源道具无配置 id={item.id}（多因两端热更版本不一致）→ 本招按 0 伤害结算，回合继续流转");
        else
        {
            (type, originType) = (BuffUtil.GetDamageType(data, item, user), DataUtil.GetDamageType(data.attackProperty));
            atk = data.itemType switch
            {
                ItemType.HumanBattle => data.value,
                ItemType.HumanWeapon => BuffUtil.zisekutou(user.GetAtkByHumanWeapon(data, item), user),
                ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial => EquipmentDevourCombat.Attack(data, item),
                ItemType.TankAmmo => AttackOfShell(user, data),
                _ => 0,
            };
            fixedDamage = ResolveBonusFixedDamage(data);
        }
    }

    /// <summary>Shells hit with the strength of the main gun.</summary>
    int AttackOfShell(Battler user, ItemData shell)
    {
        int attack = 0;
        if (user.tankStat?.holes.FirstOrDefault() is { } gun && DataUtil.TryGetItemData(gun.id, out var gunData)) attack = EquipmentDevourCombat.Attack(gunData, gun);
        else Log.Warning($"[Battle] ★弹药指令找不到主炮（已下车/主炮穴空）→ 0 伤害，回合继续：{user.Entity.Name}");
        HandleUsingTankAmmo(user, shell);
        return attack;
    }

    /// <summary>Iron shells (铁弹) make critical hits likelier.</summary>
    public void HandleUsingTankAmmo(Battler attacker, ItemData ammo) { if (ammo.id == "am_0001") attacker.AddBuff(BuffID.usingTiedan, 1); }

    /// <summary>-1 for none.</summary>
    public int ResolveBonusFixedDamage(ItemData? itemData) =>
        !string.IsNullOrEmpty(itemData?.bonusDamageTag) && defer?.battlerTeam == BattlerTeam.Enemy
        && BattleRules.Tag.StartsWith(itemData.bonusDamageTag, StringComparison.Ordinal) ? PickBonusValue(itemData.bonusDamageValues) : -1;

    /// <summary>One of the numbers in a list; -1 without any.</summary>
    public static int PickBonusValue(string? text)
    {
        var numbers = (text ?? "").Split([',', '，', '/', '|']).Select(part => int.TryParse(part.Trim(), out int number) ? number : 0).Where(number => number > 0).ToArray();
        return numbers.Length == 0 ? -1 : numbers[Dice.Range(0, numbers.Length)];
    }

    /// <summary>The second hit of a combo: half the damage and nothing special.</summary>
    public DamageInput DevourFollowUp()
    {
        var second = (DamageInput)MemberwiseClone();
        second.damage /= 2;
        second.isBaoji = second.isSuperCritical = second.isShieldBroken = second.forcePartBreak = false;
        (second.fixedDamage, second.healTargetPending) = (-1, 0);
        return second;
    }

    /// <summary>After the message about a broken shield.</summary>
    public void AfterApplyDamage() { }

    public DamageResult ToResult() => new()
    {
        fromUnit = BattleUnitId.KeyOf(atker), toUnit = BattleUnitId.KeyOf(defer),
        isMiss = isMiss, isCrit = isBaoji, isShieldBroken = isShieldBroken, isSuperCritical = isSuperCritical, forcePartBreak = forcePartBreak,
        finalDamage = damage, healPending = healTargetPending, damageType = type, originType = originType,
    };
}

/// <summary>A hit as it is told to others. Units are named by their keys.</summary>
public struct DamageResult
{
    public string fromUnit, toUnit;
    public bool isMiss, isCrit, isShieldBroken, isSuperCritical, forcePartBreak;
    public int finalDamage, healPending;
    public DamageType damageType, originType;
}
