/*
 * Plays the quarrel with the gang, from talk to fight to reward, and lets its people vanish. The
 * flags Won and Rewarded carry the state between talks: Henchman reads them to choose what is
 * said, Fight sets the first, Pay the second. Blink is the shared way out for the leader and his
 * companions.
 */
namespace Vantor;

/// <summary>The gang in the shop for tanks.</summary>
public sealed partial class WugeVillageStory
{
    const float SecondsPerBlink = 0.025f;

    void Henchman(Action finish)
    {
        // Rewarded is asked first, because Won stays set after the payment.
        if (Flag(Rewarded) > 0) finish();
        else if (Flag(Won) > 0) Say(["参丸……", "（他放下一颗参丸。）"], () => Pay(finish));
        else if (IsOnTank) Say(["和人打招呼时应当从车上下来才是礼貌。"], finish);
        else SolanChapterStory.Ask(map, ["头儿把这个镇子交给我们了！", "不可捉摸的勇士弄得我们团团转。", "真麻烦！", "还不快从镇子里滚出去？"],
            ("是", () => Say(["快滚吧。胆小鬼！"], finish)),
            ("否", () => SolanChapterStory.Ask(map, ["什么？混蛋。", "还想跟我们打吗？"],
                ("是", () => Say(["别小瞧我。该死的！", "肮脏的赏金杀手！"], () => Fight(finish))),
                ("否", () => Say(["你这个耍嘴皮子的家伙。", "赶紧滚吧！"], finish)))));
    }

    void Fight(Action finish)
    {
        World.Fight(SolanChapterContent.Group("EG_SOLAN_WUGE_HENCHMEN"), banEscape: false, () =>
        {
            wonHere = true;
            EventHelper.UpdateEventStat(Won, 1);
            EventHelper.UpdateEventStat("solan-sw-33", 1);
            Save();
        });
        // Called when World.Fight returns, outside the callback that records the win.
        finish();
    }

    void Pay(Action finish)
    {
        // Keeps a second call from paying twice. Item and flag are saved before the blinking
        // starts.
        if (Flag(Rewarded) == 0)
        {
            ItemUtil.AddItemInstanceToPlayer(new(Reward, 1, false, 0, 0));
            EventHelper.UpdateEventStat(Rewarded, 1);
            Save();
        }
        StartRoutine(Play(Blink(Leader)), finish);
    }

    IEnumerable<Wait> RemoveCompanions()
    {
        foreach (string companion in Companions) yield return Wait.For(Play(Blink(companion)));
        wonHere = false;
        RefreshActors();
    }

    /// <summary>He is gone before one can look twice.</summary>
    IEnumerable<Wait> Blink(string id)
    {
        if (map.GetActor(id) is not { Shown: true } actor) yield break;
        var looks = actor.GetAll<SpriteRenderer>().FirstOrDefault();
        for (int i = 0; i < 10; i++)
        {
            // Seen on even steps, unseen on odd ones: ten steps, a quarter of a second, ending
            // unseen.
            if (looks != null) looks.Tint = Color.White with { A = i % 2 == 0 ? 1 : 0 };
            yield return Wait.RealSeconds(SecondsPerBlink);
        }
        actor.Hide();
        // The last step left him transparent; without this he would stay so when shown again.
        if (looks != null) looks.Tint = Color.White;
    }
}
