namespace Vantor;

/// <summary>How the unit looks and moves. Every step calls back, also when the unit's object is gone.</summary>
public sealed partial class Battler
{
    // ---- Body and tank ----
    [NotBuilt] public void UpdateSprite() { }
    /// <summary>For enemies.</summary>
    [NotBuilt] public void UpdateSpriteForIndex(int index) { }
    public void ChangeSprite(int index) => spriteRenderer!.Sprite = battleArr[index];
    public void SetBattlePosture(int v) => ChangeSprite(v);
    /// <summary>Smoke (冒烟) over a damaged tank.</summary>
    [NotBuilt] public void RefreshTankMaoyanAnim() { }
    /// <summary>Gets on or off in the middle of a battle.</summary>
    [NotBuilt] public void OnChangeUpdown(Action? onfinish) => onfinish?.Invoke();
    [NotBuilt] public bool CanMountArenaTank => false;
    [NotBuilt] public void SetArenaMounted(bool mounted) { }

    // ---- Places ----
    /// <summary>Where the effect of a hit appears.</summary>
    public Vector3 GetDefAnimPos(bool isFeet) => DiamondTankPresentation.BattleModelOffset(this) + (isFeet ? Entity.Position : centerPos);
    public Vector3 GetRangeAimPos() => tankStat?.dipanId == "tank_xslm" ? centerPos : GetDefAnimPos(false);
    [NotBuilt] public Entity? FindFirePosOrNull(string str) => null;
    [NotBuilt] public Vector3 GetFirePos(string str) => Entity.Position;
    [NotBuilt] public Entity GetFirePosTrans(string str) => Entity;

    // ---- Short movements ----
    /// <summary>True when the unit can run no routine; the callback has then been called.</summary>
    /// <param name="what">Names the step in the log.</param>
    [NotBuilt] public bool SkipRoutineIfInactive(Action? onfinish, string what) => false;
    [NotBuilt] public void Flash(Material?[] matArr, Action? onfinish) => onfinish?.Invoke();
    /// <summary>Stands so far from its place.</summary>
    [NotBuilt] public void Offset(Vector3 offset) { }
    [NotBuilt] public void OffsetAnim(Action? onfinish, Vector3 offset) => onfinish?.Invoke();
    /// <summary>An attack with bare hands.</summary>
    [NotBuilt] public void HandlePlayerEmpty(BattleCommand bc, Action? onfinish) => onfinish?.Invoke();
    /// <param name="defAC">The sound of the hit.</param>
    [NotBuilt] public void HandlePlayerNearAtk(BattleCommand bc, Clip? defAC, Action? onfinish) => onfinish?.Invoke();

    public void PlaySE(Clip? audioClip) { if (Entity.Shown) Get<AudioPlayer>()?.PlayOnce(audioClip); }
    public void StopSE() { if (Entity.Shown) Get<AudioPlayer>()?.Stop(); }

    // The overlay of an area lies on a layer of its own.
    protected override void ShapeEntered(Shape mine, Shape other) { if (other.Layer == 19) isRangeSelect = true; }
    protected override void ShapeLeft(Shape mine, Shape other) => isRangeSelect = false;
}
