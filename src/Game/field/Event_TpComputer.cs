namespace Vantor;

/// <summary>The terminal of the time tunnel: it tells the booth on the same map where to.</summary>
public sealed class Event_TpComputer : Component, I_Event
{
    static GameManager World => GameManager.instance;

    public void ExcuteEvent(Action onFinish)
    {
        if (World.isPause) return;
        TeleportPanel.instance.Open(isTankTp: false, (_, locId, tpId) => Choose(locId, tpId, onFinish), onFinish);
    }

    static void Choose(string locId, string tpId, Action onFinish)
    {
        TeleportPanel.instance.Close(isCancel: false);
        bool isHere = locId == World.activeGameSceneId;
        AsidePanel.instance.Open(isHere ? "已经在此坐标！\n无法进行传送！" : "坐标已确认！\n请进入传送隧道！", () => { }, () =>
        {
            if (Scenes.ByTag(Event_TpComputerSite.Tag).FirstOrDefault()?.Get<Event_TpComputerSite>() is { } booth)
                (booth.locId, booth.tpId) = isHere ? ("", "") : (locId, tpId);
            AsidePanel.instance.Close();
            onFinish();
        }, needtip: true);
    }
}

/// <summary>The booth of the time tunnel. It beams away whoever steps in, once the terminal has told it where to.</summary>
public sealed class Event_TpComputerSite : Component, I_Event
{
    internal const string Tag = "TpComputerSite";
    const float FrameTime = 0.1f;

    /// <summary>The party is on its way; a booth where it arrives shows that.</summary>
    public static bool TELEPORTING;

    /// <summary>The map, and the anchor on it.</summary>
    public string locId = "", tpId = "";
    /// <summary>The arrival runs backwards.</summary>
    public Sprite[] tpInArr = [], tpOutArr = [];

    static GameManager World => GameManager.instance;
    SpriteRenderer Light => Need<SpriteRenderer>();

    protected override void Created()
    {
        Light.On = false;
        if (!TELEPORTING) return;
        StoryHelper.OnStart();
        StartRoutine(TpOutCoroutine(StoryHelper.OnEnd));
    }

    public void ExcuteEvent(Action onFinish)
    {
        if (locId == "" || tpId == "") { onFinish(); return; }
        StoryHelper.OnStart();
        var leader = World.Leader!;
        leader.directionRecord = "Down";
        leader.UpdateSprite();
        World.HandleTeamGather(isDownTwoStep: false, () => { FinishEvent(); onFinish(); });
    }

    public void FinishEvent()
    {
        TELEPORTING = true;
        StartRoutine(TpInCoroutine(() =>
        {
            StoryHelper.OnEnd();
            World.OnTP(locId, tpId, needFadeIn: true);
            // The way was refused: nobody will arrive anywhere.
            if (World.Leader is { moveable: true }) TELEPORTING = Light.On = false;
        }));
    }

    public IEnumerable<Wait> TpInCoroutine(Action? onfinish)
    {
        AudioSEManager.instance.OnTpIn();
        yield return Wait.For(Flicker(tpInArr));
        onfinish?.Invoke();
    }

    public IEnumerable<Wait> TpOutCoroutine(Action? onfinish)
    {
        AudioSEManager.instance.OnTpOut();
        yield return Wait.For(Flicker(tpOutArr.Reverse()));
        Light.On = false;
        onfinish?.Invoke();
    }

    IEnumerable<Wait> Flicker(IEnumerable<Sprite> frames)
    {
        Light.On = true;
        foreach (var frame in frames)
        {
            Light.Sprite = frame;
            yield return Wait.Seconds(FrameTime);
        }
    }
}
