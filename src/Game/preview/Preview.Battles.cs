/*
 * Opens a battle chosen by a text name. OpenAttack equips the hero for a single fight, while
 * OpenBattle picks a routine by name; both hand the routine to InWorld and return false for a name
 * they cannot use. In the guest battles the preview plays the host itself: it writes the messages
 * as JSON and feeds them to TeamBattleClient.OnFrame. The order of those messages matters, since
 * later ones name fighters that exist only once the battle has been set up.
 */
namespace Vantor;

/// <summary>Battles: against groups, other players and the world boss, alone or as the guest of a mate.</summary>
public static partial class Preview
{
    /// <summary>Decides the world boss's shields and what breaking them brings.</summary>
    public static int BossSeed { get; set; } = 7;

    /// <summary>The hero alone, with this weapon as his first one, against somebody who bears much. "WEAPON/CHASSIS" gives him another tank, "WEAPON/FAMILY" one in its skin.</summary>
    public static bool OpenAttack(string name)
    {
        // "A/B" gives the item "A" and the tank "B"; without a slash the tank name is empty and
        // the tank of the save stays.
        string itemId = name.Split('/')[0], tankName = name[itemId.Length..].TrimStart('/');
        if (PrefabUtil.GetEnemyGroupObj("EG_20003") is not { } enemies) return false;
        InWorld(() => Fight(enemies));
        if (!DataUtil.TryGetItemData(itemId, out var item)) return false;
        var save = SaveManager.GetSavePlayer()!;
        // Keeps the first actor only; with a party of one the count is zero and nothing is
        // removed.
        save.actors.RemoveRange(1, save.actors.Count - 1);
        if (tankName != "" && !TakeTank(tankName, save)) return false;
        var (weapon, tank) = (new ItemInstance(itemId, 1, false, 0, 0), save.tanks[0]);
        // A weapon that is not for tanks is carried by hand: the hero gets out of his tank and
        // holds it in his first slot. The tank's holes are left alone.
        if (!DataUtil.IsTankWeapon(item.itemType))
        {
            (save.actors[0].tankId, save.actors[0].equiped[0]) = ("", weapon);
            return true;
        }
        // The item type is matched to the first kind of hole that takes it, and the slot is the
        // first hole of the chassis that lists this kind by name.
        var kind = Enum.GetValues<TankWeaponType>().First(type => DataUtil.IsMatchItemTypeAndHoleType(item.itemType, type));
        int slot = Array.FindIndex(BattlePoints.OfTank(tank.dipanId)!.Holes, hole => hole.ContainsKey(kind.ToString()));
        // A fresh array of the same length empties all holes, so the given weapon is the only one
        // mounted.
        tank.holes = new ItemInstance?[tank.holes.Length];
        (tank.holes[slot], tank.holeTypes[slot]) = (weapon, kind);
        return true;
    }

    static bool TakeTank(string name, SavePlayer save)
    {
        // The name may be the id of a chassis or a family of skins; the first chassis that fits
        // either way is taken. Without one the save's tank stays untouched.
        if (DataUtil.tankConfigDic.Keys.FirstOrDefault(id => id == name || WorldBossVehicleSkins.Family(id) == name) is not { } chassis) return false;
        save.tanks[0] = new TankStat(chassis, idRandom: false);
        save.actors[0].tankId = chassis;
        // A name that differs from the chassis found must have been a family, so the skin is worn.
        // The chassis "no6" gets one even when called by its id.
        if (chassis != name || chassis == "no6") WorldBossVehicleSkins.sample = new() { id = name, family = name, tankId = chassis, star = 7 };
        return true;
    }

    /// <summary>
    /// Fixed words are tried first; anything else is read as the name of an enemy group, optionally
    /// followed by "/mate" or "/foot".
    /// </summary>
    public static bool OpenBattle(string group)
    {
        if (group == "arena") { InWorld(FightPlayers); return true; }
        if (group == "boss") { InWorld(FightWorldBoss); return true; }
        if (group == "boss/mate") { InWorld(FollowMateToBoss); return true; }
        if (group is "marsh" or "hospital") { InWorld(() => FightShadow(WorldBossRemnant.Build(group == "hospital"))); return true; }
        if (group == "shadow") { InWorld(() => FightShadow(WorldBossEnergyFight.Build(WbEnergyContent.Load().monster))); return true; }
        // At most two parts: "X/mate" gives "X" and "mate", while "X/mate/foot" leaves
        // "mate/foot", which the check below refuses.
        string[] parts = group.Split('/', 2);
        string how = parts.ElementAtOrDefault(1) ?? "";
        if (PrefabUtil.GetEnemyGroupObj(parts[0]) is not { } enemies || how is not ("" or "mate" or "foot")) return false;
        InWorld(() =>
        {
            // Without a tank id every member fights on foot. This must happen before Fight starts
            // the battle.
            if (how == "foot") foreach (var member in SaveManager.GetSavePlayer()!.actors) member.tankId = "";
            StandWhereTheyLive(enemies);
            return how == "mate" ? FollowMate(enemies) : Fight(enemies);
        }, HomeOf(enemies));
        return true;
    }

    /// <summary>The map on which one meets them by chance.</summary>
    static string? HomeOf(Entity enemies) => TownRegionWorld.Definitions.areas.Exists(area => area.groups.Contains(enemies.Name)) ? "大地图"
        : Templates.All("Prefab/GameScene").FirstOrDefault(map => map.GetAll<AreaConfig>().Exists(area => Lives(enemies, area)))?.Name;

    /// <summary>
    /// Compares names rather than objects; a row without a group does not match.
    /// </summary>
    static bool Lives(Entity enemies, AreaConfig area) => area.enemyGroupList.Exists(row => row.enemyGroup?.Name == enemies.Name);

    /// <summary>Behind the battle lies that country, and some fight nowhere else.</summary>
    static void StandWhereTheyLive(Entity enemies)
    {
        var world = GameManager.instance;
        foreach (var area in world.GetSceneActive()!.GetAll<AreaConfig>().Where(area => Lives(enemies, area)))
        {
            var (min, max) = area.Need<Shape>().Bounds;
            // Tries points two apart, starting one inside the bounds: from 0 to 6 these are 1, 3
            // and 5.
            for (float y = min.Y + 1; y < max.Y; y += 2)
                for (float x = min.X + 1; x < max.X; x += 2)
                {
                    world.player!.Position = new(x, y, world.player.Position.Z);
                    // A point within the bounds need not belong to this area, so the game itself
                    // is asked after each move. The first hit ends the search; without any, the
                    // player stays at the last point tried.
                    if (world.GetAreaConfigNow() == area) return;
                }
        }
    }

    static IEnumerable<Wait> FightShadow(EnemyConfig shadow) => Fight(RuntimeEnemyGroup.Build(BattleSpec.New().Add(shadow.id, 0, 0, 0))!);

    /// <summary>As a guest in the battle of a mate, whose party is the same. Each enemy attacks once, then the party is asked.</summary>
    static IEnumerable<Wait> FollowMate(Entity enemies)
    {
        const int room = 1, host = 2;
        // Differs from the host's id, so the player is the guest and not the sender of the frames.
        NetSession.AccountId = 1;
        TeamBattleClient.OnInvitedToBattle(room, host, "铁锅");
        (BattleParam.encounterEnemyGroup, BattleParam.isBoss) = (enemies, false);
        // Called without arguments, hence BattleParam is filled first. The ids and places found
        // here go into the setup, and the guest's battle gets the same enemies.
        var (ids, places) = BattleManager.BuildTentativeEnemiesInfo();
        TeamBattleClient.OnFrame(TeamBattleClient.TSetup, room, WireJson.Write(new SetupPayload
        {
            accountId = host, enemyPrefab = enemies.Name, team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), enemies = ids, enemyPos = places,
        }));
        List<Battler> attackers = [];
        // Each check fills the list anew, so the loop below works with the enemies that ended the
        // wait. Before the battle exists the list is empty.
        yield return Wait.Until(() => (attackers = BattleManager.GetInstance()?.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy) ?? []).Count > 0);
        // Each enemy uses the first of its actions; one without actions is passed over.
        foreach (var enemy in attackers)
            if (enemy.enemyConfig?.enemyActionObj is [var attack, ..])
                Tell(new() { kind = "enemy", who = TeamBattleClient.WhoOf(enemy), arg = attack.Name, targets = $"{host}:{ActorStat.HeroId}" });
        Tell(new() { kind = "cmdOpen" });

        static void Tell(ActPayload act) => TeamBattleClient.OnFrame(TeamBattleClient.TAct, room, WireJson.Write(act));
    }

    /// <summary>The same against the world boss: his shield is broken, one member is frozen, and the party has a benefit.</summary>
    static IEnumerable<Wait> FollowMateToBoss()
    {
        PreviewSave.BeginDevour();
        // The login begun above ends any fight, so the invitation has to wait for the next frame.
        yield return Wait.Frame;
        const int room = 1, host = 2;
        // Counted up with each state sent: the three below carry 1, 2 and 3.
        int revision = 0;
        string party = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer());
        TeamBattleClient.OnInvitedToBattle(room, host, "铁锅");
        WorldBossFeature.Instance!.api = PreviewBoss.Client();
        Tell(TeamBattleClient.TSetup, new SetupPayload { accountId = host, team = party, worldBoss = PreviewBoss.StartOfTeam });
        // The setup takes effect over some frames, and the boss can be named in messages only when
        // he stands among the battlers.
        yield return Wait.Until(() => BattleManager.GetInstance()?.battlers.Exists(WorldBossBattle.IsFixed) == true);
        string boss = TeamBattleClient.WhoOf(BattleManager.instance.battlers.Find(WorldBossBattle.IsFixed));
        Tell(TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 3 });
        // Shield whole, then the cast, then the hero frozen; next the hit that breaks the shield,
        // the state with the benefit, and a hit of 1500 on the body. Each state follows the event
        // that explains it.
        State(shield: 1, WbBreakBenefit.None);
        Tell(TeamBattleClient.TAct, new ActPayload { kind = "worldBossCast", who = boss, arg = "2", targets = $"{host}:{ActorStat.HeroId}" });
        State(shield: 1, WbBreakBenefit.None, $"{host}:{ActorStat.HeroId}");
        Hit(WbHitKind.ShieldBroken, 0);
        State(shield: 0, WbBreakBenefit.Burst, $"{host}:{ActorStat.HeroId}");
        Hit(WbHitKind.Body, 1500);
        Tell(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });

        // Sends the whole state each time. Leaving out the frozen members sends an empty list, so
        // the hero is named again for as long as he is to stay frozen.
        void State(int shield, WbBreakBenefit benefit, params string[] frozen) => Tell(TeamBattleClient.TAct, new ActPayload
        {
            kind = "worldBossState", who = boss, arg = WireJson.Write(new WbMechanicFrame
            {
                sessionId = PreviewBoss.StartOfTeam.sessionId!, round = 3, shield = shield, property = (int)AttackProperty.Ice, benefitKind = (int)benefit, benefitRevision = ++revision, frozen = frozen,
            }),
        });
        // The health left is counted from the starting value, not from the hit before. That adds
        // up here because only one of the two hits does damage.
        void Hit(WbHitKind kind, int damage) => Tell(TeamBattleClient.TDamage, new DamagePayload
        {
            who = boss, atk = $"{host}:main2", wbKind = (int)kind, wbProperty = (int)AttackProperty.Ice, dmg = damage, hp = (int)PreviewBoss.StartOfTeam.bossData!.curHp - damage,
        });
        static void Tell(int type, object body) => TeamBattleClient.OnFrame(type, room, WireJson.Write(body));
    }

    /// <summary>
    /// Has no yield, so the battle starts at the call itself and the empty sequence leaves nothing
    /// to wait for.
    /// </summary>
    static IEnumerable<Wait> Fight(Entity enemies)
    {
        GameManager.instance.OnBattleForEnemyGroup(enemies);
        return [];
    }

    /// <summary>The party against itself, as a ranked match.</summary>
    static IEnumerable<Wait> FightPlayers()
    {
        VantorArenaPreview.GetInstance()!.Practise();
        return [];
    }

    /// <summary>Against a server that confirms everything.</summary>
    static IEnumerable<Wait> FightWorldBoss()
    {
        PreviewSave.BeginDevour();
        // A login ends any fight.
        yield return Wait.Frame;
        WorldBossBattle.Begin(PreviewBoss.Client(), PreviewBoss.Start, inTeam: false);
    }
}
