namespace Vantor;

/// <summary>Units that come into a running battle: enemies that are called, and an ally of the story.</summary>
public sealed partial class BattleManager
{
    const float SlideSeconds = 2, OutsidePicture = 9.5f;

    /// <summary>Living, waiting and fallen.</summary>
    public IEnumerable<Battler> GroupEnemies => battlerParent.Find("EnemyGroup")?.Children.ToArray().Select(child => child.Get<Battler>()).OfType<Battler>() ?? [];

    /// <summary>A waiting enemy of the group; none when all are here.</summary>
    public Battler? GetToSummon() => AnyOf(GroupEnemies.Where(unit => unit.isSummon && IsHiddenFallen(unit)));
    /// <summary>An enemy of the group that is out of the battle, whether it waits or has fallen.</summary>
    public Battler? GetHiddenFallen() => AnyOf(GroupEnemies.Where(IsHiddenFallen));

    static bool IsHiddenFallen(Battler unit) => unit.enemyHp < 1 && !unit.Entity.Shown;
    static Battler? AnyOf(IEnumerable<Battler> units) => units.ToArray() is { Length: > 0 } all ? all[Dice.Range(0, all.Length)] : null;

    /// <summary>It acts from the next round on.</summary>
    public void HandleSummon(Battler battler)
    {
        int before = enemyNameDic.GetValueOrDefault(battler.id);
        enemyNameDic[battler.id] = before + 1;
        battler.battlerTeam = BattlerTeam.Enemy;
        battler.InitForEnemy(true);
        GoldBattleFacts.NewLife(battler.Entity.Id);
        battler.battlerName += StringUtil.GetSortName(before);
        var place = battler.Entity.LocalPosition;
        TeamBattleClient.BroadcastAct(battler, "summon", FormattableString.Invariant($"{battler.id}|{place.X:F2},{place.Y:F2}|{battler.battlerName}|{battler.legendLevel}"));
        battlers.Add(battler);
        battler.Entity.Show();
        AudioSEManager.GetInstance()?.OnEnemyShow();
    }

    /// <summary>Chisun joins with his tank.</summary>
    public void AddChisun(Action? onfinsh)
    {
        const string chisun = "chisun", tankId = "tank_tiezong";
        var save = SaveManager.GetSavePlayer()!;
        int place = playerInitCount++;
        if (PartyPlace(place) is not { } entity) { onfinsh?.Invoke(); return; }
        var stat = new ActorStat(chisun, 50) { tankId = tankId };
        // His own name and the tank's hold until the story goes on.
        (save.nameDic[chisun], save.nameDic[tankId]) = ("赤隼", "铁鬃");

        entity.Hide();
        var unit = entity.Need<Battler>();
        unit.battlerTeam = BattlerTeam.Player;
        unit.InitForPlayer(stat, place);
        if (stat.hp > 0) battlers.Add(unit);
        if (unit.tankStat is { } tank)
        {
            tank.sp = tank.GetSpMax();
            tank.InitOnBattleStart(stat);
        }
        _ally = unit;
        TellAlly();
        unit.AddBuffSimple(BuffID.storyYanhu, 1);       // a mate hears of it once he knows him
        BattleMenuPanel.GetInstance()?.OnAddBattlerPlayer(unit, place);
        for (int i = 0; i < playerInitCount; i++) PartyPlace(i)?.Need<Battler>().TakePlace(new(GetPlayerInitPos(i), 0));

        var first = PartyPlace(0)?.Get<SpriteRenderer>();
        Turn();
        BattleMsgPanel.instance.Open("身后传来了履带声...", true, null, false);
        var end = GetPlayerInitPos(place);
        StartRoutine(HandleBattlerMove(entity, end with { X = OutsidePicture }, end, () => { Turn(); onfinsh?.Invoke(); }));

        void Turn() { if (first != null) first.FlipX = !first.FlipX; }
    }

    Entity? PartyPlace(int index) => battlerParent.Find("PlayerGroup")?.Child(index);

    public IEnumerable<Wait> HandleBattlerMove(Entity chisunObj, Vector2 startPos, Vector2 endPos, Action? onfinsh)
    {
        chisunObj.Show();
        for (float time = 0; time < SlideSeconds && chisunObj.Exists(); time += GameTime.Delta)
        {
            chisunObj.Position = new(Vector2.Lerp(startPos, endPos, time / SlideSeconds), 0);
            yield return Wait.PhysicsStep;
        }
        if (chisunObj.Exists()) chisunObj.Position = new(endPos, 0);
        onfinsh?.Invoke();
    }
}
