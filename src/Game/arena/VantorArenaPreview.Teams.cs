/*
 * Serialises a party's leading members with their tanks into a snapshot, and rates a team by
 * adding up health, armour, defence, level and best weapon of each member.
 */
namespace Vantor;

/// <summary>How a party becomes a registered team, and how strong it is.</summary>
public sealed partial class VantorArenaPreview
{
    const int MostMembers = 4;

    /// <summary>The first four members and their tanks.</summary>
    public static string MakeTeamSnapshot(SavePlayer save)
    {
        // Guests are left out before counting, so a guest in second place lets the fifth actor in.
        List<ActorStat> members = [.. save.actors.Where(member => !member.isGuest).Take(MostMembers)];
        return WireJson.Write(new TeamSnapshotSubset
        {
            actors = members, tanks = save.tanks.FindAll(tank => members.Exists(member => member.tankId == tank.id)),
            nameDic = save.nameDic, actorSkinDic = save.actorSkinDic,
        });
    }

    public static double PowerOf(SavePlayer team) => team.actors.Sum(member => PowerOf(member, team.GetTankStatById(member.tankId)));

    static double PowerOf(ActorStat member, TankStat? tank) => tank == null
        ? member.GetHpMax() + 4 * (member.GetDef() + Best(member.equiped.Take(3)) + member.level)
        : tank.GetSpMax() + member.GetHpMax() + 4 * (tank.GetDipanDef() + Best(tank.holes) + member.level);

    /// <summary>
    /// Needs at least one slot, which may be empty and then counts 0. Value 40 with two stars gives
    /// 50; negative stars add nothing.
    /// </summary>
    static int Best(IEnumerable<ItemInstance?> weapons) =>
        weapons.Max(weapon => DataUtil.TryGetItemData(weapon?.id, out var data) ? data.value + 5 * Math.Max(0, weapon!.affixStar) : 0);
}
