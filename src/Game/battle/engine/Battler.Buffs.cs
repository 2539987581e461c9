namespace Vantor;

/// <summary>
/// The unit's buffs, one of each id. There are four ways to add one; they differ in what happens to a buff that is there already.
/// </summary>
public sealed partial class Battler
{
    const string BurnAnim = "Anim_ranshaoBUFF";

    /// <summary>The longer time counts.</summary>
    public BuffInstance? AddBuff(string key, int getTurnLeft) =>
        Add(key, getTurnLeft, _ => 1, (buff, _) => buff.turnLeft = Math.Max(getTurnLeft, buff.turnLeft));

    /// <summary>A share of the damage becomes the strength. Who burns does not freeze.</summary>
    public BuffInstance? AddBuff(string key, int getTurnLeft, int damage) =>
        !CheckBuffCanAdd(key) ? null : Add(key, getTurnLeft, config => (int)(config.damageTransIntensityRate * damage), (buff, added) =>
        {
            buff.turnLeft = Math.Max(getTurnLeft, buff.turnLeft);
            // The stronger one counts whole, the other half.
            buff.intensity = buff.intensity < added ? (int)(buff.intensity * 0.5f) + added : buff.intensity + (int)(added * 0.5f);
        });

    /// <summary>Turns and strength add up to the buff's limits.</summary>
    public BuffInstance? AddBuffWithIntensity(string key, int getTurnLeft, int getIntensity)
    {
        var config = PrefabUtil.GetBattleBuff(key);
        return Add(key, getTurnLeft, _ => getIntensity, (buff, _) =>
        {
            buff.intensity = Math.Clamp(buff.intensity + getIntensity, 0, config!.maxIntensity);
            buff.turnLeft = Math.Clamp(buff.turnLeft + getTurnLeft, 0, config.maxTurnLeft);
        });
    }

    /// <summary>Turns add up without limit.</summary>
    public BuffInstance? AddBuffSimple(string key, int getTurnLeft) => Add(key, getTurnLeft, _ => 1, (buff, _) => buff.turnLeft += getTurnLeft);

    /// <param name="strength">Of a new buff.</param>
    /// <param name="refresh">Changes a buff that is there; gets the strength that a new one would have.</param>
    BuffInstance? Add(string key, int turns, Func<BuffConfig, int> strength, Action<BuffInstance, int> refresh)
    {
        if (Refuses(key) || GetHp() <= 0) return null;
        if (PrefabUtil.GetBattleBuff(key) is not { } config)
        {
            Log.Warning($"[Buff] 没有词条/状态配置：{key}（老包？记一次，不加载重）");
            return null;
        }
        int intensity = strength(config);
        if (battleBuffDic.TryGetValue(key, out var buff)) refresh(buff, intensity);
        else
        {
            battleBuffDic[key] = buff = new(config, turns, intensity);
            BattleEventLog.Add(new()
            {
                kind = BattleEventKind.Buff, turn = BattleManager.GetInstance()?.turnNum ?? 0, fromUnit = "", toUnit = BattleUnitId.KeyOf(this),
                value = intensity, hpAfter = GetHp(), note = key,
            });
        }
        if (key == BuffID.UnderTheGround) UpdateSpriteForIndex(1);
        NotifyBuffChanged(buff, remove: false);
        return buff;
    }

    /// <summary>Loose plates (松动) come only on machines, and the world boss takes no bad buffs.</summary>
    bool Refuses(string id) => id == BuffID.ningsong && !BattleCombatText.Mechanical(this) || WorldBossBattle.BlocksStatus(this, id);

    public bool CheckBuffCanAdd(string addBuffId) => addBuffId switch
    {
        BuffID.bingdong => GetBuffNum(BuffID.ranshao) == null,
        BuffID.ranshao => GetBuffNum(BuffID.bingdong) == null,
        _ => true,
    };

    /// <summary>Takes turns off; without any left the buff goes.</summary>
    public BuffInstance? ReduceBuff(string key, int getTurnLeft)
    {
        if (GetHp() <= 0 || GetBuff(key) is not { } buff) return null;
        buff.turnLeft -= getTurnLeft;
        if (buff.turnLeft <= 0) { RemoveBuff(key); return null; }
        NotifyBuffChanged(buff, remove: false);
        return buff;
    }

    public void RemoveBuff(string key)
    {
        if (GetBuff(key) is not { } buff) return;
        NotifyBuffChanged(buff, remove: true, key);
        battleBuffDic.Remove(key);
        if (key == BuffID.UnderTheGround) UpdateSpriteForIndex(0);
        if (!string.IsNullOrEmpty(buff.animId)) Entity.Find(buff.animId)?.Destroy();
    }

    /// <summary>Also when the buff has no effect on this unit.</summary>
    public BuffInstance? GetBuff(string id) => battleBuffDic.GetValueOrDefault(id);
    /// <summary>What rules ask.</summary>
    public BuffInstance? GetBuffNum(string key) => GetBuff(key) is { } buff && !Refuses(key) ? buff : null;

    /// <summary>Tells the team-mates. What fails there does not concern the battle.</summary>
    public void NotifyBuffChanged(BuffInstance? bi, bool remove, string? idOverride = null)
    {
        var id = string.IsNullOrEmpty(idOverride) ? bi?.id : idOverride;
        if (string.IsNullOrEmpty(id)) return;
        try { TeamBattleClient.BroadcastBuff(this, id, remove, bi?.turnLeft ?? 0, bi?.intensity ?? 0, bi?.animId, bi?.remark); }
        catch (Exception error) { Log.Warning($"[Battler] buff {id} 的变化没能告诉队友：{error.Message}"); }
    }

    // ---- The numbers in a buff's remark ----
    public int GetBuffRemarkValue(string buffid) => ParseRemark(GetBuff(buffid), buffid);
    public int[] GetBuffRemarkValueArr(string buffid)
    {
        if (GetBuff(buffid)?.remark is not { } remark) return [];
        return Array.ConvertAll(remark.Split('-'), part =>
        {
            if (int.TryParse(part, out int number)) return number;
            Log.Warning($"[Battler] buff {buffid} 的 remark 段 \"{part}\" 不是数字 → 该项按 0 处理");
            return 0;
        });
    }
    public static int ParseRemark(BuffInstance? bi, string buffid)
    {
        if (bi?.remark is not { } remark) return 0;
        if (int.TryParse(remark.Trim(), out int number)) return number;
        Log.Warning($"[Battler] buff {buffid} 的 remark 不是数字（\"{remark}\"）→ 按 0 处理");
        return 0;
    }

    /// <summary>A burning or bleeding buff has struck: it gets weaker or ends.</summary>
    public void OnTirggerBuff(BuffInstance bi, Action? onfinish) => BattleManager.instance.WaitCommon(0.2f, () =>
    {
        if (--bi.turnLeft <= 0) RemoveBuff(bi.id);
        else
        {
            bi.intensity = (int)(bi.intensity * 0.8f);
            NotifyBuffChanged(bi, remove: false);
        }
        onfinish?.Invoke();
    });

    /// <summary>From gear and skills.</summary>
    public void GetBattleStartBuff()
    {
        foreach (var item in actorStat!.equiped[3..])
        {
            if (item == null) continue;
            if (!string.IsNullOrEmpty(item.affixId)) AddBuffWithIntensity(item.affixId, 1, item.affixStar);
            if (DataUtil.TryGetItemData(item.id, out var data)) foreach (var buff in data.startBuff ?? []) AddBuff(buff.id, buff.num);
        }
        foreach (var skill in actorStat.skills)
            if (DataUtil.TryGetSkillConfig(skill?.id, out var config)) GetBattleBuffCommon(config, skill!);
    }

    /// <summary>True when the skill gives buffs. These come whatever else holds.</summary>
    public bool GetBattleBuffCommon(SkillConfig sd, SkillInstance skillInstance)
    {
        if (sd.Get<I_BuffGet>() is not { } giver) return false;
        foreach (var buff in giver.GetBuffInstances(skillInstance.skillLevel))
        {
            if (battleBuffDic.ContainsKey(buff.id)) Log.Warning($"[Battler] buff {buff.id} 重复注入（技能={skillInstance.id}）→ 保留后一份，不再抛异常");
            battleBuffDic[buff.id] = buff;
        }
        return true;
    }

    public void OnBigTurnStart()
    {
        causeDamageThisBigTurn = killNumThisBigTurn = hpLoseThisBigTurn = 0;
        if (UsesActorBattleRules)
        {
            // The first strike (先攻) comes back each round.
            int stars = GetFangjuAffixNumById(BuffID.affix_xiangong);
            if (stars > 0 && GetBuffNum(BuffID.affix_xiangong) == null) AddBuffWithIntensity(BuffID.affix_xiangong, 1, stars);
        }
        else if (battlerTeam == BattlerTeam.Enemy && GetBuffNum(BuffID.legend_lianyu) != null) SetSomebodyOnFire();
        BuffUtil.shuigui(this);
    }

    void SetSomebodyOnFire()
    {
        if (!BattleManager.instance.battlers.Exists(unit => unit.battlerTeam != battlerTeam)) return;
        var target = BattleManager.instance.GetRandomEnemySingle(this);
        if (target.AddBuff(BuffID.ranshao, 2, GetEnemyAtk()) is not { } fire) return;
        fire.animId = BurnAnim;
        if (target.Entity.Find(BurnAnim) == null) ActionUtil.CreateBuffAnimObj(target, BurnAnim);
    }
}
