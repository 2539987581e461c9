namespace Vantor;

/// <summary>On a passive skill: the buffs that its owner has from the start of a battle.</summary>
public interface I_BuffGet
{
    List<BuffInstance> GetBuffInstances(int skillLevel);

    /// <summary>The one buff of a skill. Without a template there is none.</summary>
    protected static List<BuffInstance> One(string buffId, params IEnumerable<int> numbers)
    {
        if (PrefabUtil.GetBattleBuff(buffId) is { } config) return [new(config, 1, 1) { remark = string.Join('-', numbers) }];
        Log.Warning($"[Buff] 找不到 buff 模板 {buffId}");
        return [];
    }
}

/// <summary>With the number of an item.</summary>
public sealed class BuffGet_ItemOneValue : Component, I_BuffGet
{
    /// <summary>Also the buff's id.</summary>
    public string itemId = "";

    public List<BuffInstance> GetBuffInstances(int skillLevel) => I_BuffGet.One(itemId, DataUtil.itemDataDic[itemId].Need<I_Number>().GetNumber(0)[0]);
}

/// <summary>With the first number of a skill.</summary>
public sealed class BuffGet_SkillOneValue : Component, I_BuffGet
{
    public string skillId = "", buffId = "";

    public List<BuffInstance> GetBuffInstances(int skillLevel) => I_BuffGet.One(buffId, DataUtil.skillConfigDic[skillId].Need<I_Number>().GetNumber(skillLevel)[0]);
}

/// <summary>With the first two numbers of a skill.</summary>
public sealed class BuffGet_SkillTwoValue : Component, I_BuffGet
{
    /// <summary>Also the buff's id.</summary>
    public string skillId = "";

    public List<BuffInstance> GetBuffInstances(int skillLevel) => I_BuffGet.One(skillId, DataUtil.skillConfigDic[skillId].Need<I_Number>().GetNumber(skillLevel)[..2]);
}
