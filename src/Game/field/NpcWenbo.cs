namespace Vantor;

/// <summary>Doctor Wenbo (文博), who revives the party with a machine that mostly works.</summary>
public sealed class NpcWenbo : Component
{
    const float FrameTime = 0.17f, DischargeTime = 1, TurnTime = 0.3f;
    static readonly string[] Words = ["又有伤员送来了？抬上来！", "别怕，这台机器我修过三次了。\n这次准行！", "都退后！通电！"];
    const string TankLeft = "人给你拼好了。\n车还趴在外头。\n让你爸去拖。";
    const string Starred = "名字带星的你也打？\n三枚见了都跑。\n他还只有一条腿。";
    const string Unarmed = "北边有丛草，\n穿着鞋，揣着钢管。\n你空着手。";
    const string Unfed = "兜里的吃的一口没动。\n按你这个打法，\n先没的是你。";
    const string Unrested = "伤口是旧的，电是新的。\n你姐那张床空着，\n不收钱。";
    /// <summary>Whoever has lain here more often knows his advice.</summary>
    const int Newcomer = 3;

    /// <summary>Where the leader lies. The cell below it must be free.</summary>
    public Vector2 deadPos = new(1.5f, -3.5f);
    /// <summary>The last one is the discharge.</summary>
    public Sprite[] animArr = [];
    /// <summary>Charging, then the discharge.</summary>
    public Clip[] audioClips = [];
    /// <summary>On the table, when somebody else is revived for money.</summary>
    public Entity? deadBody;

    static GameManager World => GameManager.instance;

    protected override void Created() => deadBody?.Hide();

    /// <summary>Everybody has fallen. Ends with the party alive and the world running.</summary>
    public void HandleAllDeadEvent()
    {
        World.Leader!.OnNewScene(new(deadPos, World.player!.Position.Z));
        Speak(0);
    }

    void Speak(int line) => Say(Words[line], () =>
    {
        if (line + 1 < Words.Length) { Speak(line + 1); return; }
        TalkPanel.instance.Close();
        StartRoutine(DianjiCoroutine(() => StartRoutine(DianjiAfterCoroutine())));
    });

    static void Say(string words, Action then) => TalkPanel.instance.Open(null, "文博", words, () => { }, then);

    /// <summary>Shocks until it helps, each time more likely.</summary>
    public IEnumerable<Wait> DianjiCoroutine(Action? onfinsih)
    {
        var picture = Entity.Child(0)!.Need<SpriteRenderer>();
        for (int attempt = 1; ; attempt++)
        {
            PlaySE(audioClips.ElementAtOrDefault(0));
            foreach (var frame in animArr.SkipLast(1))
            {
                picture.Sprite = frame;
                yield return Wait.Seconds(FrameTime);
            }
            PlaySE(audioClips.ElementAtOrDefault(1));
            picture.Sprite = animArr.LastOrDefault() ?? picture.Sprite;
            yield return Wait.Seconds(DischargeTime);
            if (Dice.Range(0f, 1f) < 0.4f + 0.1f * attempt) break;
        }
        Get<NpcControl>()?.SetDirection(Direction.Down);
        onfinsih?.Invoke();
    }

    /// <summary>The party is well again; the leader looks round and climbs down.</summary>
    public IEnumerable<Wait> DianjiAfterCoroutine()
    {
        var save = SaveManager.GetSavePlayer()!;
        foreach (var member in save.actors)
        {
            if (member.hp < 1) save.wenboTimes++;
            member.hp = member.GetHpMax();
        }
        var leader = World.Leader!;
        leader.Init(save.actors[0]);
        foreach (string direction in new[] { "Left", "Up", "Right", "Down" })
        {
            leader.directionRecord = direction;
            leader.UpdateSprite();
            yield return Wait.Seconds(TurnTime);
        }
        yield return Wait.Done(next => StoryHelper.instance.MoveStep(leader.Entity, "Down", next));
        yield return Wait.Done(next => BlackPanel.GetInstance().FadeInFast(next));
        World.OnPlayerCreate();
        yield return Wait.Done(next => BlackPanel.GetInstance().FadeOutFast(next));
        // Damaged tanks stay where the party fell.
        string? parting = save.tanks.Exists(tank => !string.IsNullOrEmpty(tank.locId) && tank.IsNeedRepair()) ? TankLeft : save.wenboTimes <= Newcomer ? Advice(save) : null;
        if (parting != null)
        {
            yield return Wait.Done(next => Say(parting, next));
            TalkPanel.instance.Close();
        }
        StoryHelper.OnEnd();
        leader.moveable = true;
    }

    /// <summary>What would have kept him on his feet.</summary>
    static string Advice(SavePlayer save) => HasMetLegend(save) ? Starred : save.actors[0].IsUnarmed ? Unarmed
        : save.items.Exists(item => DataUtil.itemDataDic.GetValueOrDefault(item.id)?.itemType == ItemType.HumanRecover) ? Unfed : Unrested;

    /// <summary>In that battle: only a legend takes the attention back to nothing, and the next victory brings some again.</summary>
    static bool HasMetLegend(SavePlayer save) => save is { meetLegendEnmeyNum: > 0, legendAttention: 0 };

    /// <summary>Never cuts a sound that plays.</summary>
    public void PlaySE(Clip? clip)
    {
        if (clip == null || !Entity.Shown || Get<AudioPlayer>() is not { IsPlaying: false } player) return;
        player.Clip = clip;
        player.Play();
    }
}
