/*
 * Repairs the party's state on entering the world and after a battle. RunOnce calls Check until a
 * run settles matters, which _done records until ResetForWorldEntry clears it. RunAfterBattle
 * mends only the position, and only for a living party outside battle. Both go through
 * UnstickIfOffGridOrInsideWall, which chooses a cell and has Place move the leader; exceptions are
 * logged and go no further.
 */
namespace Vantor;

/// <summary>Mends what a loaded game or a battle may leave behind: a party that is all dead, and a leader inside a wall or off his cell.</summary>
public static class LoginSanityCheck
{
    /// <summary>Of the test for walls, in cells.</summary>
    public const float ProbeRadius = 0.28f;
    /// <summary>So far from the middle of a cell still counts as on it.</summary>
    public const float CellCenterEpsilon = 0.02f;

    /// <summary>
    /// The search takes the first free one, so straight neighbours are preferred to diagonal ones.
    /// </summary>
    static readonly (int X, int Y)[] Neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0), (-1, 1), (1, 1), (-1, -1), (1, -1)];

    /// <summary>For this visit to the world.</summary>
    static bool _done;

    public static void ResetForWorldEntry() => _done = false;

    public static void RunOnce()
    {
        if (_done) return;
        try { _done = Check(); }
        catch (Exception error)
        {
            // A failed check counts as done too, so it does not fail and log again on every call.
            Log.Warning("[体检] 跳过（异常）：" + error.Message);
            _done = true;
        }
    }

    /// <summary>False when a later call must look again.</summary>
    static bool Check()
    {
        if (IsAllDead())
        {
            if (InTeamBattleNow() || IsInBattleScene())
            {
                Log.Info("[体检] 全员阵亡，但本队正在同战战斗里 → 保持死亡状态（不改血），等本场结束再演复活");
                return false;
            }
            Log.Info("[体检] 全员阵亡且不在战斗中 → 走复活动画（文博复活流程）");
            if (GameManager.GetInstance() is not { } world || !world.player.Exists()) return false;
            // Set before the flow starts, so that a RunOnce reached while it runs does not start
            // it again.
            _done = true;
            world.ReviveAllDeadFlow();
        }
        else if (UnstickIfOffGridOrInsideWall(true)) Log.Info("[体检] 坐标不在格心或卡墙 → 已挪到最近空位");
        return true;
    }

    public static void RunAfterBattle()
    {
        try
        {
            // With false he is centred in his own cell or left alone, not carried to another one.
            if (!IsAllDead() && !InTeamBattleNow() && !IsInBattleScene() && UnstickIfOffGridOrInsideWall(false))
                Log.Info("[战后体检] 坐标不在格心或卡墙 → 已挪到最近空位（战后位移自愈）");
        }
        catch (Exception error) { Log.Warning("[战后体检] 跳过（异常）：" + error.Message); }
    }

    public static bool IsAllDead() => SaveManager.GetSavePlayer() is { actors.Count: > 0 } save && !save.HasLivingPartyLeader();
    public static bool InTeamBattleNow() => TeamBattleClient.InBattleNow || TeamBattleClient.WorldMoveLocked || TeamBattleClient.HasRemoteMate;
    public static bool IsInBattleScene() => GameManager.GetInstance()?.BattleSceneBusy() == true;

    /// <summary>True when the leader was moved.</summary>
    /// <param name="allowNeighbourSearch">Other cells may be tried too.</param>
    public static bool UnstickIfOffGridOrInsideWall(bool allowNeighbourSearch)
    {
        if (GameManager.GetInstance() is not { } world || !world.player.Exists()) return false;
        var here = world.player.Position;
        Vector3 cell = new(PlayerContorlNew.SnapCellCenter(here.X), PlayerContorlNew.SnapCellCenter(here.Y), here.Z);
        // At X 3.6 the middle is 3.5, and 0.1 is over the limit; 3.51 still counts as on it.
        bool offGrid = MathF.Abs(here.X - cell.X) > CellCenterEpsilon || MathF.Abs(here.Y - cell.Y) > CellCenterEpsilon;
        if (!offGrid && !InWall(here) && !InWall(cell)) return false;

        if (!IsFree(cell))
        {
            if (!allowNeighbourSearch) return false;
            IEnumerable<Vector3> others = [.. Neighbours.Select(step => cell + new Vector3(step.X, step.Y, 0)), new(0.5f, 0.5f, here.Z)];
            // Without the cast to a nullable, finding no free cell would give the zero vector,
            // which looks like a place.
            if (others.Where(IsFree).Select(place => (Vector3?)place).FirstOrDefault() is not { } free) return false;
            cell = free;
        }
        Place(world, cell);
        return true;
    }

    static bool IsFree(Vector3 cell) => !InWall(cell) && PlayerContorlNew.IsAuthoredFloor(cell);

    public static bool InWall(Vector3 point)
    {
        // From the middle of a cell the probe spans 0.22 to 0.78, clear of walls that fill the
        // next cells. Shapes of the leader and his followers are passed over, or he could count as
        // his own wall.
        foreach (var shape in Space.InCircle(new(point.X, point.Y), ProbeRadius))
            if (shape.Solid && shape.Entity.GetAbove<PlayerContorlNew>() == null && shape.Entity.GetAbove<TeamFollowerControl>() == null) return true;
        return false;
    }

    public static void Place(GameManager world, Vector3 point)
    {
        // OnNewScene sets the walking target with the position; a stale target would make the next
        // physics step walk him back.
        if (world.Leader is { } leader) leader.OnNewScene(point); else world.player!.Position = point;
        world.OnPlayerMoveEnd();
        PositionSync.Apply(SaveManager.GetSavePlayer()!);
    }
}
