namespace Vantor;

/// <summary>The keys that a newcomer has not used yet, at the edge of the first room and the first street. Each goes for good once he has used it.</summary>
public sealed class FirstKeys : Component
{
    const string Street = "砂原";

    /// <summary>The save knows by its flag that a key was used.</summary>
    static readonly (string Flag, string[] Hints, Func<bool> IsUsed)[] Keys =
    [
        ("usedArrows", ["Left ", "Up ", "Down ", "Right 走路"], () => World.Leader!.isMovingFlag),
        ("usedA", ["A 搭话、翻看"], () => TalkPanel.instance.Entity.Shown || AsidePanel.instance.Entity.Shown),
        ("usedX", ["X 菜单"], () => MenuPanel.instance.Entity.Shown),
    ];

    HintLine _line = null!;
    /// <summary>A bit for each key that stands there.</summary>
    int _unused;

    static GameManager World => GameManager.instance;

    protected override void FrameTick()
    {
        int unused = FindUnused();
        _line.On = unused != 0 && World.Leader is { IsFree: true, canOperate: true };
        if (unused == _unused) return;
        _unused = unused;
        _line.Say([.. Keys.Where((_, i) => (unused >> i & 1) != 0).SelectMany(key => key.Hints)]);
    }

    static int FindUnused()
    {
        // Whoever has company, or plays it all once more, knows them.
        if (SaveManager.GetSavePlayer() is not { gameZhoumu: 0, actors.Count: 1 } save || World.Leader == null || World.BattleSceneBusy()) return 0;
        if (World.activeGameSceneId != GameSetting.START_POS_LOC && World.activeGameSceneId != Street) return 0;
        int unused = 0;
        for (int i = 0; i < Keys.Length; i++)
        {
            if (save.GetEventStat(Keys[i].Flag) != 0) continue;
            // At first the father speaks unasked.
            if (!StoryHelper.instance.isStorying && Keys[i].IsUsed()) save.UpdateEventStat(Keys[i].Flag, 1); else unused |= 1 << i;
        }
        return unused;
    }

    public static Entity Blueprint()
    {
        var edge = Ui.Box(null, nameof(FirstKeys), "BL", 24, 20, 900, 54);
        var line = edge.Add<FirstKeys>()._line = Ui.Hints(edge, "L", 0, 0);
        (line.WordTint, line.Outline) = (Palette.Stone6, Palette.Ink);
        return edge;
    }
}
