using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Looks after the party as somebody does who counts his gold: buys at the counters what helps most for its price, and wears the best that he has.</summary>
public static class Outfitter
{
    const string Wares = "买什么！";
    /// <summary>A bed, shells and repairs must stay affordable. They cost more in every town.</summary>
    static int Reserve => Math.Min(Save.gold, (6 + 6 * Tanks.Count()) * Save.actors[0].level);
    /// <summary>The next gun is dearer than a coat, and does more. But nobody goes naked for it.</summary>
    const float SpentOnClothes = 0.5f, SpentWhileSaving = 0.25f;

    /// <summary>Of the part that a tank needs next, when it is nearly within reach.</summary>
    static int _savingFor;

    /// <summary>Special shells that the next boss fears, as his bounty or the people say.</summary>
    public static string? Shell { get; set; }

    /// <summary>Some shields fall to one element alone. Then his tanks keep a gun of each between them, however weak it is.</summary>
    public static bool WantsEveryElement { get; set; }

    /// <summary>Half of each load stays free for another kind.</summary>
    public static bool MixesShells { get; set; }

    /// <summary>Whoever lives in a house is fought on foot: then people come before tanks, and medicine before clothes.</summary>
    public static bool IsBeforeHouse { get; set; }

    /// <summary>Something to throw, of which somebody has said that it helps.</summary>
    public static string? Advice { get; set; }
    public const int Throws = 12;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>Weapons, then armour, then medicine, at the counter of this map.</summary>
    public static void BuyForPeople(string seller = "人类用品店")
    {
        SellOldClothes(seller);
        int left = IsBeforeHouse ? Reserve : (int)(Save.gold * (1 - (_savingFor > 0 ? SpentWhileSaving : SpentOnClothes)));
        Player.Ask(seller, Wares);
        var shop = HumanShopBuyPanel.instance;
        TestGame.Until(() => shop.HasFocus);
        if (IsBeforeHouse) Stock(shop, ItemType.HumanRecover, left);
        while (BestForPeople(shop, Save.gold - left) is var (ware, member) && ware != null)
        {
            Choose(shop, ware.id);
            Player.Answer(Save.nameDic[member!.id]);
            Await(shop);
        }
        Stock(shop, ItemType.HumanRecover, left);
        Stock(shop, ItemType.HumanBattle, left);
        if (Advice != null && shop.itemIdList.Contains(Advice)) BuyUpTo(Throws, shop, Advice, 0);
        if (shop.itemIdList.Contains(SkinCure)) BuyUpTo(Math.Max(1, Save.actors.Count(member => member.zhongsuan > 0)), shop, SkinCure, 0);
        Leave();
        Neutralize();
    }

    /// <summary>A single thing, at the counter of this map.</summary>
    public static void Buy(string ware, string seller = "人类用品店")
    {
        Player.Ask(seller, Wares);
        var shop = HumanShopBuyPanel.instance;
        TestGame.Until(() => shop.HasFocus);
        BuyUpTo(1, shop, ware, 0);
        Leave();
    }

    /// <summary>The best of that kind, for what the clothes have left.</summary>
    static void Stock(BuyPanel shop, ItemType type, int left)
    {
        if (shop.itemIdList.FindAll(id => DataUtil.itemDataDic[id].itemType == type).MaxBy(id => DataUtil.itemDataDic[id].value) is { } best) BuyUpTo(8, shop, best, left);
    }

    /// <summary>As long as the gold lasts.</summary>
    static void BuyUpTo(int number, BuyPanel shop, string ware, int left)
    {
        while (Save.GetHumanItemsHaveCount(ware) < number && shop.PriceOf(DataUtil.itemDataDic[ware]) < Save.gold - left)
        {
            Choose(shop, ware);
            TestGame.Tap(Key.A, frames: 5);
            Await(shop);
        }
    }

    /// <summary>Engines and guns. The tanks stand outside, or have come in.</summary>
    public static void BuyForTanks(string seller = "战车用品店")
    {
        DressTanks();
        // What a boss fears shortens the fight with him more than any gun.
        if (Shell != null) BuyShells(Player.Has(ShellShop) ? ShellShop : seller, Shell);
        int left = Reserve;
        Player.Ask(seller, Wares);
        var shop = TankShopBuyPanel.instance;
        TestGame.Until(() => shop.HasFocus);
        foreach (var tank in Tanks.Where(tank => tank.zhongsuan > 0).ToArray()) BuyTool(shop, HullCure, tank);
        Neutralize();
        if (Save.gold > 2 * Reserve && !HasFax && Tanks.Any()) BuyTool(shop, Fax, Tanks.First());
        if (Save.gold > 2 * Reserve && Tanks.Any() && Save.actors.Exists(IsPet) && !Tanks.Any(tank => tank.items.Exists(item => item.id == PetKit))) BuyTool(shop, PetKit, Tanks.First());
        while (BestForTanks(shop, Save.gold - left) is var (ware, tank) && ware != null)
        {
            int gold = Save.gold;
            Choose(shop, ware.id);
            Player.Answer(tank!.GetTankName());
            Await(shop);
            if (Save.gold == gold) throw new InvalidOperationException($"{Player.Map}: {ware.id} is not sold for {shop.PriceOf(ware)} G");
            DressTanks();
        }
        _savingFor = BestForTanks(shop, 2 * Save.gold) is ({ } next, _) ? shop.PriceOf(next) : 0;
        Leave();
    }

    const string ShellShop = "特殊炮弹店";

    /// <summary>As many as each tank has room for, and the purse allows.</summary>
    static void BuyShells(string seller, string shell)
    {
        var shells = TankAmmoBuyPanel.instance;
        foreach (var tank in Gunships.Where(tank => RoomFor(shell, tank) > 0).ToArray())
        {
            Player.Ask(seller, Player.Find(seller).Get<TalkTankAmmoShop>() != null ? Wares : "买炮弹");
            TestGame.Until(() => shells.HasFocus);
            if (shells.itemIdList.Contains(shell) && shells.PriceOf(DataUtil.itemDataDic[shell]) is var price && Save.gold - price >= Reserve)
            {
                Choose(shells, shell);
                Player.Answer(tank.GetTankName());
                var number = SelectNumPanel.instance;
                TestGame.Until(() => number.HasFocus);
                PressUntil(() => number.curNum >= Math.Min(RoomFor(shell, tank), (Save.gold - Reserve) / price), Key.Up);
                TestGame.Tap(Key.A, frames: 5);
                Await(shells);
            }
            Leave();
        }
    }

    static IEnumerable<TankStat> Gunships => Tanks.Where(tank => tank.holes.Any(gun => TankGear.Filled(gun) is { } filled && TankGear.FiresShells(filled)));

    static int RoomFor(string shell, TankStat tank)
    {
        int room = tank.ammoMax - tank.GetAmmoHaveNum();
        return MixesShells ? Math.Min(room, tank.ammoMax / 2 - tank.ammos.Where(other => other.id == shell).Sum(other => other.num)) : room;
    }

    /// <summary>Somebody has fired more than half of his load.</summary>
    public static bool IsShortOfShells => Gunships.Any(tank => tank.GetAmmoHaveNum() < tank.ammoMax / 2);

    /// <summary>In the first place of a tank, at the chassis workshop of this map.</summary>
    public static void MakeRoomForAGun(TankStat tank)
    {
        Player.Ask("Npc/底盘改造", "穴型改造", tank.GetTankName());
        var workshop = DipanXuePanel.instance;
        TestGame.Until(() => workshop.HasFocus);
        foreach (int key in (int[])[Key.Down, Key.A, Key.Down, Key.A, Key.Up, Key.A])
        {
            TestGame.Tap(key, frames: 5);
            Host.Frames(Player.ReadingTime);
        }
        Leave();
        if (tank.holeTypes[0] != TankWeaponType.Main) throw new InvalidOperationException($"{Player.Map}: the workshop changes nothing for {Save.gold} G");
    }

    static void BuyTool(BuyPanel shop, string tool, TankStat tank)
    {
        if (!shop.itemIdList.Contains(tool) || shop.PriceOf(DataUtil.itemDataDic[tool]) > Save.gold) return;
        Choose(shop, tool);
        Player.Answer(tank.GetTankName());
        Await(shop);
    }

    public static void Leave()
    {
        PressUntil(() => Player.IsFree, Key.B);
    }

    public static void PressUntil(Func<bool> test, int key)
    {
        for (int presses = 0; !test(); presses++)
        {
            if (presses > 500) throw new TimeoutException($"{Player.Map}: nothing comes of all the presses: {Player.State}");
            TestGame.Tap(key, frames: 5);
        }
    }

    static void Await(CounterPanel shop)
    {
        for (int i = 0; !shop.HasFocus; i++)
        {
            if (i > 20_000) throw new TimeoutException($"{Player.Map}: the counter never answers: {Player.State}");
            if (SaveManager.OnlineMode) Thread.Sleep(1);
            Host.Step();
        }
        Host.Frames(Player.ReadingTime);
    }

    static void Choose(BuyPanel shop, string ware)
    {
        int row = shop.itemIdList.IndexOf(ware), rows = shop.pageMax > 1 ? 7 : shop.itemIdList.Count;
        PressUntil(() => shop.pageIndex == row / rows, Key.Right);
        PressUntil(() => shop.cursorIndex == row % rows, Key.Down);
        Host.Frames(Player.ReadingTime);
        TestGame.Tap(Key.A, frames: 5);
    }

    static (ItemData?, ActorStat?) BestForPeople(BuyPanel shop, int purse)
    {
        var offers = from id in shop.itemIdList
                     let ware = DataUtil.itemDataDic[id]
                     where DataUtil.IsHumanEquip(ware.itemType) && shop.PriceOf(ware) <= purse
                     from member in Save.actors
                     where ware.IsPropMeet(HumanGear.ProfessionOf(member))
                     let isWeapon = ware.itemType == ItemType.HumanWeapon
                     let gain = ware.value - HumanGear.ValueOf(member.equiped[isWeapon ? 0 : DataUtil.GetEquipFangjuIndex(ware.itemType)])
                     where gain > 0
                     orderby (float)gain * (isWeapon ? 2 : 3) / shop.PriceOf(ware) descending
                     select (ware, member);
        return offers.FirstOrDefault();
    }

    static (ItemData?, TankStat?) BestForTanks(BuyPanel shop, int purse)
    {
        var offers = from id in shop.itemIdList
                     let ware = DataUtil.itemDataDic[id]
                     where IsWorthChanging(ware.itemType) && shop.PriceOf(ware) <= purse
                     from tank in Tanks
                     let gain = Gain(tank, ware)
                     where gain > 0.1f
                     orderby gain / shop.PriceOf(ware) descending
                     select (ware, tank);
        return offers.FirstOrDefault();
    }

    static IEnumerable<TankStat> Tanks => Save.actors.Where(member => !string.IsNullOrEmpty(member.tankId)).Select(member => Save.GetTankStatById(member.tankId!)!).Distinct();

    /// <summary>Weaker guns are not worth their weight, even where nothing is.</summary>
    const int WorthAHole = 40;

    /// <summary>A boss who falls in time needs less armour: with the double gun of 苇泊 the one in its lake always falls, with a better engine instead in two of three fights.</summary>
    const int GunsFirst = 3;

    /// <summary>So many more hits, and shots that miss him, are worth as much as doubling something else.</summary>
    const float WorthOfHits = 50;

    /// <summary>Half of the enemy's defence comes off each shot, and far from home there is much of it.</summary>
    static int Power(ItemData gun) => Math.Max(1, (int)(gun.value - 2.5f * Save.actors[0].level)) * Math.Max(1, gun.attackTimes);

    const int NewElement = 100;

    /// <summary>Shells do as well, and take no place.</summary>
    static int GunsWith(AttackProperty element) => Tanks.SelectMany(tank => tank.holes.Concat(tank.ammos)).Count(gun => HumanGear.DataOf(gun)?.attackProperty == element);

    /// <summary>The places whose part may go for a better one.</summary>
    static IEnumerable<(ItemInstance? item, int slot)> Spare(TankStat tank, ItemType type) => TankGear.Usable(tank, type)
        .Where(place => !WantsEveryElement || HumanGear.DataOf(place.item) is not { attackProperty: not AttackProperty.Normal and var element } || GunsWith(element) > 1);

    /// <summary>By how much of the old part the new one is better; nothing when the tank could not carry it.</summary>
    static float Gain(TankStat tank, ItemData part)
    {
        var places = Spare(tank, part.itemType).ToArray();
        if (places.Length == 0) return 0;
        var before = HumanGear.DataOf(places[0].item);
        float weight = part.weight - (before?.weight ?? 0);
        float room = tank.GetWeightMax() - tank.GetWeightNow(includeSp: false) - weight + (part.itemType == ItemType.TankEngine ? part.value - (before?.value ?? 0) : 0);
        // Armour weighs what is left: a gun may cost a third of it, no more.
        if (part.itemType == ItemType.TankEngine) return room * 100 / Math.Max(1, tank.GetSpMax()) - 1;
        if (room * 100 < tank.GetSpMax() * 0.67f) return 0;
        if (part.itemType == ItemType.TankComputer) return (part.hit + part.miss - (before?.hit + before?.miss ?? 0)) / WorthOfHits;
        if (WantsEveryElement && part.attackProperty != AttackProperty.Normal && GunsWith(part.attackProperty) == 0) return NewElement;
        return GunsFirst * ((float)Power(part) / Math.Max(1, before == null ? WorthAHole : Power(before)) - 1);
    }

    // ---- What he no longer needs ----

    /// <summary>Whatever is better has been put on before.</summary>
    static void SellOldClothes(string seller)
    {
        DressPeople();
        if (!Save.items.Exists(item => DataUtil.IsHumanEquip(item.itemType))) return;
        Player.Ask(seller, "卖什么！", "装备");
        SellAll(HumanItemSellPanel.instance);
    }

    /// <summary>The keeper of the warehouse, who stands in the yard of every town, buys old parts.</summary>
    public static void SellOldParts()
    {
        if (Save.warehouseList.Count == 0) return;
        Player.Ask("储藏屋", "出售");
        SellAll(TankItemSellPanel.instance);
    }

    /// <summary>A page at a time. The gold comes by mail.</summary>
    static void SellAll(SellPanel counter)
    {
        TestGame.Until(() => counter.HasFocus);
        long income = 0;
        while (counter.lsit.Count > 0)
        {
            for (int row = 0; row < counter.lsit.Count; row++)
            {
                PressUntil(() => counter.cursorIndex == row, Key.Down);
                Host.Frames(Player.ReadingTime);
                TestGame.Tap(Key.A, frames: 5);
                var number = SelectNumPanel.instance;
                if (!number.HasFocus) continue;
                PressUntil(() => number.curNum == number.maxNum, Key.Up);
                TestGame.Tap(Key.A, frames: 5);
            }
            int left = Stacks;
            income += counter.totalMoney;
            TestGame.Tap(Key.Y, frames: 5);
            Await(counter);
            if (Stacks == left) throw new InvalidOperationException($"{Player.Map}: nothing was sold");
        }
        Leave();
        // Nobody pays for what the association gives away, so nobody writes either.
        if (income > 0) OpenMail();
    }

    static int Stacks => Save.items.Count + Save.warehouseList.Count + Save.tanks.Sum(tank => tank.ammos.Count);

    /// <summary>They only take the room of those that the next boss fears.</summary>
    public static void SellOldShells()
    {
        foreach (var tank in Tanks.Where(tank => tank.ammos.Exists(shell => shell.id != Shell)).ToArray())
        {
            Player.Ask(ShellShop, "卖什么！", tank.GetTankName());
            SellAll(TankAmmoSellPanel.instance);
        }
    }

    /// <summary>The hunter's menu holds whatever the server's scripts add.</summary>
    public static void OpenFromMenu(string entry)
    {
        var screen = ScriptPanel.instance;
        TestGame.Tap(Key.Y, frames: 10);
        TestServer.Until(() => screen.Entity.Shown);
        PressUntil(() => screen.page.Need("Head").Need<Text>().Content == entry, Key.Down);
        TestGame.Tap(Key.A);
    }

    public static void OpenMail()
    {
        var screen = ScriptPanel.instance;
        int gold = Save.gold;
        OpenFromMenu("邮箱");
        TestServer.Until(() => screen.list.Find("0")?.Shown == true);
        // A slow answer is given up: then he asks again.
        for (int frame = 0; Save.gold == gold; frame++)
        {
            if (frame > 60_000) throw new TimeoutException("the gold for what he sold never comes");
            if (frame % 1000 == 0) TestGame.Tap(Key.Y);
            Thread.Sleep(1);
            Host.Step();
        }
        Leave();
    }

    // ---- What he has already ----

    /// <summary>Against acid, which eats people and tanks at every fourth step.</summary>
    const string SkinCure = "chusuanruye", HullCure = "tt_0004";

    /// <summary>Sends people and tanks to any town that they know.</summary>
    const string Fax = "tt_0001";

    public static bool HasFax => Tanks.Any(tank => tank.items.Exists(item => item.id == Fax));

    public static bool HasAcid => Save.actors.Exists(member => member.zhongsuan > 0) || Tanks.Any(tank => tank.zhongsuan > 0);

    public static void Neutralize()
    {
        foreach (var member in Save.actors.Where(member => member.zhongsuan > 0))
        {
            if (Save.items.Find(item => item.id == SkinCure) is not { } cure) break;
            ItemUtil.RemoveItemFromList(Save.items, cure, 1);
            member.zhongsuan = 0;
            Host.Frames(5 * Player.ReadingTime);
        }
        foreach (var tank in Tanks.Where(tank => tank.zhongsuan > 0).ToArray())
        {
            if (Tanks.FirstOrDefault(other => other.items.Exists(item => item.id == HullCure)) is not { } holder) break;
            ItemUtil.RemoveItemFromList(holder.items, holder.items.Find(item => item.id == HullCure)!, 1);
            tank.zhongsuan = 0;
            Host.Frames(5 * Player.ReadingTime);
        }
    }

    /// <summary>Medicine from the bag for whoever is badly hurt.</summary>
    public static void Heal()
    {
        foreach (var member in Save.actors)
        {
            while (member.hp > 0 && member.hp < member.GetHpMax() * 0.6f && Save.items.Find(item => item.itemType == ItemType.HumanRecover && item.id.StartsWith("hf_", StringComparison.Ordinal) && item.num > 0) is { } medicine)
            {
                Host.Frames(5 * Player.ReadingTime);
                medicine.num--;
                Save.AfterUseItem(medicine);
                member.OnAddHp(HumanGear.DataOf(medicine)!.value);
            }
        }
    }

    /// <summary>Brings a fallen animal back to its feet, as often as one likes.</summary>
    const string PetKit = "tt_0002";

    static bool IsPet(ActorStat member) => !DataUtil.actorConfigDic[member.id].canOperate;

    public static void RevivePet()
    {
        if (Save.GetBattlePetActorStatDead() is not { } pet || !Tanks.Any(tank => tank.items.Exists(item => item.id == PetKit))) return;
        pet.hp = 1;
        Host.Frames(10 * Player.ReadingTime);
    }

    public static void DressPeople()
    {
        foreach (var item in Save.items.Where(item => DataUtil.IsHumanEquip(item.itemType)).OrderByDescending(HumanGear.ValueOf).ToArray())
        {
            int slot = item.itemType == ItemType.HumanWeapon ? 0 : DataUtil.GetEquipFangjuIndex(item.itemType);
            var needy = Save.actors.Where(member => HumanGear.CanWear(member, item) && HumanGear.ValueOf(item) > HumanGear.ValueOf(member.equiped[slot]))
                .MinBy(member => HumanGear.ValueOf(member.equiped[slot]));
            if (needy != null) HumanGear.PutOn(needy, slot, item);
        }
    }

    /// <summary>Points for skills go into the volleys first, which double what a gun does.</summary>
    public static void Learn()
    {
        foreach (var member in Save.actors)
        {
            foreach (var skill in member.skills.OrderByDescending(skill => skill.id == TeamBattleRemote.Barrage))
            {
                if (DataUtil.skillConfigDic[skill.id] is not { canLevelUp: true } config || skill.skillLevel > config.levelupExp.Length || member.skillPoint < config.levelupExp[skill.skillLevel - 1]) continue;
                member.skillPoint -= config.levelupExp[skill.skillLevel - 1];
                skill.skillLevel++;
                Host.Frames(20 * Player.ReadingTime);
            }
        }
    }

    static bool IsWorthChanging(ItemType type) => type is ItemType.TankEngine or ItemType.TankComputer || DataUtil.IsTankWeapon(type);

    public static void DressTanks()
    {
        var tanks = Tanks.ToArray();
        foreach (var holder in tanks)
        {
            foreach (var part in holder.items.Where(part => IsWorthChanging(part.itemType)).OrderBy(part => part.itemType != ItemType.TankEngine).ToArray())
            {
                var data = DataUtil.itemDataDic[part.id];
                if (tanks.MaxBy(tank => Gain(tank, data)) is not { } tank || Gain(tank, data) <= 0) continue;
                TankGear.Exchange(tank, Spare(tank, part.itemType).First().slot, part, holder);
            }
        }
    }

    /// <summary>What was found lies in the warehouse of every town; what a tank no longer needs would only cost it armour.</summary>
    public static void UseWarehouse()
    {
        foreach (var tank in Tanks.ToArray())
        {
            foreach (var part in Save.warehouseList.Where(part => IsWorthChanging(part.itemType)).OrderBy(part => part.itemType != ItemType.TankEngine).ToArray())
            {
                if (Gain(tank, DataUtil.itemDataDic[part.id]) <= 0) continue;
                Save.warehouseList.Remove(part);
                tank.items.Add(part);
                TankGear.Exchange(tank, Spare(tank, part.itemType).First().slot, part, tank);
                Host.Frames(20 * Player.ReadingTime);
            }
            foreach (var part in tank.items.Where(part => IsWorthChanging(part.itemType)).ToArray())
            {
                tank.items.Remove(part);
                Save.warehouseList.Add(part);
            }
        }
    }
}
