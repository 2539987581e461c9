namespace Vantor;

/// <summary>
/// Another player's party. His steps arrive at uneven times; they are played a moment later at the distances in which he made them, so he walks as
/// smoothly here as there. He and his followers are figures like one's own followers: they walk from cell to cell along a trail.
/// </summary>
public sealed class RemoteAvatar(GameManager world, Vector2 at)
{
    /// <summary>Seconds behind the sender. A step on foot lasts 0.2, and lines are rarely later than that.</summary>
    const double SnapshotDelay = 0.22;
    /// <summary>So long after the next step is due he reaches this cell: he never stands still between two.</summary>
    const double Overlap = 0.05;
    const double UsualStep = 0.2, LongestStep = 0.7;
    const double ClockHolds = 10;
    const float LeastSpeed = 1.5f, MostSpeed = 12, SnapJumpCells = 4;
    const int Order = 28;

    sealed record Follower(string Unit, TeamFollowerControl Walker) { public string? Vehicle; }

    readonly TeamFollowerControl _leader = NewFigure(world, at);
    readonly Queue<(double Due, ScenePlayerInfo Step)> _steps = [];
    List<Follower> _followers = [];
    ScenePlayerInfo _last = new();
    /// <summary>This clock minus his; the quickest message knows it best.</summary>
    double _clockOffset = double.MaxValue;
    double _clockSetAt, _lastStepAt;
    double _lastDue;
    int _lastSeq;

    public string HeroName => _last.name ?? "";
    public bool Exists => _leader.Entity.Exists();
    public Vector3 Position => _leader.Entity.Position;
    IEnumerable<TeamFollowerControl> All => _followers.Select(follower => follower.Walker).Prepend(_leader);

    static TeamFollowerControl NewFigure(GameManager world, Vector2 at)
    {
        var figure = world.teamFollowerPrefab!.Copy(world.player!.Parent);
        figure.Name = "RemotePlayer";
        // Nobody bumps into him.
        foreach (var shape in figure.GetAll<Shape>()) shape.Destroy();
        figure.Position = new(at.X, at.Y, world.player.Position.Z);
        return figure.Need<TeamFollowerControl>();
    }

    /// <summary>How he looks and where he stands, without a walk there.</summary>
    public void Apply(ScenePlayerInfo player)
    {
        bool jumps = _last.locId == null || Vector2.Distance(new(_last.x, _last.y), new(player.x, player.y)) > 0.01f;
        _last = player;
        // He may have started his game anew: then it counts and measures from the beginning.
        if (player.seq < _lastSeq) _clockOffset = double.MaxValue;
        _lastSeq = player.seq;
        if (_leader.faceTeamer == null && _leader.spriteArrDown.Length == 0) _leader.Init(null, FramesOf(player.unitId, player.vehicleId, player.skinId));
        else _leader.Wear(FramesOf(player.unitId, player.vehicleId, player.skinId));
        _leader.directionRecord = player.dir is { Length: > 0 } way ? way : "Down";
        _leader.UpdateSprite();
        Name(player.name ?? "");
        Follow(player.followers ?? []);
        if (!jumps) return;
        _steps.Clear();
        Place(new(player.x, player.y));
    }

    public void SayHeLeft() => Name(_last.name + "（离开）");

    void Name(string name)
    {
        if (_leader.Entity.GetAll<HeadNamePlate>().FirstOrDefault() is not { } plate) return;
        plate.SetName(name);
        plate.SetTitle(_last.titleId);
    }

    void Place(Vector2 cell) { foreach (var walker in All) walker.ResetTrailPosition(new(cell.X, cell.Y, walker.Entity.Position.Z)); }

    void Follow(FollowerWrap[] wanted)
    {
        var before = _followers;
        _followers = [];
        var ahead = _leader.Entity;
        foreach (var member in wanted)
        {
            var known = before.Find(follower => follower.Unit == member.unitId);
            if (known != null) before.Remove(known);
            else known = new(member.unitId ?? "", NewFigure(world, new(_leader.Entity.Position.X, _leader.Entity.Position.Y)));
            known.Vehicle = member.vehicleId;
            var frames = FramesOf(member.unitId, member.vehicleId, member.skinId);
            if (known.Walker.faceTeamer != ahead) known.Walker.Init(ahead, frames); else known.Walker.Wear(frames);
            if (known.Walker.spriteRender is { } picture) picture.Order = Order - _followers.Count;
            foreach (var plate in known.Walker.Entity.GetAll<HeadNamePlate>()) plate.Entity.Hide();
            ahead = known.Walker.Entity;
            _followers.Add(known);
        }
        foreach (var gone in before) gone.Walker.Entity.Destroy();
    }

    /// <summary>Steps may come late and twice.</summary>
    public void QueueMove(ScenePlayerInfo step)
    {
        if (step.seq <= _lastSeq && step.seq > 0) return;
        _lastSeq = step.seq;
        double offset = GameTime.Unscaled - step.ts;
        // A clock stands still while its game loads. It is compared again after a rest, where nobody sees it.
        bool hasRested = step.ts - _lastStepAt > LongestStep && GameTime.Unscaled - _clockSetAt > ClockHolds;
        if (hasRested || offset < _clockOffset) (_clockOffset, _clockSetAt) = (offset, GameTime.Unscaled);
        _lastStepAt = step.ts;
        _steps.Enqueue((step.ts + _clockOffset + SnapshotDelay, step));
    }

    /// <summary>Whoever fights has left the map, but for his tank.</summary>
    /// <param name="isSeen">Not while this player fights.</param>
    public void Tick(bool isSeen)
    {
        _leader.Entity.On = isSeen && IsOnMap(_last.vehicleId);
        foreach (var follower in _followers) follower.Walker.Entity.On = isSeen && IsOnMap(follower.Vehicle);
        bool IsOnMap(string? vehicle) => _last.state == 0 || !string.IsNullOrEmpty(vehicle);

        while (_steps.TryPeek(out var next) && next.Due <= GameTime.Unscaled)
        {
            _steps.Dequeue();
            // Until the next one is known, he goes on as before.
            double lasts = _steps.TryPeek(out var after) ? after.Due - next.Due : next.Due - _lastDue;
            _lastDue = next.Due;
            Walk(next.Step, lasts is > 0.02 and < LongestStep ? lasts : UsualStep);
        }
    }

    /// <param name="lasts">Seconds until his next step begins.</param>
    void Walk(ScenePlayerInfo step, double lasts)
    {
        var from = _leader.trailEnd;
        var to = new Vector3(step.x, step.y, from.Z);
        float distance = Way(from, to);
        _last = step;
        if (distance > SnapJumpCells) { Place(new(step.x, step.y)); return; }
        if (!_leader.Entity.On) { Skip(to); return; }
        float speed = Math.Clamp((float)((Way(Position, from) + distance) / (lasts + Overlap)), LeastSpeed, MostSpeed);
        foreach (var walker in All) walker.moveSpeed = speed;
        // A step that was lost leaves a corner; the last part of the way goes where he looks.
        bool isUpright = step.dir is "Up" or "Down";
        if (from.X != to.X && from.Y != to.Y) Lead(isUpright ? to with { Y = from.Y } : to with { X = from.X });
        Lead(to);
    }

    /// <summary>
    /// Figures that are hidden do not walk, and would run all the way at once when this player's battle is over. So each stands on the cell of
    /// the one ahead.
    /// </summary>
    void Skip(Vector3 cell)
    {
        foreach (var walker in All)
        {
            var left = walker.trailEnd;
            walker.ResetTrailPosition(cell);
            cell = left;
        }
    }

    static float Way(Vector3 from, Vector3 to) => MathF.Abs(to.X - from.X) + MathF.Abs(to.Y - from.Y);

    void Lead(Vector3 cell) { foreach (var walker in All) cell = walker.MoveToPos(cell); }

    public void Destroy() { foreach (var walker in All) if (walker.Entity.Exists()) walker.Entity.Destroy(); }

    static WalkFrames FramesOf(string? unit, string? vehicle, string? skin)
    {
        if (!string.IsNullOrEmpty(vehicle))
        {
            if (DataUtil.GetTankConfigSafe(vehicle) is { } chassis) return new(chassis.spriteArrUp, chassis.spriteArrDown, chassis.spriteArrLeft, chassis.spriteArrRight);
            Log.Warning("[SameScreen] 找不到战车图 vehicleId=" + vehicle);
        }
        return (ActorSkinResolver.Of(unit, skin) is { Down.Length: > 0 } own ? own : ActorSkinResolver.Of(ActorStat.HeroId)) is { } look ? new(look.Up, look.Down, look.Left, look.Right) : default;
    }
}
