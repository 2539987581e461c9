/*
 * Plays a story's list of actions in two passes. FetchFrom first walks the list and asks for each
 * piece of equipment, one request at a time, keeping the answers in issued. Only when it reaches
 * the end does Play store those pieces and send the other actions through RunOne, in the order of
 * the list. The callbacks carry the work on, so Run may return before anything was played; whoever
 * depends on the outcome must wait for done.
 */
namespace Vantor;

/// <summary>What lines and answers of stories do to the save and the map.</summary>
public static partial class HotStoryRegistry
{
    /// <summary>
    /// One after the other; what fails is passed over. Equipment comes from the server before anything else happens: when it is refused, the whole list
    /// can be played again.
    /// </summary>
    /// <param name="mayPay">See <see cref="MayPay"/>.</param>
    /// <param name="done">Hears, perhaps later, whether the list was played.</param>
    public static void Run(List<StoryActionDto?>? actions, bool mayPay = true, Action<bool>? done = null)
    {
        List<StoryActionDto?> all = actions ?? [];
        // One slot for each action, under the same index. Null means that nothing was fetched and
        // Play has to deal with the action itself; an empty list means that it is settled with
        // nothing to store.
        var issued = new List<ItemInstance>?[all.Count];
        FetchFrom(0);

        // Take gold, item, flag, item, where both items are equipment: it asks for index 1, Next
        // goes on at 2, it asks for index 3, and at 4 the end is reached. With mayPay false
        // nothing is asked for.
        void FetchFrom(int index)
        {
            while (index < all.Count && !(mayPay && IsEquipment(all[index]))) index++;
            // An empty list comes here at once, so done hears true before Run returns.
            if (index == all.Count) { Play(); return; }
            Give(all[index]!, Next, () =>
            {
                Warn(all[index]!, "网络异常，未能发放装备（请重试）");
                // The empty list fills the slot, so Play does not ask for the same piece again
                // through RunOne, and the rest of the list still runs.
                if (!SaveManager.OnlineMode || !EquipmentGrantClient.Supported) { Next([]); return; }      // nobody will ever issue it
                HotfixBridge.Tip("网络异常，未能取得物品，请稍后再试");
                done?.Invoke(false);
            });

            void Next(List<ItemInstance> pieces)
            {
                // Each call of FetchFrom has its own index, so a late answer still lands on the
                // action that asked.
                issued[index] = pieces;
                FetchFrom(index + 1);
            }
        }

        void Play()
        {
            // Fetched pieces are stored when their action's turn comes, which keeps the order of
            // the list. An action that throws does not stop those after it.
            for (int i = 0; i < all.Count; i++)
                try
                {
                    if (issued[i] is { } pieces) Store(pieces);
                    else if (mayPay || !Pays(all[i])) RunOne(all[i]);
                    else Warn(all[i]!, "条件无法判定，不发放奖励");
                }
                catch (Exception error) { Log.Warning($"[Story] 动作执行失败（已跳过）type={all[i]?.type ?? "null"} {error.Message}"); }
            // True means that the list was gone through, not that each action worked: withheld and
            // failed ones are only logged.
            done?.Invoke(true);
        }
    }

    /// <summary>
    /// Other items are not fetched beforehand; they wait for their turn in RunOne.
    /// </summary>
    static bool IsEquipment(StoryActionDto? action) => action?.type?.Trim() is "item" or "legendItem" && ItemUtil.IsEquipId(action.id);

    /// <summary>Chests and finished quests pay too.</summary>
    static bool Pays(StoryActionDto? action) =>
        action?.type?.Trim() is "item" or "legendItem" or "tank" or "spawn" or "task" or "guanghuan" || action?.type?.Trim() == "gold" && action.num > 0;

    static void RunOne(StoryActionDto? action)
    {
        if (action == null || string.IsNullOrEmpty(action.type)) return;
        switch (action.type.Trim())
        {
            case "flag": if (Has(action, action.id, "缺 id")) EventHelper.UpdateEventStat(action.id, action.value ?? 1); break;
            case "task": if (Has(action, action.taskId, "缺 taskId")) MoveQuest(action); break;
            case "item" or "legendItem": if (Has(action, action.id, "缺 id")) Give(action, Store, null); break;
            case "gold": AddGold(action.num ?? 0, action.id); break;
            case "battle": if (Has(action, action.enemyGroup, "缺 enemyGroup")) Fight(action); break;
            case "teleport": if (Has(action, action.locId, "缺 locId")) GameManager.instance.OnTP(action.locId, action.tpId ?? "", false); break;
            case "show": if (Has(action, action.name, "缺 name")) StoryRuntime.SetObjActiveByName(action.name, true); break;
            case "hide": if (Has(action, action.name, "缺 name")) StoryRuntime.SetObjActiveByName(action.name, false); break;
            case "spawn":
                if (Has(action, action.id, "缺 id（prefab 名）") && ResolvePos(action, out float x, out float y))
                    StoryRuntime.SpawnMapObj(action.folder, action.id, x, y, action.name, action.talkId, action.active ?? true);
                break;
            case "tank":
                // Has comes first, so without an id no place is looked up.
                if (Has(action, action.id, "缺 id（底盘 id）") && ResolvePos(action, out x, out y)) StoryRuntime.SpawnTankOnMap(action.id, x, y, action.dir, action.named);
                break;
            case "tankRemove": if (Has(action, action.id, "缺 id（底盘/实例 id）")) StoryRuntime.RemoveTankOnMap(action.id); break;
            case "save": StoryRuntime.SaveNow(); break;
            case "wait": break;
            case "code":
                Warn(action, string.IsNullOrEmpty(action.@class) || string.IsNullOrEmpty(action.method)
                    ? "缺 class/method" : $"热更域未就绪，无法执行 code 动作：{action.@class}.{action.method}");
                break;
            case "guanghuan": GuanghuanTowerMission.RunAction(action.id); break;
            default: Warn(action, "未知动作类型"); break;
        }
    }

    /// <summary>
    /// Empty counts as missing, since the text fields of an action start out empty.
    /// </summary>
    static bool Has(StoryActionDto action, string? needed, string complaint)
    {
        if (!string.IsNullOrEmpty(needed)) return true;
        Warn(action, complaint);
        return false;
    }

    static void Warn(StoryActionDto action, string why) => Log.Warning($"[Story] 动作被跳过（{why}）type={action.type}");

    static void MoveQuest(StoryActionDto action)
    {
        // Either step may stand alone; with both, the quest is added before its child is reported.
        if (action.addTask) TaskHelper.AddTask(action.taskId);
        if (!string.IsNullOrEmpty(action.child)) TaskHelper.OnTask(action.taskId, action.child, action.nextChild);
    }

    /// <summary>
    /// Serves both passes: FetchFrom passes Next, which keeps the pieces for later, and RunOne
    /// passes Store. Both have made sure that the type is not null.
    /// </summary>
    static void Give(StoryActionDto action, Action<List<ItemInstance>> onGranted, Action? onFail)
    {
        const string legend = "storylegend";
        // The type is trimmed again because the field keeps its spaces; "item " would otherwise be
        // granted as a legend.
        if (action.type!.Trim() == "item") ItemUtil.GrantEquipment("story", new(action.id, Math.Max(1, action.num ?? 1), false, 0, 0), onGranted, onFail);
        else if (action.star is > 0 and { } star) ItemUtil.GrantDesignEquipment(legend, action.id, action.affixId, star, onGranted, onFail);
        else ItemUtil.GrantAffixEquipment(legend, action.id, action.affixId, action.enemyLevel ?? 99, action.enemyLegend ?? 3, onGranted, onFail);
    }

    /// <summary>The bag shows no parts of tanks, so these go to the warehouse.</summary>
    static void Store(List<ItemInstance> granted) => granted.ForEach(ItemGrant.GrantToBagOrWarehouse);

    static void AddGold(int change, string id)
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        if (change > 0)
        {
            GoldIncome.Earn("story", change, "剧情 " + id);
            return;
        }
        if (save.gold + change < 0)
            Log.Warning($"[Story] 扣金币不足（会被压到 0 = 白给）：需要 {-(long)change}，现有 {save.gold} —— 请在选项 cond 里写 minGold");
        // A cost larger than the purse empties it and the action still counts as done: 30 gold
        // with change -50 leaves 0.
        save.gold = Math.Max(0, save.gold + change);
    }

    static void Fight(StoryActionDto action)
    {
        if (PrefabUtil.GetEnemyGroupObj(action.enemyGroup) is { } group) GameManager.instance.OnBattleForEnemyGroup(group);
        else Warn(action, "敌群不存在：" + action.enemyGroup);
    }

    /// <summary>A place on the map, or one beside somebody or something.</summary>
    static bool ResolvePos(StoryActionDto action, out float x, out float y)
    {
        (x, y) = (action.x ?? 0, action.y ?? 0);
        // With an anchor x and y are offsets: for a leader at (10, -4), x 1 and no y give (11,
        // -4).
        string anchor = action.at?.Trim() ?? "";
        if (anchor == "" && (action.x ?? action.y) != null) return true;

        float fromX, fromY;
        if (anchor is "" or "@player" or "@me" or "@self")
        {
            if (GameManager.GetInstance()?.player is not { } leader || !leader.Exists()) { Log.Warning("[Story] 取玩家坐标失败，动作跳过"); return false; }
            (fromX, fromY) = (leader.Position.X, leader.Position.Y);
        }
        else if (!StoryRuntime.TryGetObjPos(anchor, out fromX, out fromY)) { Log.Warning("[Story] 找不到锚点对象，动作跳过：" + anchor); return false; }
        (x, y) = (x + fromX, y + fromY);
        return true;
    }
}
