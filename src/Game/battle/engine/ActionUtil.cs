namespace Vantor;

/// <summary>Steps that many actions share.</summary>
public static partial class ActionUtil
{
    /// <summary>Hits of a close-combat attack that are still to be applied.</summary>
    public static List<(Battler target, DamageInput hit)> HandleNearAtkDamageInputList = [];

    /// <summary>One hit: how it looks, then what it does.</summary>
    /// <param name="isFeetAnim">The effect stands at the target's feet.</param>
    [NotBuilt] public static void HandleDamageCommon(Battler user, Battler target, Entity? defAnim, bool isFeetAnim, DamageInput damageInput, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void HandleDefAnim(Battler target, Entity? defAnim, bool isFeetAnim, Action? onfinish, bool flip) => onfinish?.Invoke();
    public static string GetActName(Entity go) => StringUtil.GetNameById(go.Name);

    /// <summary>For commands that nobody has aimed.</summary>
    [NotBuilt] public static void GetRandomTargetsForBC(BattleCommand autoBC, Action<List<Battler>> onfinish, Battler? targetDefault) => onfinish([]);
    /// <summary>As many shots as there are shells.</summary>
    public static void FixOriginTimesByAmmoNum(BattleCommand bc)
    {
        if (bc.itemInstance is { ammoNum: >= 0 } item) bc.originTimes = Math.Min(item.ammoNum * bc.originTimesMod, bc.originTimes);
    }

    [NotBuilt] public static BattleWeaponConfig? PlayerHoldWeapon(string id, Battler battler) => null;
    /// <summary>Hidden until the swing shows it.</summary>
    [NotBuilt] public static BattleWeaponConfig? PlayerHoldWeaponNearAtk(string id, Battler battler) => null;
    /// <summary>Also tells the team-mates about the buff.</summary>
    [NotBuilt] public static void CreateBuffAnimObj(Battler target, string animId) { }

    /// <summary>Close combat: swings first, hits later.</summary>
    /// <param name="defAC">The sound of the hit.</param>
    [NotBuilt] public static void HandleNearAtk(int originTimes, BattleCommand bc, Clip? defAC, SpriteRenderer playerSR, Sprite[] playerSpriteArr, SpriteRenderer holdWeaponSR, BattleWeaponConfig bwc, Entity holdWeaponObj, Vector3 startpos, Vector3 endpos, Battler target, Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public static void HandleNearAtkDamage(Action? onfinish, int handleIndex) => onfinish?.Invoke();
}
