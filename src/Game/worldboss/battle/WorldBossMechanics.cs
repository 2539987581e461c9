namespace Vantor;

/// <summary>What a hit has done to the boss. Team-mates are told the number.</summary>
public enum WbHitKind { ShieldBroken = 1, WrongElement, Body, Immune, Missed }

/// <summary>The boss's shield and powers. Each round the shield rises with another element, and only a weapon of that element breaks it.</summary>
public sealed class WorldBossMechanics(int seed, int roundLimit)
{
    /// <summary>Numbers of the boss's actions.</summary>
    public const int Report = 0, Freezing = 1, StrongShot = 2, GroupAttack = 3;
    static readonly string[] _negative =
    [
        BuffID.ranshao, BuffID.bingdong, BuffID.ningsong, BuffID.liuxue, BuffID.madaifuxutuo, BuffID.zhongtiedan, BuffID.sleep, BuffID.beituxi, BuffID.hitDown, BuffID.saniao,
        BuffID.zhongGangdan,
    ];

    readonly Random _random = new(seed);
    /// <summary>By unit: the round in which it can act again.</summary>
    readonly Dictionary<string, int> _frozen = [];

    /// <summary>What the party has gained in this round.</summary>
    public WorldBossRoundBenefits Benefits { get; } = new(seed);
    public int Round { get; private set; }
    /// <summary>1 while it stands.</summary>
    public int Shield { get; private set; }
    public AttackProperty Property { get; private set; }
    /// <summary>In the order of the round.</summary>
    public int[] Actions { get; } = [Report, Freezing, StrongShot, GroupAttack];

    /// <summary>False for a round that has begun already.</summary>
    public bool BeginRound(int round)
    {
        if (round <= Round || roundLimit > 0 && round > roundLimit) return false;
        (Round, Shield, Property) = (round, 1, (AttackProperty)_random.Next((int)AttackProperty.Fire, (int)AttackProperty.Laser + 1));
        foreach (var (who, until) in _frozen) if (until <= round) _frozen.Remove(who);
        // The boss tells of his shield first.
        _random.Shuffle(Actions.AsSpan(1));
        return true;
    }

    /// <summary>As they stand at the one who runs the fight.</summary>
    public void Restore(int round, int shield, AttackProperty property) => (Round, Shield, Property) = (round, shield, property);

    /// <summary>Gives what the body takes, before it is known how much life is left. The hit that breaks the shield does nothing else.</summary>
    public (WbHitKind Kind, int Damage) Hit(int damage, AttackProperty element, bool isWeapon, bool isMiss)
    {
        if (Round < 1 || damage < 0 || !isWeapon) return (WbHitKind.Immune, 0);
        if (isMiss) return (WbHitKind.Missed, 0);
        if (Shield < 1) return (WbHitKind.Body, damage);
        if (element != Property) return (WbHitKind.WrongElement, 0);
        Shield = 0;
        return (WbHitKind.ShieldBroken, 0);
    }

    public void EndRound()
    {
        Shield = 0;
        Benefits.Clear();
    }

    /// <summary>Units that do not act in this round.</summary>
    public string[] Frozen
    {
        get => [.. _frozen.Keys.Where(IsFrozen)];
        set
        {
            _frozen.Clear();
            foreach (string who in value) Freeze(who);
        }
    }
    public bool IsFrozen(string who) => Round < _frozen.GetValueOrDefault(who);
    public void Freeze(string who) => _frozen[who] = Round + 1;
    /// <summary>False for who is not frozen.</summary>
    public bool Thaw(string who) => _frozen.Remove(who);

    /// <summary>These buffs never stick to him.</summary>
    public static bool IsNegative(string id) => _negative.Contains(id);
}
