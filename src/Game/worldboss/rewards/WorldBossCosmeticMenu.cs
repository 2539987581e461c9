/*
 * Shows what the player has won for show, and lets him put it on or take it off. OpenSkins and
 * OpenTitles first read the state from the server, then draw a list, from which each row leads to
 * a menu of its own. Changes go through WorldBossMenu.Do, whose follow-up draws a menu again from
 * the service's current state; nothing is stored here. Every menu is handed the action that leads
 * back out of it.
 */
namespace Vantor;

/// <summary>The menu in which titles and skins are worn.</summary>
public static class WorldBossCosmeticMenu
{
    const int LetterSize = 36;

    /// <param name="Action">None for what is only kept.</param>
    sealed record Title(string Id, string Name, string Action, string Story);

    /// <summary>
    /// Action is the front half of the server's action name: "final-title-" and "equip" make
    /// "final-title-equip". The story of each title that can be worn must begin with its Name,
    /// because ShowOne inserts the state right behind it. The card's does not, and need not, as its
    /// Action is empty.
    /// </summary>
    static readonly Title[] Titles =
    [
        new(EventItem.Fisher, "钓鱼佬", "title-",
            $"钓鱼佬\n虽然没有鱼，但你依然乐此不疲。\n在「{WorldBossPhaseTwoQuest.BossName}」讨伐中收集残影能量的证明。\n己方全队角色六种属性抗性各提高20点。\n（火、冰、电、声波、毒、激光）"),
        new(EventItem.FinalHit, "最后一击", "final-title-",
            $"最后一击\n你开了最后一枪，并且活了下来。\n在「{WorldBossPhaseTwoQuest.BossName}」讨伐中打出最后一击的证明。\n全队基础攻击暴击+5%"),
        new(EventItem.Disaster, "灾难的重组", "disaster-title-",
            "灾难的重组\n那年冬天，一场大停电让这片废土一度沉寂。猎人们没有离开，以信念与陪伴撑起新的世界。为铭记这次重生，诞生了绝版纪念称号「灾难的重组」\n外观称号，无属性加成"),
        new(EventItem.Card, "纪念名片", "", "活动纪念名片\n印着你的名字。总部只印错了一回。\n全服能量收集到100%的纪念。"),
    ];

    public static void OpenSkins(Action done)
    {
        // With vehicle skins enabled another menu takes over and nothing is read here. Otherwise
        // both reads come before the list, which counts cannon skins from Inventory and the effect
        // from Energy.
        if (WorldBossVehicleSkins.Enabled) WorldBossVehicleSkinMenu.Open(done);
        else Open(async service =>
        {
            await service.RefreshSkins();
            await service.ReadEnergy();
        }, ShowSkins, done);
    }

    public static void OpenTitles(Action done) => Open(service => service.ReadEnergy(), ShowAll, done);

    static void Open(Func<WorldBossOnlineServices, Task> read, Action<Action> show, Action done)
    {
        var leave = WorldBossMenu.WayBack(done);
        if (WorldBossOnlineServices.Current is not { Live: true }) WorldBossMenu.Show("请连接游戏后查看。", ("返回", leave));
        else WorldBossMenu.Read(read, () => show(leave));
    }

    static void ShowSkins(Action leave)
    {
        void Again() => ShowSkins(leave);
        var service = WorldBossOnlineServices.Current;
        // Stays null without energy or a won effect, and then each effect shows 0. Otherwise the
        // one with this id shows 1.
        string? won = service?.Energy?.attackEffect?.id;
        WorldBossMenu.Show("皮肤",
        [
            ($"815核爆（{service?.Inventory?.skins?.Length ?? 0}）", () => ShowCannons(Again)),
            .. WorldBossAttackEffect.All.Select(effect => ($"{effect.Name}（{(effect.Id == won ? 1 : 0)}）", (Action)(() => ShowEffect(effect, Again)))),
            ("返回", leave),
        ]);
    }

    /// <summary>One of the three can be won, for one weapon at a time.</summary>
    static void ShowEffect(WorldBossAttackEffect effect, Action leave)
    {
        if (WorldBossOnlineServices.Current?.Energy is not { } energy) { leave(); return; }
        void Again() => ShowEffect(effect, leave);
        // Three cases: this effect is won, and can be given to a weapon or taken off; another is
        // won or no choice is left, and only the way back remains; or a choice is still open and
        // is spent after a yes. Again runs the test anew, so after a successful choice the menu
        // can move from the last case to the first.
        if (energy.attackEffect is { } won && won.id == effect.Id)
            WorldBossMenu.Show(effect.Name + (string.IsNullOrEmpty(won.weaponInstanceId) ? "（未装备）" : "（已装备）"),
                ("选择武器", () => ShowWeapons(effect, Again)), ("卸下特效", () => WorldBossMenu.Do("effect-unequip", Again, item: effect.Id)), ("返回", leave));
        else if (energy.attackEffect != null || energy.effectChoicesAvailable < 1) WorldBossMenu.Show($"尚未获得{effect.Name}皮肤。", ("返回", leave));
        else WorldBossMenu.Show($"选择{effect.Name}？", ("确定", () => WorldBossMenu.Do("open-reward", Again, EventItem.EffectChoice, item: effect.Id)), ("返回", leave));
    }

    static void ShowWeapons(WorldBossAttackEffect effect, Action leave)
    {
        var save = SaveManager.GetSavePlayer()!;
        // Searches bag, warehouse, what tanks carry and have mounted, and what actors wear. OfType
        // drops empty places. Fits lets through only weapons with an instanceId, which the request
        // below relies on.
        var fitting = save.items.Concat(save.warehouseList).Concat(save.tanks.SelectMany(tank => tank.items.Concat(tank.holes))).Concat(save.actors.SelectMany(actor => actor.equiped))
            .OfType<ItemInstance>().Where(effect.Fits).ToList();
        WorldBossMenu.ShowPages(fitting.Count == 0 ? "尚无对应属性的武器。" : "选择对应属性的武器",
            fitting.ConvertAll(weapon => (weapon.GetShowNamePlain(), (Action)(() => WorldBossMenu.Do("effect-equip", leave, weapon.instanceId!, item: effect.Id)))), leave);
    }

    /// <summary>Each cannon wears a skin of its own.</summary>
    static void ShowCannons(Action leave)
    {
        var all = WorldBossOnlineServices.Current?.Inventory;
        int count = all?.skins?.Length ?? 0, free = all?.skins?.Count(skin => skin.state == 0) ?? 0;
        // A cannon in the save gets a row only when the server's inventory lists its instanceId
        // too.
        var cannons = WorldBossSkinPresentation.Places(SaveManager.GetSavePlayer()!).Where(place => all?.cannons?.Contains(place.Cannon.instanceId) == true);
        WorldBossMenu.ShowPages(all?.open != 1 ? "皮肤功能尚未开放" : $"815核爆皮肤\n皮肤共{count}份，未装备{free}份",
            [.. cannons.Select(place => (place.Cannon.GetShowNamePlain(), (Action)(() => WorldBossSkinItemMenu.Open(place.Cannon, () => ShowCannons(leave)))))], leave);
    }

    static void ShowAll(Action leave)
    {
        if (WorldBossOnlineServices.Current?.Energy is not { } energy) { leave(); return; }
        WorldBossMenu.Show(Sized(Titles[0].Story), Titles.Select(title => (title.Name + StateOf(energy, title), (Action)(() => ShowOne(title, leave)))).Append(("返回", leave)));
        // The row number serves as an index into Titles, so the choices must keep that order with
        // the way back last. With four titles, rows 0 to 3 show their stories and row 4 the plain
        // heading.
        ChoicePanel.instance.onCursorChanged = row => AsidePanel.instance.OpenImmediate(Sized(row < Titles.Length ? Titles[row].Story : "称号"));
    }

    static string Sized(string text) => $"<size={LetterSize}>{text}</size>";
    /// <summary>
    /// Owned goes before being in the bag, so a title that is both shows as won.
    /// </summary>
    static string StateOf(WbEnergy energy, Title title) => WearerOf(energy, title).IsOwned ? "（已获得）" : IsInBag(energy, title) ? "（可解锁）" : "（未获得）";

    /// <summary>
    /// The card has no wearer. The last arm stands for the disaster title; a title added without an
    /// arm of its own would show that one's state.
    /// </summary>
    static (bool IsOwned, string? Actor) WearerOf(WbEnergy energy, Title title) => title.Id switch
    {
        EventItem.Fisher => (energy.fishingTitleOwned, energy.fishingTitleActorId),
        EventItem.FinalHit => (energy.finalHitTitleOwned, energy.finalHitTitleActorId),
        EventItem.Card => (energy.commemorativeCardOwned, null),
        _ => (energy.disasterTitleOwned, energy.disasterTitleActorId),
    };

    /// <summary>Won, and not unpacked yet.</summary>
    static bool IsInBag(WbEnergy energy, Title title) => energy.rewardBag?.Any(thing => thing.id == title.Id && thing.num > 0) == true;

    static void ShowOne(Title title, Action leave)
    {
        if (WorldBossOnlineServices.Current?.Energy is not { } energy) { leave(); return; }
        void Again() => ShowOne(title, leave);
        var (isOwned, actor) = WearerOf(energy, title);
        // A title counts as worn when any actor's id is told for it, not just the hero's.
        bool isWorn = !string.IsNullOrEmpty(actor), canWear = isOwned && title.Action != "";
        List<(string, Action)> rows = [];
        // Titles belong to the hero.
        if (canWear) rows.Add(isWorn ? ("卸下", () => WorldBossMenu.Do(title.Action + "unequip", Again)) : ("穿戴", () => WorldBossMenu.Do(title.Action + "equip", Again, ActorStat.HeroId)));
        else if (!isOwned && IsInBag(energy, title)) rows.Add(("解锁", () => WorldBossMenu.Do("open-reward", Again, title.Id)));
        // Leads to the list of titles and not out of the menu; leave is only passed on.
        rows.Add(("返回", () => ShowAll(leave)));
        // The name's length is the place to insert: 钓鱼佬 has 3 characters, so the state lands at
        // index 3, before the line break.
        WorldBossMenu.Show(Sized(canWear ? title.Story.Insert(title.Name.Length, isWorn ? "（已穿戴）" : "（未穿戴）") : title.Story), rows);
    }
}
