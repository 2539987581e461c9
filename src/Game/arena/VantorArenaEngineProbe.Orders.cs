/*
 * Checks a player's orders for a round against what each unit can do and builds the battle
 * commands from them. ValidateOrders reads each order as a Wish, seats the units for the time of
 * the check, and has CommandsOf and Build make the commands in the order of the units.
 * ExpandHumanItems then checks all of them together against the bag. Any rule that fails throws
 * through Refuse, so the caller gets a full list or none. Seats are put back either way; the
 * changes asked for are handed over in mounts.
 */
namespace Vantor;

/// <summary>Turns the orders of a round into commands. One that is not allowed refuses the whole round, with a text for the player.</summary>
public sealed partial class VantorArenaEngineProbe
{
    const string Throw = VantorArenaControls.ThrowSkill, Volley = "affix_ermenqishe";
    /// <summary>
    /// WholeBag is a page size large enough to have the bag on one page; MostHoles limits the
    /// search for guns to the first five holes.
    /// </summary>
    const int MostHoles = 5, WholeBag = 9999;

    /// <param name="about">The item or skill that is meant.</param>
    static InvalidDataException Refuse(string message, string? about = null) => new(message) { Data = { [nameof(about)] = StringUtil.GetNameById(about) } };
    /// <summary>
    /// The key is the name of the parameter of Refuse, so renaming that parameter would make this
    /// return null. What it holds is the name to show, not the id.
    /// </summary>
    static string? AboutOf(InvalidDataException refusal) => refusal.Data["about"] as string;

    /// <summary>An order without the part that gets a unit on or off.</summary>
    sealed record Wish(Order Order, string Ability, bool? Mounted)
    {
        /// <summary>
        /// "on:x" becomes ability "x" with Mounted true, and "off:x" the same with false. Null
        /// means the order says nothing about the seat. Without controls a prefix is not read and
        /// stays part of the ability.
        /// </summary>
        public static Wish Of(Order order)
        {
            string ability = order.ability ?? "";
            if (VantorArenaPreview.ControlsEnabled && ability.StartsWith("on:", StringComparison.Ordinal)) return new(order, ability[3..], true);
            if (VantorArenaPreview.ControlsEnabled && ability.StartsWith("off:", StringComparison.Ordinal)) return new(order, ability[4..], false);
            return new(order, ability, null);
        }
        /// <summary>
        /// The number is cast unchecked; Build refuses a kind it has no list for.
        /// </summary>
        public BattleCommanType Kind => (BattleCommanType)Order.kind;
        /// <summary>What stands before "/", and behind it.</summary>
        public (string Id, string? With) Parts => Ability.Split('/', 2) is [var id, var with] ? (id, with) : (Ability, null);
        /// <summary>A single enemy chosen for a plain shot.</summary>
        public Target? EnemyAimed => Kind == BattleCommanType.TankWeapon && Order.targets is [{ side: 1, actor.Length: > 0 } target] ? target : null;
    }

    /// <param name="mounts">Takes whoever gets on or off before the round.</param>
    static List<BattleCommand> ValidateOrders(BattleManager battle, Order?[] orders, OrderedDictionary<Battler, bool> mounts)
    {
        // Those who must be given an order: the player's living actors that can take commands, in
        // the order in which their commands will stand.
        Battler[] units = [.. battle.battlers.Where(unit => unit is { battlerTeam: BattlerTeam.Player, actorStat: not null } && unit.GetHp() > 0 && WorldBossBreakBenefits.CanCommand(unit)).OrderBy(unit => unit.sort)];
        // Must come before the wishes are made, which take each order as present.
        if (orders.Any(order => order == null || !units.Any(unit => unit.actorStat!.id == order.actor))) throw Refuse("不能为该单位指定指令");
        Wish[] wishes = [.. orders.Select(order => Wish.Of(order!))];

        // Only for the checks: they get on and off when the round begins.
        var seats = units.Select(unit => unit.tankStat).ToArray();
        // From here on tankStat may be changed, so everything that can refuse has to stay inside
        // this block, whose end restores the seats.
        try
        {
            foreach (var unit in units)
            {
                // OfType drops the nulls, so what remains are the different answers of this unit's
                // orders: none, one, or two that contradict each other.
                bool[] asked = [.. WishesOf(unit, wishes).Select(wish => wish.Mounted).OfType<bool>().Distinct()];
                if (asked.Length == 0) continue;
                if (asked.Length > 1 || asked[0] && !unit.CanMountArenaTank) throw Refuse("没有可乘坐的登记战车");
                // Who already sits or stands as asked needs no change and is not entered in
                // mounts.
                if (asked[0] == (unit.tankStat != null)) continue;
                mounts[unit] = asked[0];
                // The lists of commands depend on the seat, so it is set before any command is
                // built.
                unit.tankStat = asked[0] ? unit.ArenaRegisteredTank : null;
            }
            // The list is built in full before the seats are restored. A lazy sequence would run
            // afterwards and check the orders against the old seats.
            return ExpandHumanItems([.. units.SelectMany(unit => CommandsOf(battle, unit, wishes))]);
        }
        finally { foreach (var (unit, seat) in units.Zip(seats)) unit.tankStat = seat; }
    }

    /// <summary>
    /// Keeps the order in which the player gave them, which CheckVolley compares with the order of
    /// the guns.
    /// </summary>
    static IEnumerable<Wish> WishesOf(Battler unit, Wish[] wishes) => wishes.Where(wish => wish.Order.actor == unit.actorStat!.id);

    static List<BattleCommand> CommandsOf(BattleManager battle, Battler unit, Wish[] wishes)
    {
        var commands = WishesOf(unit, wishes).Select(wish => Build(battle, unit, wish, wishes)).ToList();
        // The round needs an order for every unit that can take one.
        if (commands.Count == 0) throw Refuse("我方尚有单位未指定指令");
        if (commands.Count > 1) CheckVolley(unit, commands);
        return commands;
    }

    /// <summary>Only a computer that fires two guns together lets a unit shoot twice.</summary>
    static void CheckVolley(Battler unit, List<BattleCommand> commands)
    {
        if (commands.Count > 2 || !HasVolley(unit)) throw Refuse("该单位本回合不能多次出招");
        int matched = 0;
        // The usable ones of the first two guns must match the commands one by one, as plain
        // shots. With both usable, first then second passes and the reverse is refused. With one
        // broken only one gun counts, so two commands fail the comparison after the loop.
        foreach (var gun in FirstGuns(unit).Where(gun => gun.CheckCanUse(false)))
        {
            var shot = commands.ElementAtOrDefault(matched++);
            if (shot is not { originType: BattleCommanType.TankWeapon, skillInstance: null } || shot.holeIndex != gun.holeIndex) throw Refuse("二门齐射的武器顺序不符");
        }
        if (matched != commands.Count) throw Refuse("二门齐射的武器数量不符");
    }

    static bool HasVolley(Battler unit) =>
        unit.GetBattleCommandPageAtk(0, 99).page.Exists(command => command is { originType: BattleCommanType.TankComputer, originId: Volley } && command.CheckCanUse(false));

    /// <summary>
    /// Takes the first two filled holes and keeps their own numbers: with holes 1 and 3 filled,
    /// those are 1 and 3, not 0 and 1. Guns that cannot fire are included, so callers test for that
    /// themselves.
    /// </summary>
    static BattleCommand[] FirstGuns(Battler unit) => unit.tankStat is not { } tank ? [] :
        [.. tank.holes.Take(MostHoles).Index().Where(hole => hole.Item != null).Take(2).Select(hole => BattleCommand.NewForTankWeapon(unit, hole.Item, hole.Index))];

    static BattleCommand Build(BattleManager battle, Battler unit, Wish wish, Wish[] all)
    {
        switch (wish.Kind)
        {
            case BattleCommanType.Fangyu: return BattleCommand.NewForFangyu(unit);
            case BattleCommanType.Yanhu: return BattleCommand.NewForYanhu(unit);
            case BattleCommanType.Idel: return BattleCommand.NewForIdel(unit, "在观望");
        }
        // The slot of an order is an index into the list chosen here. For items that list holds
        // just those with the wanted id, and they can be used on foot only.
        var list = wish.Kind switch
        {
            BattleCommanType.HumanWeapon or BattleCommanType.TankWeapon or BattleCommanType.TankComputer => unit.GetBattleCommandPageAtk(0, 99).page,
            BattleCommanType.HumanSkill => unit.GetBattleCommandPageSkill(0, 99).page,
            BattleCommanType.TankAmmo => unit.GetBattleCommandPageAmmo(0, 99).page,
            BattleCommanType.HumanItem when VantorArenaPreview.ControlsEnabled && unit.tankStat == null => unit.GetBattleCommandPageItem(0, WholeBag).page.FindAll(item => item.originId == wish.Ability),
            _ => throw Refuse("当前执行端不支持该指令"),
        };
        // A slot outside the list gives null here rather than an exception of its own.
        if (list.ElementAtOrDefault(wish.Order.slot) is not { } command) throw Refuse("指令槽位无效");

        var (id, with) = wish.Parts;
        // Only a throw and a tank shot may carry a second part, as in "soldier_0003/" followed by
        // an item id. For any other kind the whole text is the id, slash included.
        bool isThrow = wish.Kind == BattleCommanType.HumanSkill && id == Throw, isSpecial = wish.Kind == BattleCommanType.TankWeapon && with != null;
        if (!isThrow && !isSpecial) id = wish.Ability;
        // Slot and id must name the same thing, so an order made from an outdated list does not
        // fire something else.
        if (command.originType != wish.Kind || (command.originId ?? "") != id || !command.CheckCanUse(false)) throw Refuse("武器或技能当前不可用", id);
        if (isThrow) TakeThrown(unit, command, with);
        if (isSpecial) TakeSpecial(unit, command, with!);
        // Only a plain shot may borrow a target; one with a special needs its own.
        Aim(battle, unit, command, wish.Kind == BattleCommanType.TankWeapon && !isSpecial ? VolleyAim(unit, command, wish, all) : wish.Order.targets ?? []);
        return command;
    }

    /// <summary>
    /// Puts the chosen item on the command, where ExpandHumanItems relies on finding it.
    /// </summary>
    static void TakeThrown(Battler unit, BattleCommand command, string? item)
    {
        if (!VantorArenaPreview.ControlsEnabled || unit.tankStat != null || string.IsNullOrEmpty(item)) throw Refuse("请下车并选择乱投道具");
        command.itemInstance = unit.GetBattleCommandPageBattleItem(0, WholeBag).page.Find(thrown => thrown.originId == item && thrown.CheckCanUse(false))?.itemInstance
            ?? throw Refuse("这件乱投道具已用完或不可用", item);
    }

    /// <summary>A skill that makes the shot stronger, or fires more often.</summary>
    static void TakeSpecial(Battler unit, BattleCommand command, string id)
    {
        // Just these two skills may go with a shot, and the actor must own the skill and be able
        // to use it now.
        if (id is not ("vantor_0002" or "vantor_0003") || unit.actorStat!.GetSkillInstance(id) is not { } skill || !BattleCommand.NewForSkill(unit, skill).CheckCanUse(false)) throw Refuse("该战车特技不可用", id);
        command.skillInstance = skill;
        // This one multiplies the number of shots; the other is only noted on the command. With a
        // skill set, the shot no longer counts as plain in CheckVolley.
        if (id == "vantor_0003") command.originTimes *= DataUtil.vantor_0003(skill);
    }

    static void Aim(BattleManager battle, Battler unit, BattleCommand command, Target?[] aims)
    {
        // Compares by the order of the enum: ranges that come after AllFriend are refused.
        if (command.originRange > AttackRange.AllFriend) throw Refuse("当前执行端尚未接入手动范围选择");
        var choices = battle.GetCommandTargetChoices(unit, command.originRange);
        // These ranges leave nothing to choose, so targets sent with the order are ignored.
        if (command.originRange is AttackRange.AllEnemy or AttackRange.Self or AttackRange.AllFriend) { command.targets = choices; return; }
        if (aims is not [{ } aim]) throw Refuse("请选择一个有效目标");
        // Side 0 is the player's team and 1 the other. Id and side must both match, and only among
        // the choices that the battle offers at this moment.
        command.arenaAim = choices.Find(choice => choice.actorStat?.id == aim.actor && (choice.battlerTeam == BattlerTeam.Player ? 0 : 1) == aim.side) ?? throw Refuse("目标目前不可选");
        command.targets = [command.arenaAim];
    }

    /// <summary>The second gun of a volley may leave its target to the first one.</summary>
    static Target?[] VolleyAim(Battler unit, BattleCommand command, Wish wish, Wish[] all)
    {
        var own = wish.Order.targets ?? [];
        // An aim of its own is kept. Borrowing is for ranges aimed at one enemy; otherwise the
        // empty aim goes on to Aim, which settles or refuses it.
        if (own.Length > 0 || command.originRange is not (AttackRange.SingleEnemy or AttackRange.SectorEnemy or AttackRange.CircleEnemy or AttackRange.ThroughEnemy)) return own;
        Wish[] others = [.. WishesOf(unit, all).Where(other => other != wish)];
        if (others.Length > 1) return own;
        // The other order must be a plain shot from a different slot with a single enemy as its
        // target. If it is not, this one stays without a target and Aim refuses it.
        if (others is [var first]) return first.Parts.With == null && first.Order.slot != wish.Order.slot && first.EnemyAimed is { } shared ? [shared] : own;

        // The first gun cannot fire: what all the others aim at is meant.
        if (FirstGuns(unit) is not [var broken, var second] || second.holeIndex != command.holeIndex || broken.CheckCanUse(false) || !HasVolley(unit)) return own;
        // Looks at the orders of the other units. If their plain shots all go at enemy A, A is
        // taken; if they go at A and B, there is no common target and the aim stays empty.
        Target[] aimed = [.. all.Where(other => other.Order.actor != wish.Order.actor).Select(other => other.EnemyAimed).OfType<Target>().DistinctBy(target => target.actor)];
        return aimed is [var common] ? [common] : own;
    }

    /// <summary>No item is used more often than it is there. Who throws several uses one after the other.</summary>
    static List<BattleCommand> ExpandHumanItems(List<BattleCommand> commands)
    {
        // Counted per item over the commands of all units, since they draw on one bag.
        var claimed = new Dictionary<ItemInstance, int>();
        var all = new List<BattleCommand>();
        foreach (var command in commands)
        {
            int wanted = VantorArenaControls.RequestedItemCount(command);
            if (wanted == 0) { all.Add(command); continue; }
            var item = command.itemInstance!;
            // A throw is cut down to what is left. With 3 in the bag and 2 wanted by each, the
            // first thrower gets 2 and the second 1; a third finds 0 and the round is refused.
            int used = claimed.GetValueOrDefault(item), count = Math.Min(item.num - used, wanted);
            if (count < 1) throw Refuse("本回合使用的道具数量超过剩余数量", item.id);
            claimed[item] = used + count;
            if (command.originType == BattleCommanType.HumanItem) { all.Add(command); continue; }
            // A throw of three becomes three item commands in its place; the skill command itself
            // is not passed on.
            for (int i = 0; i < count; i++)
            {
                var thrown = BattleCommand.NewForHumanItem(command.user, item)!;
                // Each gets a list of its own, so a later change to one throw's targets does not
                // reach the others.
                thrown.targets = [.. command.targets ?? []];
                // Only the last throw carries the skill, so it is attached once however many items
                // fly.
                if (i == count - 1) thrown.originSkillForUseTime = command.skillInstance;
                all.Add(thrown);
            }
        }
        return all;
    }
}
