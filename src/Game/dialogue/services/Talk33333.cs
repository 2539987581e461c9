/*
 * Sells refills of shells, armour or both for the tanks that came along. Offer notes the choice,
 * works out the price and asks in t1000; Pay checks that price again, takes the gold and fills up
 * what was chosen. Both go through the same tanks and the same Guns list, so what is paid for is
 * also what is filled. The fields carry choice and price from one step to the other.
 */
namespace Vantor;

/// <summary>The refill station (全满服务): shells and armour for the tanks that came along.</summary>
public sealed class Talk33333 : ServiceTalk
{
    const int SpForOneGold = 10;

    int humanTankNum;
    float consumeRate;
    /// <summary>What the player has chosen.</summary>
    bool isAmmoFull, isSPFull;
    /// <summary>With the town's prices, and as the player heard it.</summary>
    int baseQuanmanGold, quanmanGold;

    public Talk33333() => nameNpc = "全满服务";

    /// <summary>
    /// Expects at least one of the two flags to be set, as in the three calls of Offer; with
    /// neither it would speak of shells only.
    /// </summary>
    string Sum => $"{(!isSPFull ? "只补满弹药" : !isAmmoFull ? "只补满装甲片" : "全部装满")}，\n合计为{quanmanGold}G";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        humanTankNum = Save.GetOnTankHumanNum();
        consumeRate = World.GetActiveTownConsumeRate();

        Ask("t0001", "欢迎来到全满服务！\n要补给什么？",
            Choice("全满！", () => Offer(true, true)), Choice("弹药！", () => Offer(true, false)), Choice("装甲片！", () => Offer(false, true)), Choice("没事！", Leave));
        Ask("t1000", "", Choice("OK！", Pay), Choice("算了...", Leave));
        // The warning is settled when the talk begins. That is early enough, as the refill does
        // not touch zhongsuan.
        Say("t2001", "补给已完成，\n欢迎下次光临！", Tanks.Any(tank => tank.zhongsuan > 0) ? "t2002" : Leave);
        // Refilled armour would be gone again after a walk.
        Say("t2002", "等等，车上有酸。\n不洗掉，边走边掉装甲片。\n战车店有中和剂！");
        Say("t8000", "勇士您的钱不够，\n这里拒绝赊账哦！");
        Say("t9000", "看来是满的，\n不需要补给哟！");
        Say("t9444", "没看到你的战车呢，\n开着战车过来才能补给哦！");
        return startId;
    }

    void Offer(bool isAmmo, bool isSp)
    {
        if (humanTankNum == 0) { HandleTalk("t9444"); return; }
        (isAmmoFull, isSPFull) = (isAmmo, isSp);
        baseQuanmanGold = GetFullGold(isAmmo, isSp, consumeRate);
        quanmanGold = WorldBossFailureEffects.NpcServicePrice(baseQuanmanGold);
        // A price below 1 is answered with t9000, and Pay is not reached.
        if (quanmanGold < 1) HandleTalk("t9000"); else GoTo("t1000", Sum + ",\n可以吗？");
    }

    void Pay()
    {
        // PriceStands has already put the new price into quanmanGold, so Sum names it when the
        // question is repeated.
        if (!PriceStands(baseQuanmanGold, ref quanmanGold)) { GoTo("t1000", Sum + "，可以吗？"); return; }
        if (Save.gold < quanmanGold) { HandleTalk("t8000"); return; }
        Save.gold -= quanmanGold;
        Save.fullServiceMoney += quanmanGold;
        HandleFullService(isAmmoFull, isSPFull);
        HandleTalk("t2001");
    }

    // ---- The tanks ----

    static IEnumerable<TankStat> Tanks => GetTankIds().Select(Save.GetTankStatById).OfType<TankStat>();

    /// <summary>The weapons that take shells, and how many they hold.</summary>
    static IEnumerable<(ItemInstance Weapon, int Capacity, int Price)> Guns(TankStat tank)
    {
        foreach (var weapon in tank.holes)
            if (DataUtil.TryGetItemData(weapon?.id, out var data) && weapon!.GetAmmoCapacity(data) is > 0 and var capacity) yield return (weapon, capacity, data.ammoPrice);
    }

    /// <summary>
    /// The rate applies to the sum of all tanks, and rounding comes last: 18 at a rate of 1.5 makes
    /// 27.
    /// </summary>
    public int GetFullGold(bool isAmmo, bool isSp, float consumeRate) => MathUtil.RoundInt(Tanks.Sum(tank => GetFullGoldByTankStat(tank, isAmmo, isSp)) * consumeRate);

    /// <summary>A weapon may hold more than it should; that makes nothing cheaper.</summary>
    public int GetFullGoldByTankStat(TankStat tankStat, bool isAmmo, bool isSp)
    {
        // A gun with 12 shells and room for 10 counts as 0 missing, not as minus 2, so it cannot
        // pay for another gun.
        int shells = isAmmo ? Guns(tankStat).Sum(gun => gun.Price * Math.Max(0, gun.Capacity - gun.Weapon.ammoNum)) : 0;
        int missingSp = isSp ? Math.Max(0, tankStat.GetSpMax() - tankStat.sp) : 0;
        // Rounds up for each tank: 25 missing armour gives (25 + 9) / 10 = 3 gold. Two tanks that
        // lack 1 each cost 2 together, not 1.
        return shells + (missingSp + SpForOneGold - 1) / SpForOneGold;
    }

    public void HandleFullService(bool isAmmo, bool isSp) { foreach (var tank in Tanks) HandleFullServiceForTankStat(tank, isAmmo, isSp); }

    public void HandleFullServiceForTankStat(TankStat tankStat, bool isAmmo, bool isSp)
    {
        // The larger number wins, so a gun with 12 shells and room for 10 keeps its 12.
        if (isAmmo) foreach (var (weapon, capacity, _) in Guns(tankStat)) weapon.ammoNum = Math.Max(weapon.ammoNum, capacity);
        if (isSp) tankStat.sp = Math.Max(tankStat.sp, tankStat.GetSpMax());
    }
}
