namespace Vantor;

/// <summary>How the people of the chapter and those of 无歌村 talk: in the narration box, with answers beside it. And how its battles begin.</summary>
public static partial class SolanChapterStory
{
    static bool busy;
    static DovrinTownMap? talkingMap;

    static GameManager World => GameManager.instance;

    /// <summary>Readies a battle of the chapter; false refuses it. Others pass as they are.</summary>
    public static bool ConfigureBattle(Entity group)
    {
        if (!SolanChapterContent.IsGroup(group.Name)) return true;
        if (SolanChapterContent.DefinitionOf(group.Name) is not { bossKey: var boss }) return false;
        if (boss == "") return true;
        if (!TeamBattleClient.RemoteSyncMode && !SolanChapterClient.CanChallenge(boss)) return false;
        BattleParam.banEscape = boss is "varu" or "crocodile";
        // The server knows by then who has fallen.
        BattleParam.onWinBattleActionAfterChangeScene += () => SolanChapterClient.Refresh(World.GetSceneActive()?.Get<DovrinTownMap>());
        return true;
    }

    /// <summary>Nobody fights a boss who has fallen already, as the server knows it. The world stands still until it has answered.</summary>
    public static void BeginBattle(DovrinTownMap map, string group, Action finish)
    {
        var hold = World.Hold(map);
        SolanChapterClient.Refresh(map, isKnown =>
        {
            hold.Dispose();
            if (!isKnown) { SolanChapterClient.TellNoAnswer(_ => finish()); return; }
            if (!World.BattleSceneBusy()) World.OnBattleForEnemyGroup(SolanChapterContent.Group(group));
            finish();
        });
    }

    public static void WugeGuide(DovrinTownMap map, Action onFinish) => WugeVillageStory.Talk(map, "wuge-156-2", onFinish);

    /// <summary>One line after the other. While somebody speaks, nobody else does.</summary>
    /// <param name="next">When all was read, before <paramref name="finish"/>.</param>
    public static void Say(DovrinTownMap map, IEnumerable<string> lines, Action? next, Action? finish)
    {
        if (busy) { finish?.Invoke(); return; }
        (busy, talkingMap) = (true, map);
        var left = new Queue<string>(lines.Where(line => !string.IsNullOrWhiteSpace(line)));
        GoOn();

        void GoOn()
        {
            if (left.TryDequeue(out var line)) { World.Tell(line, GoOn); return; }
            (busy, talkingMap) = (false, null);
            next?.Invoke();
            finish?.Invoke();
        }
    }

    /// <summary>The map goes, and with it whoever speaks there.</summary>
    public static void Cancel(DovrinTownMap map)
    {
        if (talkingMap != map) return;
        (busy, talkingMap) = (false, null);
        if (World.BattleSceneBusy()) return;
        AsidePanel.instance.Close();
        ChoicePanel.instance.Close();
    }

    /// <summary>The last line is the question, which stays beside its answers.</summary>
    public static void Ask(DovrinTownMap map, string[] lines, params IEnumerable<(string Text, Action Action)> answers) => Say(map, lines, () =>
    {
        AsidePanel.instance.OpenImmediate(lines[^1]);
        Choose(answers);
    }, null);

    public static void Choose(params IEnumerable<(string Text, Action Action)> answers)
    {
        ChoicePanel.instance.Open([.. answers.Select(answer => new ChoiceItem(answer.Text, () =>
        {
            ChoicePanel.instance.Close();
            AsidePanel.instance.Close();
            answer.Action();
        }))], 0);
    }

    /// <summary>A drink helps nobody but the barkeeper.</summary>
    public static void Bar(DovrinTownMap map, Action finish, List<(string Name, int Price)>? drinks = null) =>
        Ask(map, ["喝点什么？"], [
            .. (drinks ?? [("葡萄酒", 5), ("老白干", 5), ("香槟", 7)]).Select(drink => ($"{drink.Name} {drink.Price}G", (Action)(() => Pour(map, drink.Name, drink.Price, finish)))),
            ("离开", finish)]);

    static void Pour(DovrinTownMap map, string drink, int price, Action finish)
    {
        var save = SaveManager.GetSavePlayer()!;
        Ask(map, ["谁喝了？"], [.. save.actors.Select(member => (ActorNameLookup.Of(member.id), (Action)(() => Drink(member)))), ("取消", finish)]);

        void Drink(ActorStat member)
        {
            if (member.hp < 1) { Say(map, ["不要给死的家伙喝酒！"], null, finish); return; }
            if (save.gold < price) { Say(map, ["钱不够啊，再来吧！"], null, finish); return; }
            save.gold -= price;
            StoryRuntime.SaveProgress();
            string name = ActorNameLookup.Of(member.id);
            Say(map, ["满以为能喝牛奶什么的。", $"{name}喝了{drink}！", $"{name}心情好些了。"], null, finish);
        }
    }
}
