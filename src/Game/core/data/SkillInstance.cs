namespace Vantor;

/// <summary>A learned skill, as it is saved.</summary>
public sealed class SkillInstance
{
    public string id = "";
    public SkillType type;
    /// <summary>1 to 5.</summary>
    public int skillLevel;
    /// <summary>Uses until the next rest; -1 for unlimited skills.</summary>
    public int useTimesLeft;

    public SkillInstance() { }
    public SkillInstance(string id)
    {
        this.id = id;
        skillLevel = 1;
        if (DataUtil.TryGetSkillConfig(id, out var config)) type = config.type;
        InitUseTimes();
    }
    public SkillInstance(SkillInstance other) => (id, type, skillLevel, useTimesLeft) = (other.id, other.type, other.skillLevel, other.useTimesLeft);
    public SkillInstance Copy() => new(this);

    public void InitUseTimes() { if (UseTimesMax is { } most) useTimesLeft = most; }
    public void RecoverUseTimes(int amount) { if (UseTimesMax is { } most) useTimesLeft = Math.Min(useTimesLeft + amount, most); }
    /// <summary>None for passive skills, whose uses nobody counts.</summary>
    int? UseTimesMax => type != SkillType.Auto && DataUtil.TryGetSkillConfig(id, out var config) ? config.useTimesMax[skillLevel - 1] : null;
}
