namespace VantorNet;

/// <summary>Which tanks the account has bought with diamonds. One that has not reached the save yet is parked beside the leader.</summary>
public static class DiamondTankPurchaseState
{
    const int StatusOp = 46, PatienceMs = 8000;
    const string Syncing = "正在同步购买状态……", NoAnswer = "未收到购买状态";

    /// <summary>One bought tank, with what the server has built into it.</summary>
    public sealed class Receipt { public string? goods, tankId, receiptId; public int owned, recoverable, charged, price; public Slot[]? slots; }
    /// <summary>Its place in "holes", "computer" or "engine".</summary>
    public sealed class Slot { public string? container, id, instanceId, affixId; public int index, affixStar; }
    public sealed class Catalog { public Receipt[]? purchases; }

    static readonly Dictionary<string, Receipt> records = [];
    static long account = long.MinValue;
    static int zone = -1, generation;
    static bool synced;

    /// <summary>For the player.</summary>
    public static string Message { get; private set; } = Syncing;

    /// <summary>Another login knows nothing of the last one's purchases.</summary>
    public static void Scope()
    {
        if ((account, zone) == (NetSession.AccountId, NetSession.ServerId)) return;
        (account, zone, synced) = (NetSession.AccountId, NetSession.ServerId, false);
        generation++;
        records.Clear();
    }
    public static bool Synced { get { Scope(); return synced; } }
    public static bool Purchased(string id) { Scope(); return records.ContainsKey(id); }
    public static bool CanBuy(string id) => Synced && !Purchased(id) && !StoryRuntime.HasTank(id);

    /// <param name="refreshed">Called for each change that the player can see.</param>
    public static async void Sync(Action refreshed)
    {
        Scope();
        int version = ++generation;
        (synced, Message) = (false, Syncing);
        refreshed();
        if (NetManager.Instance is not { Connected: true } net || account <= 0 || zone <= 0)
        {
            Message = "购买状态未同步，请联网后重新打开图鉴。";
            refreshed();
            return;
        }
        var reply = await net.RequestAsync(StatusOp, new ChatSendReq { target = "__diamond_catalog__", content = "status" }, PatienceMs);
        Scope();
        if (version != generation) return;
        try { Take(reply); }
        catch (Exception error)
        {
            (synced, Message) = (false, "购买状态未同步，请重新打开图鉴。");
            Log.Warning("[DiamondTank] " + error.Message);
        }
        refreshed();
    }

    static void Take(NetMsg reply)
    {
        if (reply.code != 0) throw new InvalidDataException(reply.msg == "" ? NoAnswer : reply.msg);
        var purchases = reply.Body<Catalog>()?.purchases ?? throw new InvalidDataException("服务器未返回购买记录");
        records.Clear();
        foreach (var receipt in purchases)
        {
            Validate(receipt);
            records[receipt.goods!] = receipt;
        }
        (synced, Message) = (true, "购买状态已同步");
        foreach (var receipt in records.Values)
            if (!Deliver(receipt)) Message = "已购买，战车待同步，请重登后重新打开图鉴。";
    }

    public static void Validate(Receipt? receipt)
    {
        if (receipt is not { owned: 1, receiptId.Length: > 0 } || !DiamondTankPresentation.IsDiamond(receipt.goods)) throw new InvalidDataException("无效购买记录");
    }

    /// <summary>A purchase that has just been made. False when the tank is not there yet.</summary>
    public static bool ApplyReceipt(string expected, string json)
    {
        try
        {
            Scope();
            var receipt = WireJson.Read<Receipt>(json);
            Validate(receipt);
            if (receipt!.goods != expected) return false;
            records[expected] = receipt;
            return Deliver(receipt);
        }
        catch (Exception error)
        {
            Log.Warning("[DiamondTank] 接收购买回执失败: " + error.Message);
            return false;
        }
    }

    /// <summary>Asked again, the same tank comes once.</summary>
    public static bool Deliver(Receipt receipt)
    {
        if (receipt.recoverable != 1) return true;
        if (SaveManager.GetSavePlayer() is not { } save || GameManager.GetInstance() is not { } world || BattleManager.GetInstance().Exists()) return false;
        if (StoryRuntime.FindTankByDipan(receipt.goods) is { } known)
        {
            if (known.id != receipt.tankId) return false;
            SaveManager.Save();
            return true;
        }
        if (!DiamondTankCatalogPanel.Ready(receipt.goods!) || string.IsNullOrEmpty(receipt.tankId) || receipt.slots == null) return false;
        var tank = new TankStat(receipt.goods!, idRandom: false) { id = receipt.tankId };
        if (!Fit(tank, receipt.slots)) return false;

        var place = world.player is { } leader && leader.Exists() ? leader.Position : default;
        place = new(MathF.Floor(place.X) + 0.5f, MathF.Floor(place.Y) + 0.5f, 0);
        bool isHere = TransformUtil.CanTankLeave(place);
        if (isHere) (tank.locId, tank.locX, tank.locY, tank.directionRecord) = (world.activeGameSceneId, place.X, place.Y, "Down");
        else SavePlayer.ParkAtHome(tank, save.tanks.Count(other => other.locId == SavePlayer.HomeGarageId));
        save.tanks.Add(tank);
        StoryRuntime.EnsureTankName(tank.id, tank.dipanId);
        if (tank.locId == world.activeGameSceneId) world.OnDownFromTank(new(tank.locX, tank.locY, 0), tank.id, tank.dipanId, tank.directionRecord);
        // Whoever rides covers the new one with his own.
        string name = DiamondTankCatalogPanel.Name(tank.dipanId);
        HotfixBridge.Tip(isHere ? $"「{name}」停在你脚下。" : $"这里开不出战车。「{name}」停在{SavePlayer.HomeGarageId}。");
        SaveManager.Save();
        // Skins and the market know only what a stored save shows.
        CloudSaveManager.PushCheckpointNow();
        return true;
    }

    /// <summary>Each part gets the id that the server has given it; false when the two do not agree on the parts.</summary>
    static bool Fit(TankStat tank, Slot[] slots)
    {
        if (tank.Parts.Count() != slots.Length || slots.DistinctBy(slot => slot.instanceId).Count() != slots.Length) return false;
        foreach (var slot in slots)
        {
            var places = slot.container switch { "holes" => tank.holes, "computer" => tank.computer, "engine" => tank.engine, _ => [] };
            if (places.ElementAtOrDefault(slot.index) is not { } part || part.id != slot.id) return false;
            if (slot.instanceId?.StartsWith("EQ-", StringComparison.Ordinal) != true || slot.affixStar is < 0 or > ItemInstance.MaxEquipmentStar) return false;
            (part.instanceId, part.affixId, part.affixStar) = (slot.instanceId, slot.affixId ?? "", slot.affixStar);
        }
        return true;
    }
}
