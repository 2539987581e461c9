namespace Vantor;

/// <summary>
/// The server keeps how far the player has come in the Solan chapter. Here it is asked, told what he does, and mirrored into his save, where the
/// maps look it up. A game that is not online only remembers what it has heard.
/// </summary>
public static class SolanChapterClient
{
    public const string Car = "no4", CarClaim = "car-claim";
    public static readonly string[] CarParts = ["ta_0001", "td_0001", "te_0040"];
    const int StateOp = 2601, ActionOp = 2602, RequestMs = 8000;
    const double Pause = 2, LongestStoring = 10;
    const string Applied = "solan-applied-";

    static SolanChapterStateDto? state;
    static bool requesting;
    /// <summary>Actions that the server has answered. A state asked for before one of them is old news.</summary>
    static int acted;
    /// <summary>The car is in the save, and the server lacks that save.</summary>
    static bool carSavePending;
    /// <summary>Real time.</summary>
    static double refreshAt;
    /// <summary>The state belongs to the live game.</summary>
    static Func<bool> isOwn = () => false;

    static GameManager World => GameManager.instance;
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static bool Online => SaveManager.OnlineMode;

    /// <summary>What was held of another account, zone or save is forgotten.</summary>
    static Func<bool> Identity()
    {
        if (!isOwn()) (isOwn, state, requesting, carSavePending, refreshAt) = (NetSession.Same(), null, false, false, 0);
        return isOwn;
    }

    // ---- How far the player has come ----

    public static bool Ready
    {
        get { Identity(); return !Online || state != null; }
    }

    /// <summary>A chest whose things never reached this save is closed, whatever the server says: asked again, it gives the same.</summary>
    public static int Flag(string key)
    {
        Identity();
        if (!Online) return EventHelper.GetEventStat("solan-server-" + key);
        return key.StartsWith("chest-", StringComparison.Ordinal) && !IsApplied(key) ? 0 : state?.flags.GetValueOrDefault(key) ?? 0;
    }

    public static bool CanChallenge(string boss)
    {
        Identity();
        return Online ? state?.canChallenge.GetValueOrDefault(boss) == true : Flag("kill:" + boss) == 0;
    }

    /// <summary>The car is the player's, and nothing can take it back.</summary>
    public static bool CarClaimComplete => Flag(CarClaim) > 0 && (!Online || !carSavePending && IsApplied(CarClaim));

    static bool IsApplied(string action) => EventHelper.GetEventStat(Applied + action) > 0;

    // ---- Asking ----

    /// <summary>In every frame in which the world moves.</summary>
    public static void Poll(DovrinTownMap map)
    {
        Identity();
        if (Online && !requesting && GameTime.Real >= refreshAt && !World.isPause) Refresh(map);
    }

    /// <param name="done">Told whether the state is new. Nobody is told once another game runs.</param>
    public static async void Refresh(DovrinTownMap? map, Action<bool>? done = null)
    {
        if (!Online)
        {
            ShowOn(map);
            done?.Invoke(true);
            return;
        }
        if (NetManager.Instance is not { Connected: true } line) { done?.Invoke(false); return; }
        var isSame = Identity();
        (requesting, refreshAt) = (true, GameTime.Real + Pause);
        int before = acted;
        var answer = await line.RequestAsync(StateOp, new { }, RequestMs);
        if (!isSame()) return;
        requesting = false;
        if (before == acted && Read(answer) is { } told) Take(told, map);
        done?.Invoke(answer.code == 0);
    }

    /// <summary>An empty body is no answer.</summary>
    static SolanChapterStateDto? Read(NetMsg answer) => answer.code == 0 ? answer.Body<SolanChapterStateDto>() : null;

    static void Take(SolanChapterStateDto told, DovrinTownMap? map)
    {
        state = told;
        ApplyFlags();
        ShowOn(map);
    }

    static void ShowOn(DovrinTownMap? map)
    {
        if (!map.Exists()) return;
        if (map.Get<SolanChapterRuntime>() is { } runtime) runtime.RefreshStory(); else WugeVillageStory.RefreshLocal(map);
    }

    // ---- Acting ----

    /// <summary>The world stands still until the server has answered.</summary>
    /// <param name="done">Told whether it has happened; if not, the player has read why.</param>
    public static async void Act(DovrinTownMap? map, string action, Action<bool>? done = null)
    {
        if (!Online || NetManager.Instance is not { Connected: true } line) { TellNoAnswer(done); return; }
        var (isSame, world) = (Identity(), World);
        NetMsg answer;
        using (world.Hold()) answer = await line.RequestAsync(ActionOp, new SolanChapterActionDto { action = action }, RequestMs);
        if (!isSame()) return;
        if (answer.code != 0) { Failure(answer.msg, done); return; }
        if (Read(answer) is not { } told) { Failure("没有收到确认，请重试。", done); return; }
        if (!IsApplied(action))
        {
            if (action == CarClaim && !(told.tankId == Car && CompleteCarReceipt(told.rewards))) { Failure("战车领取凭据不完整，请重试。", done); return; }
            if (!ValidateRewards(told.rewards)) { Failure("奖励校验失败，请重试。", done); return; }
            Apply(told);
            Save.UpdateEventStat(Applied + action, 1);
        }
        acted++;
        Take(told, null);
        StoryRuntime.SaveProgress();
        if (action == CarClaim) world.StartRoutine(WaitForStorage(map, isSame, done));
        else
        {
            ShowOn(map);
            done?.Invoke(true);
        }
    }

    public static void TellNoAnswer(Action<bool>? done) => Failure(Online ? "连接中断，请重试。" : "这一段要登录以后才能继续。", done);

    static void Failure(string message, Action<bool>? done) => World.Tell(message, () => done?.Invoke(false));

    /// <summary>A car must not vanish with a program that is killed now.</summary>
    static IEnumerable<Wait> WaitForStorage(DovrinTownMap? map, Func<bool> isSame, Action<bool>? done)
    {
        carSavePending = true;
        double end = GameTime.Real + LongestStoring;
        using (World.Hold()) yield return Wait.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges || !isSame() || GameTime.Real >= end);
        if (!isSame()) yield break;
        if (CloudSaveManager.LocalHasUnsyncedChanges || CloudSaveManager.LastUploadError != null)
        {
            Log.Warning("[索岚领车] 云档确认失败：" + CloudSaveManager.LastUploadError);
            Failure("战车进度尚未保存，请和车主再对话重试。", done);
            yield break;
        }
        carSavePending = false;
        ShowOn(map);
        done?.Invoke(true);
    }

    // ---- Rewards ----

    /// <summary>Exactly the three parts, each a piece of its own.</summary>
    public static bool CompleteCarReceipt(List<SolanChapterReward> rewards) =>
        rewards.Count == CarParts.Length && CarParts.ToHashSet().SetEquals(rewards.Select(reward => reward.itemId)) && rewards.DistinctBy(reward => reward.instanceId).Count() == CarParts.Length;

    public static bool ValidateRewards(List<SolanChapterReward> rewards) => rewards.TrueForAll(reward =>
        reward.num == 1 && DataUtil.TryGetItemData(reward.itemId, out var data) && (!ItemInstance.NeedsInstanceId(data.itemType)
            || reward is { star: 1, instanceId: not "", dropToken: not "" } && DataUtil.affixPool.GetValueOrDefault(data.itemType)?.Contains(reward.affixId) == true));

    static void Apply(SolanChapterStateDto told)
    {
        var things = told.rewards.FindAll(reward => !HasInstance(reward.instanceId)).ConvertAll(Instance);
        if (told.tankId == Car) GrantCar(things); else things.ForEach(ItemGrant.GrantToBagOrWarehouse);
        if (told.goldReward > 0) Save.gold = (int)Math.Min(told.goldBalance ?? (long)Save.gold + told.goldReward, int.MaxValue);
    }

    static ItemInstance Instance(SolanChapterReward reward) => new(reward.itemId, reward.num, false, 0, 0)
    {
        affixId = reward.affixId, affixStar = reward.star, instanceId = reward.instanceId, dropToken = reward.dropToken,
    };

    static bool HasInstance(string id) =>
        id != "" && EquipmentDevourRules.Stores(Save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(Save)).Any(item => item.instanceId == id);

    /// <summary>Parts go into the car while there is room for them.</summary>
    static void GrantCar(List<ItemInstance> parts)
    {
        var car = StoryRuntime.FindTankByDipan(Car);
        bool isNew = car == null;
        if (car == null)
        {
            Save.tanks.Add(car = new TankStat(Car, idRandom: false));
            foreach (var slots in (ItemInstance?[][])[car.holes, car.computer, car.engine]) Array.Clear(slots);
        }
        foreach (var part in parts)
        {
            var slots = part.itemType switch { ItemType.TankMain => car.holes, ItemType.TankComputer => car.computer, ItemType.TankEngine => car.engine, _ => null };
            if (slots != null && !DataUtil.IsNotNull(slots[0])) slots[0] = part; else ItemGrant.GrantToBagOrWarehouse(part);
        }
        if (!isNew) return;
        car.sp = car.GetSpMax();
        (car.locId, car.locX, car.locY, car.directionRecord) = (SolanChapterAccess.Town, 52.5f, -28.5f, "Down");
        if (World.activeGameSceneId == SolanChapterAccess.Town) World.OnDownFromTank(new(car.locX, car.locY, 0), car.id, car.dipanId, car.directionRecord);
    }

    // ---- The mirror ----

    /// <summary>Switches and variables of the chapter's maps, by what the server says.</summary>
    static void ApplyFlags()
    {
        int pump = Math.Min(Flag("pump"), 1), varu = Flag("kill:varu"), crocodile = Flag("kill:crocodile");
        for (int i = 1; i <= 3; i++) Set("solan-henchman-" + i, Flag("henchman-" + i));
        Set("solan-mystery-hidden", CanChallenge("mystery") ? 0 : 1);
        Set("solan-var-317", pump);
        Set("solan-sw-36", pump);
        Set("solan-var-316", crocodile > 0 ? 3 : pump * 2);
        Set("solan-sw-34", varu);
        if (varu > 0) Set("wuge-dock-won", 1);
        Set("solan-crocodile-won", crocodile);
        Set("solan-car-request", Flag("car-request"));
        Set("solan-sw-37", Flag(CarClaim));
        foreach (int chest in (int[])[6, 8])
        {
            Set("solan-chest-" + chest, Flag("chest-" + chest));
            Set($"solan-self-169-{chest}-A", Flag("chest-" + chest));
        }

        static void Set(string flag, int value) => Save.UpdateEventStat(flag, value);
    }
}
