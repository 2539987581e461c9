/*
 * Chooses what a person in the town or tavern says from the story flags in the save, and runs the
 * fight with the owner. Talk picks a branch by map, and the branches start a Dialogue or a Hint or
 * just call onFinish. What a dialogue leads to is passed as its last callback, which runs only
 * when it was heard to the end on the current map. There flags are set and saved, so the next talk
 * takes another branch.
 */
namespace Vantor;

/// <summary>Who says what, and the fight with the owner of the tavern.</summary>
public static partial class DovrinTownMission
{
    /// <param name="id">Of the person.</param>
    public static void Talk(string id, DovrinTownMap map, Action onFinish)
    {
        // The caller waits for onFinish, so a refused talk must call it as well.
        if (busy || !Current(map) || map.DanceRunning) { onFinish(); return; }
        RegisterContent();
        switch (map.Layout!.mapId)
        {
            case Town when id == "zima" && Prerequisite: TalkToZima(map, onFinish); break;
            case Town when id is "haili-waiting" or "haili_waiting" && Has(HailiLeft): Dialogue("Talk_Dovrin_Haili_Reunion", map, onFinish); break;
            case Tavern when !Prerequisite || !Has(Accepted): Hint("先去镇口问问兹玛。", onFinish); break;
            case Tavern when Has(Danced): TalkInTavern(id, map, onFinish); break;
            default: onFinish(); break;
        }
    }

    /// <summary>
    /// Flags stay set once reached, so Reported has to be asked before HailiLeft; otherwise the
    /// report would be repeated for ever.
    /// </summary>
    static void TalkToZima(DovrinTownMap map, Action onFinish)
    {
        if (!Has(Accepted)) Dialogue("Talk_Dovrin_Zima_Accept", map, onFinish, () =>
        {
            TaskHelper.AddTask(TaskId);
            Reach(Accepted);
        });
        else if (Has(Reported)) Dialogue("Talk_Dovrin_Zima_After", map, onFinish);
        else if (Has(HailiLeft)) Dialogue("Talk_Dovrin_Zima_Report", map, onFinish, () => Reach(Reported));
        else Dialogue("Talk_Dovrin_Zima_Wait", map, onFinish);
    }

    /// <summary>
    /// The walk of haili starts after her dialogue has ended and released busy. HailiLeft is marked
    /// only if the walk was completed; otherwise she can be spoken to again.
    /// </summary>
    static void TalkInTavern(string id, DovrinTownMap map, Action onFinish)
    {
        if (id is "dancer" or "dancer-left" or "dancer-right") Dialogue("Talk_Dovrin_Dancer_First", map, onFinish, () =>
        {
            // The dancers can be heard again, but the task moves on only once.
            if (Has(Informed)) return;
            TaskHelper.OnTask(TaskId, "ask", "battle");
            Reach(Informed);
        });
        else if (id == "owner" && !Has(Clear)) TalkToOwner(map, onFinish);
        else if (id == "haili" && Has(Clear) && !Has(HailiLeft))
            Dialogue("Talk_Dovrin_Haili", map, onFinish, () => Play(map, map.MoveActorTo("haili", 10, 14), () => Mark(HailiLeft), () => map.LastActorMoveCompleted));
        else onFinish();
    }

    static void TalkToOwner(DovrinTownMap map, Action onFinish)
    {
        // Asked first: a fight that is already won leads straight to the surrender, not to a
        // second challenge.
        if (Has(Won)) Surrender(map, onFinish);
        else if (!Has(Informed)) Hint("先问问舞女。", onFinish);
        else if (BattleDenial() is { } why) Hint(why, onFinish);
        else Dialogue("Talk_Dovrin_Owner_Challenge", map, onFinish, () => BeginBattle(map));
    }

    static void Reach(string flag)
    {
        Mark(flag);
        StoryRuntime.SaveProgress();
    }

    /// <summary>Why the owner cannot be fought now.</summary>
    static string? BattleDenial()
    {
        if (World.BattleSceneBusy()) return "现在无法开战。";
        if (TeamBattleClient.InCompany) return "这是单人挑战，先退出组队。";
        // Only the first in the team order counts: an empty team or a leader below 1 hp is refused
        // first, then a leader with a tank.
        return Save!.GetTeamOrderList() switch
        {
            [] or [{ hp: < 1 }, ..] => "先恢复体力。",
            [{ tankId.Length: > 0 }, ..] => "酒馆里只能步行，先下车。",
            _ => null,
        };
    }

    static void BeginBattle(DovrinTownMap map)
    {
        var owner = RuntimeEnemyGroup.Build(new BattleSpec { isBoss = true }.Add(BossId, 0, 0, 0));
        if (World.Fight(owner, banEscape: true, OnWin, () => Refresh(map))) return;
        // The enemy group was built before the fight was accepted, so a refusal has to remove it.
        RuntimeEnemyGroup.DestroyLastBuilt();
        Hint("现在无法开战。", () => { });

        void OnWin()
        {
            if (Has(Won)) return;
            TaskHelper.OnTask(TaskId, "battle", "finish");
            // The win is saved before the owner has surrendered. If the party leaves in between,
            // OnMapReady finds Won without Clear and starts the surrender.
            Reach(Won);
        }
    }

    /// <summary>After the lost fight, or as soon as the party is back.</summary>
    static void Surrender(DovrinTownMap map, Action onFinish) => Dialogue("Talk_Dovrin_Owner_Win", map, onFinish, () =>
    {
        // Clear must be set before Refresh, which reads it to hide the owner and show haili.
        Mark(Clear);
        TaskHelper.OnTask(TaskId, "finish", "ge");
        StoryRuntime.SaveProgress();
        Refresh(map);
    });
}
