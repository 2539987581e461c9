/*
 * Plays a story's list of actions in order. Run decides for each one whether it may be played, and
 * RunOne sends it by its type to quests, items, gold, battle, map or save. Has stops an action
 * that lacks the field it needs, and ResolvePos must find a place before anything is put on the
 * map. Items are asked for through ItemUtil, which hands them to Store or reports a refusal.
 */
namespace Vantor;

/// <summary>What lines and answers of stories do to the save and the map.</summary>
public static partial class HotStoryRegistry
{
    /// <summary>One after the other; what fails is passed over.</summary>
    /// <param name="mayPay">See <see cref="MayPay"/>.</param>
    public static void Run(List<StoryActionDto?>? actions, bool mayPay = true)
    {
        // A null list counts as an empty one. The try stands inside the loop, so an action that
        // throws costs only itself. With mayPay false the paying types are withheld but the others
        // still run: gold -20 is taken, gold 20 is not given.
        foreach (var action in actions ?? [])
            try { if (mayPay || !Pays(action)) RunOne(action); else Warn(action!, "条件无法判定，不发放奖励"); }
            catch (Exception error) { Log.Warning($"[Story] 动作执行失败（已跳过）type={action?.type ?? "null"} {error.Message}"); }
    }

    /// <summary>Chests and finished quests pay too.</summary>
    static bool Pays(StoryActionDto? action) =>
        action?.type?.Trim() is "item" or "legendItem" or "tank" or "spawn" or "task" or "guanghuan" || action?.type?.Trim() == "gold" && action.num > 0;

    static void RunOne(StoryActionDto? action)
    {
        // Entries of the list may be null; these and actions without a type are dropped without a
        // warning.
        if (action == null || string.IsNullOrEmpty(action.type)) return;
        switch (action.type.Trim())
        {
            // Without a value the flag gets 1, the number that a condition compares with by
            // default.
            case "flag": if (Has(action, action.id, "缺 id")) EventHelper.UpdateEventStat(action.id, action.value ?? 1); break;
            case "task": if (Has(action, action.taskId, "缺 taskId")) MoveQuest(action); break;
            case "item": if (Has(action, action.id, "缺 id")) GiveItem(action); break;
            case "legendItem": if (Has(action, action.id, "缺 id")) GiveLegend(action); break;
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
                // x and y are declared in the spawn case; the switch is one scope, so this case
                // fills them anew.
                if (Has(action, action.id, "缺 id（底盘 id）") && ResolvePos(action, out x, out y)) StoryRuntime.SpawnTankOnMap(action.id, x, y, action.dir, action.named);
                break;
            case "tankRemove": if (Has(action, action.id, "缺 id（底盘/实例 id）")) StoryRuntime.RemoveTankOnMap(action.id); break;
            case "save": StoryRuntime.SaveNow(); break;
            // Does nothing, but keeps the type from being reported as unknown.
            case "wait": break;
            case "code":
                Warn(action, string.IsNullOrEmpty(action.@class) || string.IsNullOrEmpty(action.method)
                    ? "缺 class/method" : $"热更域未就绪，无法执行 code 动作：{action.@class}.{action.method}");
                break;
            case "guanghuan": GuanghuanTowerMission.RunAction(action.id); break;
            default: Warn(action, "未知动作类型"); break;
        }
    }

    static bool Has(StoryActionDto action, string? needed, string complaint)
    {
        if (!string.IsNullOrEmpty(needed)) return true;
        Warn(action, complaint);
        return false;
    }

    static void Warn(StoryActionDto action, string why) => Log.Warning($"[Story] 动作被跳过（{why}）type={action.type}");

    static void MoveQuest(StoryActionDto action)
    {
        if (action.addTask) TaskHelper.AddTask(action.taskId);
        if (!string.IsNullOrEmpty(action.child)) TaskHelper.OnTask(action.taskId, action.child, action.nextChild);
    }

    /// <summary>
    /// A missing, zero or negative num still asks for one: -3 becomes 1.
    /// </summary>
    static void GiveItem(StoryActionDto action) =>
        ItemUtil.GrantEquipment("story", new(action.id, Math.Max(1, action.num ?? 1), false, 0, 0), Store, () => Warn(action, "网络异常，未能发放物品（请重试）"));

    static void GiveLegend(StoryActionDto action)
    {
        const string source = "storylegend";
        void Refused() => Warn(action, "网络异常，未能发放传奇装备（请重试）");
        // Star 2 takes the design path with that star. A missing or zero star takes the affix
        // path, where level 99 and legend 3 fill in for fields left out.
        if (action.star is > 0 and { } star) ItemUtil.GrantDesignEquipment(source, action.id, action.affixId, star, Store, Refused);
        else ItemUtil.GrantAffixEquipment(source, action.id, action.affixId, action.enemyLevel ?? 99, action.enemyLegend ?? 3, Store, Refused);
    }

    /// <summary>The bag shows no parts of tanks, so these go to the warehouse.</summary>
    static void Store(List<ItemInstance> granted) => granted.ForEach(ItemGrant.GrantToBagOrWarehouse);

    static void AddGold(int change, string id)
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        // Income goes through GoldIncome, and the return keeps it out of the subtraction below.
        if (change > 0)
        {
            GoldIncome.Earn("story", change, "剧情 " + id);
            return;
        }
        // Here change is zero or negative. The cast to long keeps the negation right even for the
        // lowest int. With 30 gold and change -50 the log names 50 and 30, and the save ends at 0.
        if (save.gold + change < 0)
            Log.Warning($"[Story] 扣金币不足（会被压到 0 = 白给）：需要 {-(long)change}，现有 {save.gold} —— 请在选项 cond 里写 minGold");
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
        string anchor = action.at?.Trim() ?? "";
        // Without an anchor one coordinate is enough: x 5 alone gives (5, 0). With neither, the
        // leader's own place is taken.
        if (anchor == "" && (action.x ?? action.y) != null) return true;

        float fromX, fromY;
        if (anchor is "" or "@player" or "@me" or "@self")
        {
            // On false x and y hold only the offsets, so callers must not use them.
            if (GameManager.GetInstance()?.player is not { } leader || !leader.Exists()) { Log.Warning("[Story] 取玩家坐标失败，动作跳过"); return false; }
            (fromX, fromY) = (leader.Position.X, leader.Position.Y);
        }
        else if (!StoryRuntime.TryGetObjPos(anchor, out fromX, out fromY)) { Log.Warning("[Story] 找不到锚点对象，动作跳过：" + anchor); return false; }
        (x, y) = (x + fromX, y + fromY);
        return true;
    }
}
