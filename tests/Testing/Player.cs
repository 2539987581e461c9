using System.Numerics;
using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>Plays the world by keys alone, like somebody who looks where he goes, reads everything and shoots at whatever stands first.</summary>
public static class Player
{
    const int LongestWait = 60 * 60 * 10;
    const string Doctor = "砂原文博";
    static readonly (int X, int Y, int Key)[] Ways = [(0, 1, Key.Up), (0, -1, Key.Down), (-1, 0, Key.Left), (1, 0, Key.Right)];

    static GameManager World => GameManager.instance;
    static PlayerContorlNew Leader => World.Leader!;
    public static string Map => World.activeGameSceneId!;
    /// <summary>Cells have their middle at a half.</summary>
    public static (float X, float Y) Cell => (Middle(Leader.Entity.Position.X), Middle(Leader.Entity.Position.Y));
    static float Middle(float place) => MathF.Floor(place) + 0.5f;

    public static IEnumerable<string> OpenPanels => CanvasManager.instance.Entity.GetAll<Panel>().Where(panel => panel.Entity.Shown).Select(panel => panel.Entity.Name);
    public static string State => $"battle {World.BattleSceneBusy()}, held by {World.HeldBy}, blocked {World.WorldInputBlocked}, black {BlackPanel.instance.Entity.Shown}, may move {Leader.moveable} {Leader.canOperate}, walks {Leader.isMovingFlag}, HP {Leader.actorStat?.hp}, open: {string.Join(" ", OpenPanels)}, reads {MenuPanel.instance.activeUI?.Name}";
    public static bool IsFree =>
        GameManager.GetInstance() is { Leader: not null } && !World.BattleSceneBusy() && !World.isPause && !World.WorldInputBlocked && !BlackPanel.instance.Entity.Shown && Leader is { moveable: true, canOperate: true, isMovingFlag: false };

    public static int Battles { get; private set; }
    /// <summary>Battles after which he woke up at the doctor's.</summary>
    public static int Defeats { get; private set; }
    /// <summary>Frames from one press to the next while he reads and fights.</summary>
    public static int ReadingTime { get; set; } = 6;
    /// <summary>Fights for him. Without one he shoots at whatever stands first.</summary>
    public static Fighter? Fighter { get; set; }
    /// <summary>What he does for the party before he walks on. It may lead him elsewhere.</summary>
    public static Action? AfterBattle { get; set; }

    /// <summary>Reads on, fights and waits until the leader is free again. A name is taken as it stands, and a tank that is too heavy drops armour.</summary>
    public static void GoOn() => GoOn(Fighter, ReadingTime, _ => GetnamePanel.instance.Entity.Shown ? Key.Y : IsTooHeavy ? Key.Up : Key.A);

    /// <summary>The cursor begins on "no".</summary>
    static bool IsTooHeavy => World.isTankMoveLimit && YesNoPanel.instance is { Entity.Shown: true, curCursorIndex: 1 };

    /// <summary>The same, but closes what is open. Some texts want to be read, and a name needs a sign before Y takes it.</summary>
    public static void Leave(Fighter fighter) => GoOn(fighter, 6, frame => frame % 60 == 0 ? Key.A : GetnamePanel.instance.Entity.Shown ? Key.Y : Key.B);

    static void GoOn(Fighter? fighter, int framesBetweenPresses, Func<int, int> chooseKey)
    {
        bool wasFighting = false;
        int battles = Battles;
        for (int frame = 0, free = 0; free < 5; frame++)
        {
            if (frame > LongestWait) throw new TimeoutException($"{Map} {Cell}: the leader is never free again: {State}");
            bool isFighting = World.BattleSceneBusy();
            if (wasFighting && !isFighting) Battles++;
            wasFighting = isFighting;
            if (isFighting) fighter?.Finish();
            // Battles wait for nobody, but a server's answer takes real time.
            else if (SaveManager.OnlineMode) Thread.Sleep(1);
            free = IsFree ? free + 1 : 0;
            // There A shows the film once more.
            if (free == 0 && frame % framesBetweenPresses == 0) TestGame.Tap(WorldBossSettlementView.instance.Entity.Shown ? Key.B : chooseKey(frame));
            else Host.Step();
        }
        if (Battles == battles) return;
        if (Map == Doctor) Defeats++;
        if (AfterBattle is not { } care) return;
        // What he does then may bring the next battle.
        AfterBattle = null;
        try { care(); } finally { AfterBattle = care; }
    }

    /// <summary>Reads on until it holds, though he may be free before: somebody comes, or the server has to hear of it first.</summary>
    public static void GoOnUntil(Func<bool> test)
    {
        for (int tries = 0; !test(); tries++)
        {
            if (tries > 2000) throw new TimeoutException($"{Map} {Cell}: nothing follows: {State}");
            GoOn();
        }
        GoOn();
    }

    /// <summary>Closes the program and starts it again.</summary>
    public static void Restart()
    {
        Reopen();
        GoOn();
    }

    /// <summary>The same, up to the moment when the world is there.</summary>
    public static void Reopen()
    {
        TestGame.Reopen();
        Host.Frames(5);
        for (int i = 0; i < 3; i++) TestGame.Tap(Key.A, frames: 5);
        TestGame.Until(() => Scenes.Main!.Name == SceneID.Game && GameManager.GetInstance()?.Leader != null);
    }

    /// <summary>Walks there, whatever comes between.</summary>
    public static void WalkTo(float x, float y)
    {
        GoOn();
        (x, y) = (Middle(x), Middle(y));
        string map = Map;
        for (int steps = 0; Map == map && Cell != (x, y); steps++)
        {
            if (steps > 2000 || NextKey((x, y)) is not { } key) throw new InvalidOperationException($"{map}: no way from {Cell} to {(x, y)}");
            Step(key);
        }
    }

    /// <summary>Through doors, stairs and gates, whatever comes between: who falls begins again where he wakes up.</summary>
    public static void TravelTo(string map)
    {
        GoOn();
        for (int tries = 0; Map != map; tries++)
        {
            string next = NextMap(map);
            var way = WaysOut(World.GetSceneActive()!).FirstOrDefault(way => way.Map == next && (Cell == At(way.Way) || NextKey(At(way.Way)) != null)).Way
                ?? throw new InvalidOperationException($"{Map}: no way from {Cell} to {next}");
            if (tries > 50) throw new InvalidOperationException($"{Map}: {map} is never reached");
            var (x, y) = At(way);
            // Before some doors he only gets off; then he goes through with the next step.
            if (tries > 0 && Cell == (x, y)) Walk(1, Ways[tries % Ways.Length]);
            WalkTo(x, y);
            GoOn();
        }
    }

    /// <summary>Everybody takes a tank that stands here; whoever rides gets off.</summary>
    public static void Board()
    {
        GoOn();
        if (World.IsOnTankWall()) LeaveTheDoor();
        TestGame.Tap(Key.L, frames: 10);
        TestGame.Tap(Key.A, frames: 10);
        GoOn();
    }

    /// <summary>Whoever follows may still stand before the house, where nobody boards: a step aside and back leads him out.</summary>
    static void LeaveTheDoor()
    {
        var (place, map) = (Cell, Map);
        Step(Ways.First(way => IsOpen(way) && !TransformUtil.IsMoveToTankWall(new(place.X + way.X, place.Y + way.Y, 0))).Key);
        if (Map == map) WalkTo(place.X, place.Y);
    }

    static bool IsOpen((int X, int Y, int Key) way)
    {
        var next = (Cell.X + way.X, Cell.Y + way.Y);
        return CanWalk(next, new(way.X, way.Y, 0), onFoot: true) && !IsWayOut(next);
    }

    /// <summary>Leads somebody of the party to a tank, and has him board it. Nobody boards while one of them stands before a house: then they come from another side.</summary>
    /// <param name="place">In the row of the party.</param>
    public static void LetBoard(int place, TankStat tank)
    {
        string map = Map;
        var member = SaveManager.GetSavePlayer()!.GetTeamOrderList()[place];
        for (int tries = 0; tries <= Ways.Length && Map == map && string.IsNullOrEmpty(member.tankId); tries++)
        {
            if (tries > 0) Walk(4, Ways[tries - 1]);
            WalkTo(tank.locX, tank.locY);
            Walk(place, Ways[tries % Ways.Length]);
            if (Map != map) return;
            TestGame.Tap(Key.L, frames: 10);
            var panel = UpdownPanel.instance;
            for (int row = 0; panel.Entity.Shown && panel.HasFocus && row <= place; row++)
            {
                TestGame.Tap(Key.Down, frames: 5);
                if (panel.GetListCount(row) > 1 && panel.actorTankIndex[row] == 0) TestGame.Tap(Key.Right, frames: 5);
            }
            TestGame.Tap(Key.A, frames: 10);
            while (!IsFree) TestGame.Tap(GetnamePanel.instance.Entity.Shown ? Key.Y : panel.HasFocus ? Key.B : Key.A, frames: 10);
        }
    }

    /// <summary>That way as far as it goes, and on wherever there is room.</summary>
    static void Walk(int steps, (int X, int Y, int Key) side)
    {
        for (; steps > 0; steps--)
        {
            var (x, y) = Cell;
            var ways = Ways.Where(way => CanWalk((x + way.X, y + way.Y), new(way.X, way.Y, 0), onFoot: false) && !IsWayOut((x + way.X, y + way.Y))).ToArray();
            if (ways.Length == 0) return;
            Step(ways.Contains(side) ? side.Key : ways[0].Key);
        }
    }

    /// <summary>Steps on a way out of this map.</summary>
    public static void Take(string portal)
    {
        var place = Find(portal).Position;
        WalkTo(place.X, place.Y);
        GoOn();
    }

    /// <summary>From the tunnel room of one town to that of another. Tanks stay behind.</summary>
    public static void TakeTunnel(string room)
    {
        if (!TurnTo("传送终端")) return;
        TestGame.Tap(Key.A, frames: 10);
        ChooseTown(town => town.locId == room);
        GoOn();
        Take("传送亭");
        GoOnUntil(() => Map == room);
    }

    /// <summary>A tank with a fax sends everybody to the gate of a town, tanks and all. Out of a cave it leads to the entrance first.</summary>
    /// <param name="gate">The name of the place before the town.</param>
    public static void SendFax(string gate)
    {
        GoOn();
        if (World.GetGameSceneContorl() is { returnTpId: { Length: > 0 } } cave)
        {
            TestGame.Tap(Key.R, frames: 10);
            TestGame.Until(() => ChoicePanel.instance.HasFocus);
            TestGame.Tap(Key.A, frames: 10);
            GoOnUntil(() => Map == cave.returnLocId);
            GoOn();
        }
        TestGame.Tap(Key.R, frames: 10);
        ChooseTown(town => town.tpId == gate);
        Host.Frames(ReadingTime);
        GoOn();
    }

    static void ChooseTown(Predicate<(string townId, string locId, string tpId)> isMeant)
    {
        var towns = TeleportPanel.instance;
        int row = towns.lsit.FindIndex(isMeant);
        for (int page = 1; row < 0; page++)
        {
            if (page > towns.pageMax) throw new InvalidOperationException($"{Map}: nothing leads there from here");
            while (towns.cursorPos.x != towns.cursorMax.x - 1) TestGame.Tap(Key.Right, frames: 5);
            TestGame.Tap(Key.Right, frames: 5);
            row = towns.lsit.FindIndex(isMeant);
        }
        Host.Frames(ReadingTime);
        while (towns.cursorPos != (row % towns.cursorMax.x, row / towns.cursorMax.x)) TestGame.Tap(towns.cursorPos.y != row / towns.cursorMax.x ? Key.Down : Key.Right, frames: 5);
        TestGame.Tap(Key.A, frames: 10);
    }

    /// <param name="row">In the list of floors.</param>
    public static void TakeLift(int row)
    {
        if (Map.StartsWith("光环大楼", StringComparison.Ordinal))
        {
            if (Find("lift-door") is { Shown: true } door) WalkTo(door.Position.X, door.Position.Y);
        }
        else TurnTo("电梯门");
        TestGame.Tap(Key.A, frames: 30);
        if (LiftPanel.instance.Entity.Shown)
        {
            while (LiftPanel.instance.cursorIndex != row) TestGame.Tap(Key.Down, frames: 2);
            TestGame.Tap(Key.A, frames: 10);
        }
        GoOn();
    }

    static (float, float) At(Entity thing) => (Middle(thing.Position.X), Middle(thing.Position.Y));

    /// <summary>Whether doors and stairs lead there without going outside.</summary>
    public static bool CanReach(string goal, string outside) => Map == goal || NextMap(goal, outside) != null;

    /// <summary>The first map of the shortest way.</summary>
    static string NextMap(string goal) => NextMap(goal, null) ?? throw new InvalidOperationException($"no way leads from {Map} to {goal}");

    static string? NextMap(string goal, string? outside)
    {
        var came = new Dictionary<string, string> { [Map] = "" };
        var open = new Queue<string>([Map]);
        while (open.TryDequeue(out var map))
        {
            foreach (string next in NextMaps(map))
            {
                if (string.IsNullOrEmpty(next) || next == outside || !came.TryAdd(next, map == Map ? next : came[map])) continue;
                if (next == goal) return came[goal];
                open.Enqueue(next);
            }
        }
        return null;
    }

    /// <summary>Of a map that is not there yet.</summary>
    static IEnumerable<string> NextMaps(string map)
    {
        if (PrefabUtil.GetGameSceneObj(map) is not { } template) return [];
        var entrances = new Entity(map);
        GameManager.AddEntrances(entrances);
        var portals = template.Get<I_LaidOutMap>()?.ReadLayout() switch
        {
            DovrinLayout town => town.portals.Select(portal => portal.targetMap),
            GuanghuanLayout tower => tower.portals.Select(portal => portal.targetMap),
            _ => [],
        };
        return WaysOut(template).Concat(WaysOut(entrances)).Select(way => way.Map).Concat(portals);
    }

    static IEnumerable<(Entity Way, string Map)> WaysOut(Entity map) =>
        map.GetAll<TpsiteControl>().Select(way => (way.Entity, way.locId))
            .Concat(map.GetAll<DovrinInteraction>().Where(way => way.portal != null).Select(way => (way.Entity, way.portal!.targetMap)))
            .Concat(map.GetAll<GuanghuanInteraction>().Where(way => way.portal != null).Select(way => (way.Entity, way.portal!.targetMap)));

    /// <summary>Walks to and fro until that many battles are over, or one is lost.</summary>
    public static void Hunt(int battles)
    {
        string map = Map;
        int end = Battles + battles;
        for (int steps = 0; Battles < end && Map == map; steps++)
        {
            if (steps > 200 * battles) throw new InvalidOperationException($"nobody attacks on {Map} at {Cell}");
            Step(steps / 8 % 2 == 0 ? Key.Left : Key.Right);
        }
    }

    /// <summary>Goes before a person or a thing, turns to it, presses A and then those keys; reads on afterwards.</summary>
    public static void Use(string name, params ReadOnlySpan<int> keys)
    {
        if (!TurnTo(name)) return;
        TestGame.Tap(Key.A, frames: 30);
        foreach (int next in keys) TestGame.Tap(next, frames: 10);
        GoOn();
    }

    /// <summary>Opens the bag and uses the first thing on that page, on the first who may have it.</summary>
    public static void UseFromBag(int page)
    {
        GoOn();
        TestGame.Tap(Key.X, frames: 10);
        TestGame.Tap(Key.A, frames: 10);
        for (int i = 0; i < page; i++) TestGame.Tap(Key.Down, frames: 10);
        for (int i = 0; i < 4; i++) TestGame.Tap(Key.A, frames: 10);
        Host.Frames(10 * ReadingTime);
        while (!IsFree) TestGame.Tap(Key.B, frames: 10);
    }

    /// <summary>Speaks to somebody and gives these answers, one after the other; reads on afterwards.</summary>
    public static void Tell(string name, params ReadOnlySpan<string> answers)
    {
        Ask(name, answers);
        GoOn();
    }

    /// <summary>The same, without reading on.</summary>
    public static void Ask(string name, params ReadOnlySpan<string> answers)
    {
        if (!TurnTo(name)) return;
        TestGame.Tap(Key.A, frames: 30);
        foreach (string answer in answers) Answer(answer);
    }

    /// <summary>Reads on until that answer is offered, and gives it.</summary>
    public static void Answer(string text)
    {
        var offered = ChoicePanel.instance;
        for (int i = 0; !(offered.Entity.Shown && offered.enable); i++)
        {
            if (i > 200) throw new TimeoutException($"{Map}: nobody waits for the answer {text}: {State}");
            TestGame.Tap(Key.A, frames: 5);
        }
        int row = offered.choiceList.FindIndex(choice => choice.text == text);
        if (row < 0) throw new InvalidOperationException($"{Map}: {text} is not among the answers");
        while (offered.curCursorIndex != row) TestGame.Tap(Key.Down, frames: 2);
        TestGame.Tap(Key.A, frames: 5);
    }

    /// <summary>False when the way there led to another map.</summary>
    static bool TurnTo(string name)
    {
        string map = Map;
        if (TurnTo(Find(name))) return true;
        return Map == map ? throw new InvalidOperationException($"{Map}: {name} cannot be reached from {Cell}") : false;
    }

    /// <summary>Goes before a person or a thing and looks at it. False when there is no way, or when it led to another map.</summary>
    public static bool TurnTo(Entity thing)
    {
        var (x, y) = At(thing);
        string map = Map;
        GoOn();
        foreach (var (dx, dy, key) in Ways)
        {
            // One talks across a counter.
            int reach = IsCounter((x - dx, y - dy)) ? 2 : 1;
            var before = (x - reach * dx, y - reach * dy);
            if (before != Cell && NextKey(before) == null) continue;
            WalkTo(before.Item1, before.Item2);
            if (Map != map) return false;
            Step(key);
            return true;
        }
        return false;
    }

    /// <summary>Towards somebody, until that many cells are left.</summary>
    public static void Approach(string name, int cells)
    {
        string map = Map;
        var (x, y) = At(Find(name));
        var beside = Ways.Select(way => (x - way.X, y - way.Y)).FirstOrDefault(cell => NextKey(cell) != null);
        while (Map == map && MathF.Abs(Cell.X - x) + MathF.Abs(Cell.Y - y) > cells && NextKey(beside) is { } key) Step(key);
    }

    /// <summary>A person or a thing of the present map, shown or not.</summary>
    public static Entity Find(string name) => Seek(name) ?? throw new InvalidOperationException($"{Map} has no {name}");
    public static bool Has(string name) => Seek(name) != null;
    static Entity? Seek(string name) => World.GetSceneActive()!.Find(name) ?? World.GetSceneActive()!.Find("Dovrin_Generated/" + name) ?? World.GetSceneActive()!.Find("GHL_Generated/" + name) ?? World.GetSceneActive()!.Find("Npc/" + name);
    public static bool Sees(string name) => Find(name).Shown;

    /// <summary>One cell, or a turn before something solid.</summary>
    static void Step(int key)
    {
        Input.Press(key);
        for (int frame = 0; frame < 10 && !Leader.isMovingFlag; frame++) Host.Step();
        Input.Release(key);
        GoOn();
    }

    /// <summary>The first key of the shortest way; none when there is no way. Who rides gets off only where no other way leads; nobody passes through shells who can go round.</summary>
    static int? NextKey((float X, float Y) goal)
    {
        var fire = World.GetSceneActive()!.GetAll<AreaPaoContorl>().Where(area => area.On && area.polygonCollider2D != null).ToArray();
        int? safe = fire.Length == 0 ? null : Ride(cell => fire.Any(area => area.polygonCollider2D!.Contains(new(cell.X, cell.Y))));
        return safe ?? Ride(_ => false);

        int? Ride(Func<(float X, float Y), bool> isAvoided) => (string.IsNullOrEmpty(Leader.actorStat?.tankId) ? null : NextKey(goal, onFoot: false, isAvoided)) ?? NextKey(goal, onFoot: true, isAvoided);
    }

    static int? NextKey((float X, float Y) goal, bool onFoot, Func<(float X, float Y), bool> isAvoided)
    {
        var start = Cell;
        var came = new Dictionary<(float X, float Y), int> { [start] = 0 };
        var open = new Queue<(float X, float Y)>([start]);
        while (open.TryDequeue(out var cell))
        {
            foreach (var (dx, dy, key) in Ways)
            {
                var next = (cell.X + dx, cell.Y + dy);
                if (came.ContainsKey(next) || !CanWalk(next, new(dx, dy, 0), onFoot) || next != goal && (IsWayOut(next) || isAvoided(next))) continue;
                came[next] = cell == start ? key : came[cell];
                if (next == goal) return came[next];
                open.Enqueue(next);
            }
        }
        return null;
    }

    static bool CanWalk((float X, float Y) cell, Vector3 direction, bool onFoot)
    {
        var place = new Vector3(cell.X, cell.Y, 0);
        // Before a house everybody gets off his tank.
        return PlayerContorlNew.IsAuthoredFloor(place) && (TransformUtil.IsMoveToTankWall(place) ? onFoot : TransformUtil.CanMove(place, direction, PlayerContorlNew.PartyLayers));
    }

    static bool IsCounter((float X, float Y) cell) => Holds(cell, shape => shape.Layer == MapLayer.Counter);
    static bool IsWayOut((float X, float Y) cell) => Holds(cell, shape => shape.Get<TpsiteControl>() != null || shape is { Layer: MapLayer.StepEvent } && (shape.Get<DovrinInteraction>() ?? (Component?)shape.Get<GuanghuanInteraction>()) != null);

    static bool Holds((float X, float Y) cell, Func<Shape, bool> test)
    {
        foreach (var shape in Space.At(new Vector2(cell.X, cell.Y))) if (test(shape)) return true;
        return false;
    }
}
