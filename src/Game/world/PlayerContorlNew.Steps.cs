namespace Vantor;

/// <summary>What lies on the cell that a step has reached: a way to another map, an event, an area of encounters.</summary>
public sealed partial class PlayerContorlNew
{
    /// <summary>Areas that the leader stands in, the first one entered first. One may stand there twice.</summary>
    public readonly List<Entity> stayTriggerObj = [];

    protected override void ShapeEntered(Shape mine, Shape other) { if (!mine.Solid) stayTriggerObj.Add(other.Entity); }
    protected override void ShapeLeft(Shape mine, Shape other) { if (!mine.Solid) stayTriggerObj.Remove(other.Entity); }

    /// <summary>A step begins (true) or is complete (false).</summary>
    public void SwithStep(bool v)
    {
        isMovingFlag = v;
        if (v) return;
        zhongsuanStep++;
        OnStepFinish();
    }

    public void OnStepFinish()
    {
        if (zhongsuanStep > 3)
        {
            zhongsuanStep = 0;
            World.OnTriggerZhongsuan();
        }

        stayTriggerObj.RemoveAll(area => !area.Exists());
        if (Reached(MapLayer.Way) is { } way)
        {
            World.isFrozenStep = false;
            World.OnTP(way.Need<TpsiteControl>());
        }
        else if (Reached(MapLayer.StepEvent) is { } found) found.Need<I_Event>().ExcuteEvent(() => { });
        else if (Reached(MapLayer.Encounter) != null) StepAmongEnemies();
        else (nowAreaConfig, stepForEnemy) = (null, 0);
    }

    Entity? Reached(int layer) => stayTriggerObj.FindLast(area => area.Layer == layer);

    void StepAmongEnemies()
    {
        nowAreaConfig = World.GetAreaConfigNow();
        float increment = Dice.Range(GameSetting.STEP_ENEMY_X, GameSetting.STEP_ENEMY_Y);
        if (RuntimeTuning.EncounterRateScaleEnabled) increment *= RuntimeTuning.EncounterRateScale;

        var save = SaveManager.GetSavePlayer()!;
        string spray = save.penwuId ?? "";
        if (spray == "") { HandleStepForEnemyCommon(increment); return; }
        increment *= spray switch { "penwu_bidi" => 0.5f, "penwu_suodi" => 2, _ => 1 };
        if (--save.penwuNum > 0) { HandleStepForEnemyCommon(increment); return; }

        (save.penwuId, save.penwuNum) = ("", 0);
        canOperate = false;
        World.Tell(StringUtil.GetNameById(spray) + "的效果结束了！", () =>
        {
            canOperate = true;
            HandleStepForEnemyCommon(increment);
        });
    }

    /// <summary>Fills the encounter meter.</summary>
    public void HandleStepForEnemyCommon(float increment)
    {
        stepForEnemy += increment;
        if (stepForEnemy < 1) return;
        stepForEnemy = 0;
        World.OnStepForEnemy(nowAreaConfig);
    }
    public void InitStepForEnemy() => stepForEnemy = 0;
}
