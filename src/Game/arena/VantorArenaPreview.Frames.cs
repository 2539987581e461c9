using System.Text.Json.Serialization;

namespace Vantor;

/// <summary>What a resolved round leaves behind, from the resolver over the server to the player.</summary>
public sealed partial class VantorArenaPreview
{
    public sealed class RoundFrame
    {
        public string? id;
        public int turn;
        /// <summary>None for a unit that has left the battle.</summary>
        public UnitFrame[]? units;
        public List<BattleEvent>? events;
        /// <summary>"Win", "Loss" or "Draw" for the challenger, after the last round only.</summary>
        public string? outcome;
        public long damage, received;
        public string? report;
        /// <summary>Added by the server, with the outcome.</summary>
        [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? score, delta;
    }

    public sealed class UnitFrame
    {
        public int side;
        public string? actor;
        public string key = "";
        public int hp, sp;
        public bool? mounted;
        public int? tankState;
        public bool silverArmorBroken;
        public WeaponState?[]? holes;
        public int[]? ammo, skillUses;

        public static UnitFrame Of(Battler unit)
        {
            var (member, tank) = (unit.actorStat!, ControlsEnabled ? unit.ArenaRegisteredTank : unit.tankStat);
            return new()
            {
                side = unit.battlerTeam == BattlerTeam.Player ? 0 : 1, actor = member.id, key = BattleUnitId.KeyOf(unit), hp = unit.GetHp(), sp = tank?.sp ?? 0,
                mounted = unit.tankStat != null, tankState = ControlsEnabled ? (int?)tank?.tankSituation : null, silverArmorBroken = unit.IsSilverArmorBroken,
                holes = tank?.holes.Select(weapon => weapon == null ? null : new WeaponState { state = (int)weapon.tankSituation, ammoNum = weapon.ammoNum }).ToArray(),
                ammo = tank?.ammos.Select(shell => shell?.num ?? 0).ToArray(),
                skillUses = [.. member.skills.Select(skill => skill?.useTimesLeft ?? 0)],
            };
        }
    }

    public sealed class WeaponState { public int state, ammoNum; }
}
