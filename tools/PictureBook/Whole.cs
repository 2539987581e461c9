using System.Diagnostics;
using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using VantorNet;

/// <summary>One hunter from the title to the end, always with his own save. Each stage leaves its save, so that the next try can begin there.</summary>
static class Whole
{
    static readonly (string Name, Action Play)[] Stages =
    [
        ("home", FirstHour.WakeUp),
        ("the town", FirstHour.SeeTheTown),
        ("the blue device", FirstHour.FindTheDevice),
        ("first fights", () => FirstHour.LearnToFight()),
        ("volcano and tank", FirstHour.FindTheTank),
        ("pendant and dog", FirstHour.MakeAFriend),
        ("the first boss", FirstHour.BeatTheBoss),
        ("the pass", FirstHour.PassTheGate),
        ("the farms", WholeGame.ReachTheFarms),
        ("guards of the farms and the marsh", WholeGame.BeatTheGuards),
        ("the flower of the marsh", WholeGame.WakeTheFlower),
        ("the mechanic and the lake", WholeGame.FreeTheMechanic),
        ("the jeep", WholeGame.CountForTheJeep),
        ("the sand fin", WholeGame.BeatTheSandFin),
        ("the river and the beetle", WholeGame.CrossTheBigRiver),
        ("the hospital, the elephant, the snow", WholeGame.LeaveForTheSnow),
        ("the mine", WholeGame.ClearTheMine),
        ("hunters in the snow", WholeGame.HuntInTheSnow),
        ("the tower", WholeGame.CrossTheTower),
        ("Dovrin镇", WholeGame.FreeTheDancer),
        ("the village without songs", WholeGame.WakeTheVillage),
        ("瓦鲁 at the river", WholeGame.CrossTheLastRiver),
        ("索岚镇: sewer and car", WholeGame.DrainTheSewer),
        ("the last bounties", WholeGame.HuntTheLastBounties),
        ("the pylon before Dovrin镇", WholeGame.PullTheLastPlug),
        ("the world event: two rumours", WholeGame.FollowTheRumour),
        ("the world event: shadows", WholeGame.HuntHisShadows),
        ("the world event: 阙文 himself", WholeGame.BeatTheShadowHimself),
        ("the world event: the farewell", WholeGame.SayFarewell),
    ];
    /// <summary>The first stage for which a party can be made up.</summary>
    const int SandFin = 13;

    /// <summary>The server keeps how far somebody has come in the event, and each run has a new one.</summary>
    const int FirstRumours = 25, Boss = 27;

    /// <summary>Played by a beginner, who sleeps at home when he is hurt and buys nothing but a slingshot.</summary>
    const int FirstHourStages = 7;

    static string SaveOf(int stage) => Path.Combine(TestGame.ProjectFolder(), ".data", _seed == 1 ? "whole" : $"whole-{_seed}", $"{stage:00}.save");

    /// <param name="first">The stage to begin with, from the save that the one before has left.</param>
    /// <param name="seed">Of his luck. Only the first one is written down in docs/.</param>
    public static void Play(int first, int seed)
    {
        (_first, _seed) = (first, seed);
        using var game = first == 0 ? TestGame.Title() : TestGame.World(() => Load(first - 1));
        GameLoop.Rehearse(seed);
        using var book = new Book("whole");
        Host.Frames(120);
        Directory.CreateDirectory(Path.GetDirectoryName(SaveOf(0))!);
        Host.Post(NoteTheWay);
        if (first > 0) File.AppendAllText(WayLog, $"= from stage {first}\n{Gear(SaveManager.GetSavePlayer()!)}");
        TestServer? server = null;
        for (int stage = first; stage < Stages.Length; stage++)
        {
            if (stage > 0 && server == null)
            {
                server = new TestServer();
                // The mail, which brings the gold for what he sells, comes from there.
                server.FetchScripts();
                if (first > FirstRumours) EventJourney.Investigate(EventJourney.Register(server, "hunter"));
                server.LogIn("hunter");
                TestServer.Fetch();
                if (first > Boss) EventJourney.LetTheOthersBeatHim();
            }
            if (stage <= FirstHourStages) Player.Fighter = new Beginner();
            else (Player.Fighter, Player.AfterBattle) = (new CarefulFighter(), WholeGame.LookAfterAll);
            var played = book.Play(Stages[stage].Name, Stages[stage].Play);
            File.WriteAllBytes(SaveOf(stage), SaveFile.ToBytes(SaveManager.GetSavePlayer()!));
            if (seed == 1) WriteRow(stage, $"{played.Length} | {played.Battles} | {played.Lost} | {played.Level} | {played.Gold} |");
            File.AppendAllText(WayLog, $"= {played.Name}\n{Gear(SaveManager.GetSavePlayer()!)}");
        }
        server?.Dispose();
    }

    static int _first, _seed;
    static bool _isMadeUp;
    static string? _map;
    static int _frames, _arrived;
    /// <summary>Ten minutes in frames: then he may be stuck.</summary>
    const int LongStay = 36_000;
    const int LongBattle = 10;
    static (string? Enemies, int Rounds) _battle;
    /// <summary>Each run has its own, so that two can play side by side.</summary>
    static string WayLog => Path.Combine(Path.GetDirectoryName(SaveOf(0))!, $"way-{_first}.log");

    /// <summary>Where he is when a stage takes long, or ends with an error.</summary>
    static void NoteTheWay()
    {
        Host.Post(NoteTheWay);
        _frames++;
        if (BattleManager.GetInstance() is { } battle)
        {
            if ((BattleParam.isBoss || battle.turnNum > LongBattle) && _battle.Rounds != battle.turnNum)
                Note($"  round {battle.turnNum}: {string.Join(" ", battle.battlers.Where(unit => unit.enemyConfig != null).Select(enemy => enemy.GetHp()))}");
            if (_battle.Enemies == null) _errand = Errand();
            _battle = (BattleParam.enemyGroupPrefab?.Name, battle.turnNum);
        }
        else if (_battle.Enemies != null)
        {
            Note($"{_battle.Enemies}, {_battle.Rounds} rounds, {_errand}");
            _battle = default;
        }
        if (GameManager.GetInstance()?.activeGameSceneId is not { } map) return;
        if (map == _map)
        {
            if ((_frames - _arrived) % LongStay == LongStay - 1) Note($"{map} still, at {Player.Cell}, {Player.State}");
            return;
        }
        (_map, _arrived) = (map, _frames);
        Note(map);
    }

    static string? _errand;

    /// <summary>What he was about when he was attacked: the steps of the script that wait for the next frame.</summary>
    static string Errand() => string.Join(" > ", new StackTrace().GetFrames().Select(frame => frame.GetMethod())
        .Where(step => step?.DeclaringType == typeof(WholeGame) || step?.Name == nameof(Player.Hunt)).Select(step => step!.Name).Reverse());

    static void Note(string what)
    {
        var save = SaveManager.GetSavePlayer()!;
        File.AppendAllText(WayLog,
            $"{_frames / 3600f:0.0} {what}: battles {Player.Battles}, lost {Player.Defeats}, {save.gold} G, {EventProgress}{string.Join(" ", save.actors.Select(member => $"{member.id} {member.level} {member.hp}/{member.GetHpMax()} {member.tankId} {save.GetTankStatById(member.tankId ?? "")?.sp}"))}\n");
    }

    static string EventProgress => WorldBossOnlineServices.Current?.Energy is { myContribution: > 0 } bar ? $"{bar.myContribution} energy, " : "";

    /// <summary>What everybody wears and every tank carries, to judge a stage by.</summary>
    static string Gear(SavePlayer save) =>
        string.Join("\n", save.actors.Select(member => $"  {member.id} {member.level}: {string.Join(" ", member.equiped.Select(item => item?.id ?? "-"))}")
            .Concat(save.tanks.Select(tank => $"  {tank.id} SP {tank.sp}/{tank.GetSpMax()}: {string.Join(" ", tank.engine.Concat(tank.computer).Select(item => item?.id))} {string.Join(" ", tank.holes.Select(item => item?.id ?? "-"))}, carries {string.Join(" ", tank.items.Select(item => item.id))}")))
        + $"\n  bag: {string.Join(" ", save.items.Select(item => $"{item.id}*{item.num}"))}\n";

    /// <summary>What earlier runs have found out about the other stages stays.</summary>
    static void WriteRow(int stage, string result)
    {
        string file = Path.Combine(Files.Content, "../docs/whole.md");
        var old = File.ReadAllLines(file);
        string?[] known = [.. Stages.Select(other => old.FirstOrDefault(line => line.StartsWith($"| {other.Name} |", StringComparison.Ordinal) || line.StartsWith($"| {other.Name} * |", StringComparison.Ordinal)))];
        known[stage] = $"| {Stages[stage].Name}{(_isMadeUp && stage == _first ? " *" : "")} | {result}";
        string rows = string.Concat(known.OfType<string>().Select(row => row + "\n"));
        string rest = known.Contains(null) ? $"\nNot yet played to the end: {string.Join("; ", Stages.Where((_, i) => known[i] == null).Select(other => other.Name))}.\n" : "";
        string others = string.Concat(old.SkipWhile(line => !line.StartsWith("## ", StringComparison.Ordinal)).Select(line => "\n" + line));
        File.WriteAllText(file, $"""
            # One hunter, one save

            Measured by `dotnet run -c Release --project tools/PictureBook -- whole`: a scripted player begins a new game with a server and goes on with what he has
            won and bought. He knows the way and reads a line a second, fights the guards
            of whom people tell, buys the shells that the next boss fears, then guns, then engines, and sends a fax home when he is tired. He goes to every boss at once. Who beats him
            meets him again with better gear, and after a second defeat a level later. Level and gold are those at the end of the stage. `-- whole N` goes on from the save that the stage before has left.
            Until the pass he buys nothing but a slingshot, sleeps at home when he is hurt, and on foot he runs from names with a star.
            A stage with * began with a party made up for it: level, gear and gold of somebody who has come so far. Who falls in the tower or behind it tries again at once.
            For the world event he hunts shadows until they have paid him the first prize, and buys a gun of each element. Between the fights with 阙文 he loads new shells.

            | stage | minutes | battles | lost | level | gold |
            |---|---|---|---|---|---|
            {rows}{rest}{others}
            """);
    }

    static void Load(int stage)
    {
        if (!File.Exists(SaveOf(stage)))
        {
            _isMadeUp = true;
            WholeGame.BeginMadeUp(Math.Clamp(stage + 1 - SandFin, 0, WholeGame.LastMadeUp));
            return;
        }
        DataUtil.InitData();
        File.Copy(SaveOf(stage), SaveManager.GetSaveFile(0), overwrite: true);
        SaveManager.Load(0);
        // A new server numbers its mails from one again, and the clock from which the story's things have their number starts anew.
        var flags = SaveManager.GetSavePlayer()!.eventDic;
        flags.Remove("wb_prelude_bag_revision");
        foreach (string read in flags.Keys.Where(flag => flag.StartsWith("mail_claimed_", StringComparison.Ordinal)).ToArray()) flags.Remove(read);
    }
}
