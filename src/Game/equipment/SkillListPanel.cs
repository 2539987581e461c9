namespace Vantor;

/// <summary>The skills of a member.</summary>
public sealed class SkillListPanel : Panel
{
    public static SkillListPanel instance = null!;
    public static SkillListPanel? GetInstance() => instance;

    public EnemyListPanel? enemyListPanel;
    public SkillAsidePanel? skillAsidePanel;

    [NotBuilt] public void Open(ActorStat actorStat) { }
    /// <summary>For the member shown last.</summary>
    [NotBuilt] public void ReOpen() { }
    [NotBuilt] public void Close() { }
}

/// <summary>The text box beside the skills; its arguments are those of <see cref="AsidePanel.Open"/>.</summary>
public sealed class SkillAsidePanel : Panel
{
    [NotBuilt] public void Open(string content, Action? onFinishAnim, Action? onFinishTalk, bool needtip) { onFinishAnim?.Invoke(); onFinishTalk?.Invoke(); }
    [NotBuilt] public void Close() { }
}
