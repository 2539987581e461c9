namespace VantorMirrorBattle
{
    /// <summary>A battle that the battle server runs.</summary>
    public static class MirrorBattleGate
    {
        [NotBuilt] public static bool Active => false;
        /// <summary>Once a frame of the battle.</summary>
        [NotBuilt] public static void Tick() { }
    }
}

namespace Vantor
{
    /// <summary>Hands team battles to the battle server.</summary>
    public static class MirrorBattleProduct
    {
        [NotBuilt] public static void Tick() { }
        [NotBuilt] public static void SubmitTankChange(Battler unit) { }
        /// <summary>True when the server gets the command.</summary>
        [NotBuilt] public static bool SubmitFromUI(Battler user, BattleCommand? bc) => false;
    }
}
