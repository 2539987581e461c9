namespace Vantor;

/// <summary>A machine of the Solan chapter that also serves tanks. Every purchase turns a wheel, and two of its sixteen places win.</summary>
public sealed class SolanVendingMachine(DovrinTownMap map, SolanVendingData machine, Action finish)
{
    const string Armour = "armor", Shells = "ammo";
    const int Places = 16;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    public void Open() => SolanChapterStory.Choose([
        .. machine.goods.Select(good => ($"{good.name}×{(good.kind == Armour ? good.value : good.num)} {good.price}G", (Action)(() => Choose(good)))),
        ("离开", finish)]);

    void Tell(string text) => SolanChapterStory.Say(map, [text], Open, null);

    /// <summary>What only a tank can take asks for one.</summary>
    void Choose(SolanVendingGood good)
    {
        if (good.kind is not (Armour or Shells) && !IsShell(good.itemId)) { Purchase(good, null); return; }
        var tanks = Save.GetTankStatListUsingAndQianyin();
        if (tanks.Count == 0) { Tell("没看到你的战车哟！"); return; }
        SolanChapterStory.Choose([.. tanks.Select(tank => (StringUtil.GetTankName(tank.id), (Action)(() => Purchase(good, tank)))), ("取消", Open)]);
    }

    static bool IsShell(string id) => DataUtil.TryGetItemData(id, out var data) && data.itemType == ItemType.TankAmmo;

    void Purchase(SolanVendingGood good, TankStat? tank)
    {
        var weapon = tank?.holes.FirstOrDefault(gun => DataUtil.IsNotNull(gun) && gun.ammoNum >= 0 && gun.ammoNum < CapacityOf(gun));
        if (Refusal(good, tank, weapon) is { } why) { Tell(why); return; }

        if (good.kind == Armour) tank!.OnAddSp(good.value);
        else if (good.kind == Shells) weapon!.ammoNum = Math.Min(weapon.ammoNum + good.num, CapacityOf(weapon));
        else Give(good.itemId, good.num, tank);
        Save.gold -= good.price;
        StoryRuntime.SaveProgress();

        if (!Spin() || machine.prizes.Count == 0) { Tell("OK！"); return; }
        string prize = machine.prizes[Dice.Range(0, machine.prizes.Count)];
        Give(prize, 1, IsShell(prize) && tank?.GetAmmoHaveNum() < tank?.ammoMax ? tank : null);
        StoryRuntime.SaveProgress();
        Tell("啪啪！\n中了！给您奖品！\n" + StringUtil.GetNameById(prize));
    }

    static int CapacityOf(ItemInstance weapon) => DataUtil.TryGetItemData(weapon.id, out var data) ? data.ammoNum : 0;

    static string? Refusal(SolanVendingGood good, TankStat? tank, ItemInstance? weapon)
    {
        if (Save.gold < good.price) return "钱不够。";
        if (good.kind == Armour) return tank!.IsFullSP() ? "装甲已经满了。" : null;
        if (good.kind == Shells) return weapon == null ? "弹仓里满满的！" : null;
        return tank != null && tank.GetAmmoHaveNum() + good.num > tank.ammoMax ? "放不下这么多。" : null;
    }

    static void Give(string id, int num, TankStat? tank)
    {
        var item = new ItemInstance(id, num, false, 0, 0);
        if (tank != null) ItemUtil.AddItemInstanceToTankAmmo(tank, item); else ItemUtil.AddItemInstanceToPlayer(item);
    }

    /// <summary>Where it would stop short of the top it may creep on, so it wins a little less often than one turn in eight.</summary>
    public static bool Spin()
    {
        int left = 2 * Places + 1 + Places * Dice.Range(0, 3) + Dice.Range(0, Places), place = 0;
        while (left > 0)
        {
            bool isLast = left-- <= 2;
            int push = Dice.Range(0, 2);
            if (isLast && push + place == Places - 1 && Dice.Range(0, 100) <= 74) left += Dice.Range(0, 2);
            place = (place + 1) % Places;
        }
        return place is 0 or Places / 2;
    }
}

public sealed class SolanVendingData
{
    /// <summary>Where it stands: the number of the source map, and its event there.</summary>
    public int map, eventId;
    public List<SolanVendingGood> goods = [];
    /// <summary>Like the goods, nothing of which each piece has an id.</summary>
    public List<string> prizes = [];
}

public sealed class SolanVendingGood
{
    /// <summary>"armor" patches a tank, "ammo" loads its first gun that lacks shells, "item" is a thing.</summary>
    public string kind = "";
    public string itemId = "", name = "";
    /// <summary>Things, or shells.</summary>
    public int num;
    public int price;
    /// <summary>The SP that a patch gives.</summary>
    public int value;
}
