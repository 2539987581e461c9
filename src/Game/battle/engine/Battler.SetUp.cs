namespace Vantor;

/// <summary>Three ways to set up a unit; one of them runs once a battle, after the side is known.</summary>
public sealed partial class Battler
{
    /// <summary>The middle of a person above the feet, and the muzzle of an enemy that has none of its own.</summary>
    static readonly Vector3 PersonMiddle = new(0, 0.36f, 0), PlainMuzzle = new(0, 1.05f, 0);

    const float OrdersInDepth = 20, FieldDepth = 4;

    // ---- Members ----
    public void InitForPlayer(ActorStat actorStat, int sort)
    {
        TeamBattleClient.RegisterUnit(this, NetSession.AccountId);
        battlerName = ActorNameLookup.Of(actorStat.id);
        TakeMember(actorStat, sort, SaveManager.GetSavePlayer()!, ActorSkinResolver.Of(actorStat.id));
        GetBattleStartBuff();
    }

    public void InitForRemotePlayer(ActorStat actorStat, int sort, SavePlayer remoteSp)
    {
        remoteSpOwner = remoteSp;
        battlerName = remoteSp.nameDic.GetValueOrDefault(actorStat.id, actorStat.id);
        TakeMember(actorStat, sort, remoteSp, ActorSkinResolver.Of(actorStat.id, remoteSp.actorSkinDic.GetValueOrDefault(actorStat.id)));
        Log.Info($"[TeamBattle] 远程单位 {actorStat.id} tankId=[{actorStat.tankId}] → {(tankStat == null ? "步行" : "乘车 " + tankStat.dipanId)}");
        if (tankStat != null) tankStat.InitOnBattleStart(actorStat);
        if (battlerTeam == BattlerTeam.Enemy) MirrorVisualsForEnemySide();
        GetBattleStartBuff();
    }

    void TakeMember(ActorStat member, int place, SavePlayer owner, ActorAppearance? look)
    {
        battleArr = look?.Battle ?? [];
        (actorStat, sort, playerStartHp, speed) = (member, place, member.hp, member.GetSpeed());
        actorConfig = DataUtil.GetActorConfigForBattle(member.id);
        tankStat = string.IsNullOrEmpty(member.tankId) ? null : owner.GetTankStatById(member.tankId);
        if (BattleRules.LocalArena) ArenaRegisteredTank = tankStat;

        // A unit that is used again may still carry the tank of somebody else.
        Entity.Find(TankModel.Name)?.Destroy();
        var chassis = tankStat == null || tankStat.tankSituation == TankEquipSituation.Broken ? null : ChassisOf(tankStat);
        if (chassis == null) tankStat = null;
        else ShowTank(tankStat!, chassis);

        spriteRenderer = Get<SpriteRenderer>();
        UpdateSprite();
        WeaponAtRest.Give(this, look?.IsDefaultSkin == true);
        TakePlace(Entity.Position);
    }

    /// <summary>The unit stands there from now on: it comes back to it after an attack, and is hit there.</summary>
    internal void TakePlace(Vector3 place)
    {
        Entity.Position = startPos = place;
        centerPos = place + PersonMiddle;
    }

    /// <summary>All hired tanks may share one look. Without any the member fights on foot.</summary>
    static string? ChassisOf(TankStat tank) =>
        DataUtil.tankConfigDic.ContainsKey(tank.dipanId) ? tank.dipanId : tank.dipanId.StartsWith("taxi_", StringComparison.Ordinal) ? "taxi_01" : null;

    void ShowTank(TankStat tank, string chassis)
    {
        var model = TankModel.Create(Entity, chassis);
        DiamondTankPresentation.PlaceBattleModel(model, chassis);
        SkinRemoteTank(model, tank);
        RefreshTankMaoyanAnim();
        model.Show();
        WorldBossVehicleSkinLayout.Apply(this);
    }

    /// <summary>Makes a tank model look like a player's tank.</summary>
    /// <param name="ti">The model.</param>
    public void SkinRemoteTank(Entity ti, TankStat remoteTank) => TransformUtil.SetTankInstance(ti, remoteTank);

    /// <summary>Turns an opponent round to face the party.</summary>
    public void MirrorVisualsForEnemySide()
    {
        foreach (var drawn in Entity.GetAll<SpriteRenderer>())
        {
            drawn.FlipX = !drawn.FlipX;
            if (drawn.Entity == Entity) continue;
            var place = drawn.Entity.LocalPosition;
            drawn.Entity.LocalPosition = place with { X = -place.X };
        }
    }

    // ---- Enemies ----
    /// <summary>The id must be known too.</summary>
    /// <param name="isSummon">The unit comes in the middle of a battle, and may have fallen before.</param>
    public void InitForEnemy(bool isSummon)
    {
        battlerName = givenName != "" ? givenName : StringUtil.GetNameById(id);
        enemyConfig = DataUtil.GetEnemyConfigForBattle(id);
        if (enemyConfig == null)
        {
            Log.Error($"[Battler] 敌人 {id} 完全没有配置（资源未加载？）→ 这只怪隐藏，不让协程死在这里");
            Entity.Hide();
            return;
        }
        (battleArr, spriteRenderer) = (enemyConfig.spriteArr, Get<SpriteRenderer>());
        Entity.Scale = enemyConfig.Entity.Scale;
        if (spriteRenderer != null) (spriteRenderer.Sprite, spriteRenderer.Tint, spriteRenderer.Material) = (battleArr.FirstOrDefault() ?? spriteRenderer.Sprite, Color.White, null);

        // Whoever stands further down stands in front.
        if (spriteRenderer != null) spriteRenderer.Order = (int)(OrdersInDepth * (1 - Entity.LocalPosition.Y / FieldDepth));

        enemyHp = enemyHpMax = givenHp > 0 ? givenHp : enemyConfig.hpMax;
        WorldBossBattle.ApplyFixed(this);
        WorldBossRemnant.Attach(this);
        WorldBossEnergyFight.Attach(this);
        (speed, shield, battleBuffDic, isKillBooked) = (enemyConfig.speed, enemyConfig.shiled, [], false);
        zhoumuNum = WorldBossBattle.IsFixed(this) ? 0 : SaveManager.GetSavePlayer()?.gameZhoumu ?? 0;

        TakeShape(enemyConfig);
        if (isSummon) foreach (var part in Entity.Children.ToArray()) part.Destroy();
        TakePoints(enemyConfig);
        startPos = Entity.Position;
        foreach (var buff in enemyConfig.startBuff) AddBuff(buff.id, buff.num);
    }

    /// <summary>What areas and clicks hit.</summary>
    void TakeShape(EnemyConfig config)
    {
        if (Get<Shape>() != null) return;
        if (config.Get<PolygonShape>() is { } polygon)
        {
            var outline = Entity.Add<PolygonShape>();
            (outline.Points, outline.Offset) = (polygon.Points, polygon.Offset);
            return;
        }
        var box = Entity.Add<BoxShape>();
        if (config.Get<BoxShape>() is { } given) { (box.Size, box.Offset) = (given.Size, given.Offset); return; }
        var picture = battleArr.FirstOrDefault()?.Size ?? new Vector2(0.9f);
        box.Size = Vector2.Max(picture * 0.9f, new(0.5f));
        box.Offset = new(0, box.Size.Y / 2);
    }

    /// <summary>From the definition's own objects, else from the points of its picture.</summary>
    void TakePoints(EnemyConfig config)
    {
        var points = BattlePoints.OfEnemy(id);
        centerPos = Entity.Position + (config.Entity.Find("centerpos")?.LocalPosition ?? points?.Middle ?? PersonMiddle);
        if (Entity.Find("firepos") != null) return;
        if (config.Entity.Find("firepos") is { } own)
        {
            own.Copy(Entity).LocalPosition = Vector3.Zero;
            return;
        }
        var muzzles = Entity.Add(new Entity("firepos"));
        var places = points?.Fire ?? [PlainMuzzle];
        for (int i = 0; i < places.Length; i++) muzzles.Add(new Entity((i + 1).ToString()) { LocalPosition = places[i] });
    }
}
