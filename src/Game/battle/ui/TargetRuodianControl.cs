/*
 * Shows for each element how an enemy resists it, if the acting player's unit has the needed
 * skill. InitUserAndTarget reads six defence values, GetEnableIndex turns each into a mark number,
 * and the element's TargetRuodianItem keeps that number and blinks by itself in PhysicsStep.
 */
namespace Vantor;

/// <summary>What a target is weak (弱点) against, for hunters who have learned to see it.</summary>
public sealed class TargetRuodianControl : Component
{
    static readonly string[] Elements = ["fire", "ice", "electricity", "sound", "gas", "laser"];
    static readonly string[] Marks = ["resist_double", "resist_weak", "resist_half", "resist_immune"];

    public void InitUserAndTarget(Battler? user, Battler? target)
    {
        bool sees = user is { battlerTeam: BattlerTeam.Player, actorStat: { } member } && member.HasSkill("vantor_0004");
        var enemy = sees && target?.battlerTeam == BattlerTeam.Enemy ? target.enemyConfig : null;
        Entity.On = enemy != null;
        // The order must match Elements, since Blueprint makes the children in that order and
        // values are given out by position.
        int[] values = enemy == null ? new int[6] : [enemy.defFire, enemy.defIce, enemy.defElectricity, enemy.defSound, enemy.defGas, enemy.defLaser];
        // A value of -300 gives 1 and 600 gives 3, while 100 gives -1, which matches no mark.
        foreach (var (element, item) in Entity.Children.ToArray().Index()) item.Need<TargetRuodianItem>().enableIndex = enemy == null ? -1 : GetEnableIndex(values[element]);
    }

    /// <summary>Takes double damage, more, less or none; -1 for nothing special.</summary>
    public static int GetEnableIndex(int value) => value switch { <= -512 => 0, <= -256 => 1, >= 512 => 3, >= 256 => 2, _ => -1 };

    public static Entity Blueprint()
    {
        var line = Ui.Box(null, "Ruodian", "B", 0, 0, 700, 72);
        line.Add<TargetRuodianControl>();
        foreach (var (index, element) in Elements.Index())
        {
            // Six boxes 115 wide at steps of 117 fill the 700 exactly: 5 × 117 + 115.
            var item = Ui.Ground(Ui.Box(line, element, "L", 117 * index, 0, 115, 70), "box");
            item.Add<TargetRuodianItem>();
            Ui.Inlay(item, "element_" + element, "L", 8, 0, 50, 50);
            foreach (var mark in Marks) Ui.Picture(item, mark, "R", -6, 0, 50, 62, Ui.Art(mark)).Entity.Hide();
        }
        return line;
    }
}

/// <summary>One element. Its mark blinks.</summary>
public sealed class TargetRuodianItem : Component
{
    public int enableIndex = -1;
    public bool show;
    public float timer;

    protected override void PhysicsStep()
    {
        // A mark is on for half a second, then off for as long. A new enableIndex shows at the
        // next flip.
        if ((timer += GameTime.Delta) < 0.5f) return;
        timer = 0;
        show = !show;
        for (int i = 0; i < 4; i++) if (Entity.Child(i) is { } mark) mark.On = show && i == enableIndex;
    }
}
