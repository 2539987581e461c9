/*
 * Plays the scripted scenes for numbered events on the chapter's maps and decides which of those
 * events stand there at all. TryTalk picks a scene by map and event number, and IsThere reads the
 * same kind of progress flags to show or hide people. Scenes speak through Say and Ask, report
 * progress through SolanChapterClient.Act, and go on inside its callback, so what follows depends
 * on the answer. The finish callback is handed down from step to step and ends the talk, which is
 * why a branch that stops early calls it itself.
 */
namespace Vantor;

/// <summary>The scenes of the chapter: the gang on the dock, the boat, the sewer under the town, the car and the bounty. The server knows how far each is.</summary>
public static partial class SolanChapterStory
{
    const int Dock = 163, FarDock = 164, Street = 168, Sewer = 169, Hunters = 172, Pub = 181;
    const string SewerName = "索岚镇下水道";

    static int Flag(string id) => EventHelper.GetEventStat(id);
    /// <summary>
    /// Needs a loaded save. One member on board is enough to count.
    /// </summary>
    static bool IsInTank => SaveManager.GetSavePlayer()!.GetOnTankHumanNum() >= 1;

    /// <summary>False for whoever the story does not want on the map now.</summary>
    public static bool IsThere(int mid, int id) => (mid, id) switch
    {
        (Dock, 1 or 2 or 3) => SolanChapterClient.CanChallenge("varu"),
        (Street, 4) => SolanChapterClient.Flag("kill:crocodile") == 0,
        (Street, 6) => SolanChapterClient.Flag("kill:crocodile") > 0 && !SolanChapterClient.CarClaimComplete,
        (Street, 7) => !SolanChapterClient.CarClaimComplete,
        (Sewer, 7) => SolanChapterClient.CanChallenge("crocodile") && Flag("solan-var-317") > 0,
        _ => true,
    };

    /// <summary>False when the event has no scene.</summary>
    /// <param name="mid">The number of the map.</param>
    public static bool TryTalk(DovrinTownMap map, int mid, int id, Action finish)
    {
        // Facilities are asked first; an event they take never reaches the switch below.
        if (SolanChapterFacilities.Talk(map, mid, id, finish)) return true;
        switch (mid, id)
        {
            case (Dock, 1 or 2 or 3): Henchman(map, id, finish); break;
            // The guarded case must stand before the plain one for the same event: while varu is
            // unbeaten the boat is refused, afterwards the next case offers the crossing.
            case (Dock, 8) when SolanChapterClient.Flag("kill:varu") == 0: Say(map, ["赏金杀手多管闲事。"], null, finish); break;
            case (Dock, 8): Ask(map, "前往对岸？", "是", () => SolanChapterVoyage.Begin(map, Dock, "无歌村对岸码头", "entry", finish), finish); break;
            case (FarDock, 3): Ask(map, "返回无歌村？", "是", () => SolanChapterVoyage.Begin(map, FarDock, "无歌村码头", "boat-arrival", finish), finish); break;
            case (Street, 2): Hatch("west-hatch", finish); break;
            case (Street, 3): Hatch("east-hatch", finish); break;
            case (Street, 4): OfferCar(map, finish); break;
            case (Street, 6): HandOverCar(map, finish); break;
            case (Street, 7): Say(map, ["发现了战车。", "请先向车主领取战车。"], null, finish); break;
            case (Street, 10 or 11): GoTo("索岚镇租车店", "town-arrival", finish); break;
            case (Sewer, 6 or 8): Chest(map, id, finish); break;
            // The battle goes in as the step after the line and finish as null, because
            // BeginBattle calls finish itself; passing it twice would end the talk twice.
            case (Sewer, 7) when SolanChapterClient.CanChallenge("crocodile"): Say(map, ["……"], () => BeginBattle(map, "EG_SOLAN_CROCODILE", finish), null); break;
            // Catches event 7 once the guard above fails, so the talk ends silently and still
            // counts as handled.
            case (Sewer, 7) or (Hunters, 5): finish(); break;
            case (Hunters, 7) or (Pub, 11 or 12): Bounty(map, finish); break;
            case (Pub, 9): Bar(map, finish); break;
            case (Pub, 4): Say(map, ["请走开！", "我在工作别捣乱！"], null, finish); break;
            // Here finish is left uncalled: SolanChapterRuntime.Talk sees false, tries the lines
            // of the event's active page and ends the talk itself.
            default: return false;
        }
        return true;
    }

    /// <summary>A question, to which the other answer is no.</summary>
    static void Ask(DovrinTownMap map, string question, string yes, Action then, Action finish) => Ask(map, [question], (yes, then), ("否", finish));

    /// <summary>
    /// Calls finish right after asking for the move, without waiting for the arrival.
    /// </summary>
    static void GoTo(string place, string anchor, Action finish)
    {
        World.OnTP(place, anchor, needFadeIn: true);
        finish();
    }

    /// <summary>Once all three have heard the party, their chief comes.</summary>
    static void Henchman(DovrinTownMap map, int id, Action finish)
    {
        // Without known progress this talk only fetches it and ends; the lines come at a later
        // talk.
        if (!SolanChapterClient.Ready) { SolanChapterClient.Refresh(map, _ => finish()); return; }
        if (!SolanChapterClient.CanChallenge("varu")) { finish(); return; }
        string[] lines = id switch
        {
            1 => ["要比试一下吗？"],
            2 => [Flag("solan-var-305") < 1 ? "绕着地雷走！" : "踩上地雷也没炸死你？"],
            _ => ["你这个家伙。", "要命的话快给我滚。"],
        };
        Say(map, lines, () => SolanChapterClient.Act(map, "henchman-" + id, done =>
        {
            // The flags are read after the act has been answered, so the one just spoken to can
            // count. The order is free: with 1 and 3 set, talking to 2 brings the chief.
            if (done && SolanChapterClient.CanChallenge("varu") && Enumerable.Range(1, 3).All(each => Flag("solan-henchman-" + each) > 0))
                SolanChapterPresentation.For(map).Varu(() => BeginBattle(map, "EG_SOLAN_VARU", finish));
            else finish();
        }), null);
    }

    // ---- The sewer ----

    static void Hatch(string anchor, Action finish)
    {
        if (!IsInTank) { GoTo(SewerName, anchor, finish); return; }
        World.DoAllActorDownTank();
        // The routine takes over finish, so nothing may call it here.
        World.StartRoutine(EnterSewerAfterDismount(anchor, finish));
    }

    static IEnumerable<Wait> EnterSewerAfterDismount(string anchor, Action finish)
    {
        yield return Wait.RealSeconds(0.2f);
        // Looks again after the pause: whoever is still in a tank stays outside, and the talk just
        // ends.
        if (IsInTank) finish(); else GoTo(SewerName, anchor, finish);
    }

    /// <summary>
    /// Event 6 holds the glasses, 8 the iron boots. The opening is shown before the act is sent,
    /// and the talk ends whatever the answer.
    /// </summary>
    static void Chest(DovrinTownMap map, int id, Action finish)
    {
        if (SolanChapterClient.Flag("chest-" + id) > 0) Say(map, ["检查脚下……", "但什么都没有发现。"], null, finish);
        else Say(map, [id == 6 ? "打开木箱发现了眼镜！" : "发现了铁靴！"],
            () => SolanChapterPresentation.For(map).Chest(id, () => SolanChapterClient.Act(map, "chest-" + id, _ => finish())), null);
    }

    // ---- The car ----

    static void OfferCar(DovrinTownMap map, Action finish) => Ask(map, "你想要这辆装甲车吗？", "是",
        () => Say(map, ["好！给你吧，不过得帮我干掉下水道里的怪物。"], () => SolanChapterClient.Act(map, "car-request", _ => finish()), null),
        () => Say(map, ["要不然就不给你了。"], null, finish));

    static void HandOverCar(DovrinTownMap map, Action finish)
    {
        // Repeats the conditions under which IsThere shows this man, since progress may differ by
        // the time he is spoken to.
        if (SolanChapterClient.Flag("kill:crocodile") == 0) { Say(map, ["得帮我干掉下水道里的怪物。"], null, finish); return; }
        if (SolanChapterClient.CarClaimComplete) { finish(); return; }
        var scenes = SolanChapterPresentation.For(map);
        // The handover is played before the claim is sent, so a refused claim has to put actor 6
        // back.
        Say(map, ["什么？你把那条异形鳄干掉了？", "请收下这辆战车吧！"], () => scenes.Claim(() => SolanChapterClient.Act(map, SolanChapterClient.CarClaim, done =>
        {
            // The party is made anew, so that it knows the car.
            if (done) World.OnTPSameScene(World.player!.Position, null); else scenes.RestoreActor(6);
            finish();
        })), null);
    }

    // ---- The bounty ----

    static void Bounty(DovrinTownMap map, Action finish)
    {
        bool isPaid = SolanChapterClient.Flag("bounty-claim") > 0;
        // Payment is checked first. Killed 1 and claimed 0 leads to the offer; killed 0, or
        // claimed 1, only shows the notice with its matching last line.
        if (isPaid || SolanChapterClient.Flag("kill:mystery") < 1)
            Say(map, ["通缉目标：神秘人", "赏金：20钻石", isPaid ? "赏金已领取。" : "传闻神秘人在有裂缝的树丛中偶尔会出没。"], null, finish);
        else Ask(map, "神秘人已被击败。领取赏金20钻石？", "领取", () => SolanChapterClient.Act(map, "bounty-claim", done =>
        {
            if (done) Say(map, ["赏金20钻石收好了！", "收据上写着付款人：\n神秘人。", "备注：\n「总算有个没跑的。」"], null, finish); else finish();
        }), finish);
    }
}
