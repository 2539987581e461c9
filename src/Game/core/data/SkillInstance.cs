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
    [NotBuilt] public SkillInstance(string id) { this.id = id; skillLevel = 1; }
    public SkillInstance(SkillInstance other) => (id, type, skillLevel, useTimesLeft) = (other.id, other.type, other.skillLevel, other.useTimesLeft);
    public SkillInstance Copy() => new(this);

    [NotBuilt] public void InitUseTimes() { }
    [NotBuilt] public void RecoverUseTimes(int amount) { }
}
