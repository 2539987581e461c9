/*
 * Keeps the skins of each account as a list of cards in the store and answers the requests to look
 * at, wear, take off, merge and unlock them. A card's tankId names the tank that wears it and is
 * empty when none does. Changes asked for by players run inside Once: the list is read, checked,
 * edited and put back, and the answer holds the account's whole collection. The lottery adds cards
 * through Give, and TellRoom sends the worn ones to a battle's members. Which tanks an account has
 * is read from its stored save.
 */
using System.Text.Json;
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>The skins of tanks. A tank wears one, and two of a kind can become a better one.</summary>
sealed class SkinArea(Zone zone, SaveArea saves, EventCourse course)
{
    /// <summary>
    /// The client must send the same merge policy, or Merge refuses. PromisedEffect is the id a
    /// player asks for in Choose, and Promised is the family of the card he then gets.
    /// </summary>
    const string MergePolicy = "1", PromisedEffect = EventItem.ElectricEffect, Promised = "no6";
    const int MergePolicyChanged = 1593, RightsPush = 9151;

    public sealed class Cards { public List<WbVehicleSkin> held = []; }

    /// <summary>
    /// An account without cards gets a new empty list that is not yet stored, so whoever edits the
    /// result has to call Put.
    /// </summary>
    List<WbVehicleSkin> Of(long account) => (zone.Store.Get<Cards>(account) ?? new()).held;
    void Put(long account, List<WbVehicleSkin> cards) => zone.Store.Put(account, new Cards { held = cards });

    /// <summary>
    /// Two calls give two cards with different ids. There is no guard against repeats here; Choose
    /// and the lottery call it inside Once.
    /// </summary>
    public WbVehicleSkin Give(long account, string family, int star)
    {
        var skin = new WbVehicleSkin { id = $"VS-{zone.Store.Next("skin")}", family = family, star = star, ownerAccountId = account };
        Put(account, [.. Of(account), skin]);
        return skin;
    }

    [Op(151)]
    public WbVehicleSkins Query(Player player, WbVehicleSkinReq ask) => ask.action == "query" ? All(player.Account) : throw new Refusal("皮肤还不能这样用");

    [Op(151, "equip")]
    public WbVehicleSkins Equip(Player player, WbVehicleSkinReq ask) => Once(player, ask, () =>
    {
        var cards = Of(player.Account);
        var skin = Find(cards, ask.skinId);
        // The tank must be in the stored save and of the card's family, so a tank that has not
        // been saved yet cannot wear anything.
        if (!Tanks(player.Account).Any(tank => tank.tankId == ask.tankId && tank.family == skin.family)) throw new Refusal("这辆战车不能使用这张皮肤");
        // Whatever the tank wears comes off first. After the next line this would strip the new
        // card as well. A card worn by another tank simply moves, as it holds one tank id.
        foreach (var worn in cards.Where(card => card.tankId == ask.tankId)) worn.tankId = "";
        skin.tankId = ask.tankId;
        Put(player.Account, cards);
        return Told(player.Account, "已装上皮肤");
    });

    [Op(151, "unequip")]
    public WbVehicleSkins Unequip(Player player, WbVehicleSkinReq ask) => Once(player, ask, () =>
    {
        var cards = Of(player.Account);
        // A card that no tank wears passes too, and stays as it is.
        Find(cards, ask.skinId).tankId = "";
        Put(player.Account, cards);
        return Told(player.Account, "已卸下皮肤");
    });

    /// <summary>The material is used up, whatever comes of it.</summary>
    [Op(151, "merge")]
    public WbVehicleSkins Merge(Player player, WbVehicleSkinReq ask) => Once(player, ask, () =>
    {
        if (ask.mergePolicyVersion != MergePolicy) throw new Refusal("合卡概率变了，请重新打开", MergePolicyChanged);
        var cards = Of(player.Account);
        // Find returns the cards of the list itself, so naming one card twice gives the same
        // object, which the next check refuses, and raising the star below changes what is stored.
        var (kept, material) = (Find(cards, ask.skinId), Find(cards, ask.materialId));
        if (kept == material || kept.family != material.family) throw new Refusal("请选择两张同类皮肤");
        if (kept.star >= WorldBossVehicleSkins.MostStars || material.star >= WorldBossVehicleSkins.MostStars) throw new Refusal("满星皮肤不能再合卡");
        // Only the material has to be off its tank; the card that is kept may be worn while it is
        // merged.
        if (material.tankId != "") throw new Refusal("这张皮肤还装在战车上");

        var merge = new WbVehicleSkinMerge
        {
            chancePercent = WorldBossVehicleSkins.MergeChance(kept.star, material.star, null), beforeStar = kept.star, keepId = kept.id, materialId = material.id,
        };
        // With a chance of 30 the rolls 0 to 29 succeed. The star before the merge is already
        // noted above, since the next line may raise it.
        merge.success = Dice.Range(0, 100) < merge.chancePercent;
        if (merge.success) kept.star++;
        merge.afterStar = kept.star;
        cards.Remove(material);
        Put(player.Account, cards);
        // Follows the Put, because Told reads the cards from the store again.
        var all = Told(player.Account, merge.success ? "突破成功" : "突破失败");
        all.merge = merge;
        return all;
    });

    /// <summary>The skin that the event has promised.</summary>
    [Op(151, "choice")]
    public WbVehicleSkins Choose(Player player, WbVehicleSkinReq ask) => Once(player, ask, () =>
    {
        if (ask.skinId != PromisedEffect) throw new Refusal("没有这种皮肤");
        if (ChoicesOf(player.Account) < 1) throw new Refusal("没有可以解锁的皮肤");
        // Checked before the choice is spent, so a player who has this skin keeps his right to
        // one.
        if (Of(player.Account).Exists(card => card.family == Promised)) throw new Refusal("已经拥有这种皮肤，奖励资格继续保留");
        // Takes one choice from the event's bag. Each check that can refuse stands above this
        // line.
        course.Give(player.Account, EventItem.EffectChoice, -1);
        Give(player.Account, Promised, 1);
        return Told(player.Account, "已解锁" + WorldBossVehicleSkins.SkinName(Promised));
    });

    int ChoicesOf(long account) => course.BagOf(account).things.GetValueOrDefault(EventItem.EffectChoice);

    /// <summary>Asked again, what came of it, with everything as it is now.</summary>
    WbVehicleSkins Once(Player player, WbVehicleSkinReq ask, Func<WbVehicleSkins> act)
    {
        // Repeats are recognised by this id, so a request without one could not be told from
        // another.
        if (ask.reqId == "") throw new Refusal("请求凭据不完整");
        bool isFirst = false;
        var answer = zone.Store.Once(player.Account, ask.reqId, () =>
        {
            isFirst = true;
            return act();
        });
        if (isFirst) return answer;
        // The collection is read anew, while the message and the merge result are the stored ones.
        // A merge asked for again is therefore not rolled again.
        var now = Told(player.Account, answer.message!);
        (now.replay, now.merge) = (true, answer.merge);
        return now;
    }

    /// <summary>To each member of a battle's room: what everybody's tanks there wear.</summary>
    public void TellRoom(long room, IReadOnlyCollection<Player> members)
    {
        // Gathered once, so each member gets the same skins; only the recipient differs.
        var skins = WornBy(members.Select(member => member.Account));
        foreach (var member in members)
            zone.Push(member.Line, RightsPush, new WbVehicleBattleRights { version = 1, zoneId = Zone.Number, recipient = member.Account, roomId = room, skins = skins });
    }

    public WbVehicleSkin[] WornBy(IEnumerable<long> accounts) => [.. accounts.SelectMany(Of).Where(card => card.tankId != "")];

    /// <summary>
    /// Searches the given account's own cards, so the id of somebody else's card is refused like an
    /// unknown one.
    /// </summary>
    static WbVehicleSkin Find(List<WbVehicleSkin> cards, string id) => cards.Find(card => card.id == id) ?? throw new Refusal("没有找到这张皮肤");

    WbVehicleSkins Told(long account, string message)
    {
        var all = All(account);
        all.message = message;
        return all;
    }

    public WbVehicleSkins All(long account) => new()
    {
        ok = true, version = 1, ownerZone = Zone.Number, mergePolicyVersion = MergePolicy, mergeChanceByStars = WorldBossVehicleSkins.defaultMergeChances,
        effectChoicesAvailable = ChoicesOf(account), skins = [.. Of(account)], tanks = [.. Tanks(account)],
    };

    /// <summary>Those in the stored save.</summary>
    IEnumerable<WbVehicleTank> Tanks(long account)
    {
        // Without a save, or without a list of tanks in it, there are no tanks, and Equip then
        // refuses any card.
        if (saves.Of(account) is not { } archive || !SaveArea.Read(archive).Save.TryGetProperty("tanks", out var tanks) || tanks.ValueKind != JsonValueKind.Array) yield break;
        foreach (var tank in tanks.EnumerateArray())
        {
            string chassis = EquipmentIds.Text(tank, "dipanId");
            // A tank whose chassis belongs to no skin family is left out, both from the answer and
            // from what Equip accepts.
            if (WorldBossVehicleSkins.Family(chassis) is { Length: > 0 } family) yield return new() { tankId = EquipmentIds.Text(tank, "id"), chassis = chassis, family = family };
        }
    }
}
