using System.Collections.Concurrent;
using System.Diagnostics;
using Vantor.Engine;
using VantorNet;
using Xunit;

namespace Vantor.Testing;

/// <summary>Two players fight together, each in a process of his own, since a process holds one game. The server runs in a third.</summary>
public static partial class TeamGame
{
    public const string Host = "host", Guest = "guest";
    const int Name = 11, Team = 26, Invite = 330, Accept = 331, TeamNews = 9503;
    const string Again = "again", Error = "ERROR ";
    static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(5);
    /// <summary>As on a slow computer, so that more battles are played in the same time.</summary>
    const double SlowFrame = 1 / 30.0;

    /// <summary>What happens to one of the two, or to his line, in the round that the seed names.</summary>
    internal enum Mishap { None, GuestIsCut, HostIsCut, FramesAreLost, HostEnds, GuestEnds, HostComesBack, GuestComesBack }

    /// <param name="Enemies">One enemy, <see cref="Boss"/> for the world boss or <see cref="Hunt"/> to measure him; none for groups by chance.</param>
    /// <param name="Luggage">What the two bring along, by its name in <see cref="Packs"/>.</param>
    public sealed record Plan(int Seed, string Enemies = "", string Luggage = "")
    {
        const int InOneGame = 25;
        internal readonly Mishap Mishap = Enemies == Hunt ? Mishap.None : (Mishap)(Seed % 8);
        public readonly int Round = Seed / 8 % 3 + 1;
        /// <summary>On foot people fall, and battles last.</summary>
        public bool IsOnFoot => Luggage == "" && Enemies != Hunt && Seed / 24 % 3 > 0;
        public bool IsBoss => Enemies is Boss or Hunt;
        /// <summary>As long as both games run, they meet the next enemies.</summary>
        public int Battles => Enemies == "" && Mishap <= Mishap.FramesAreLost ? InOneGame : 1;
        /// <summary>Each plays at the speed of his settings. Most games are quick ones, so that many can be played.</summary>
        public int SpeedOf(string role) => Enemies == Hunt ? 0 : Seed % 5 == (role == Host ? 0 : 1) ? 0 : 2;
        public string Victim => Mishap is Mishap.HostIsCut or Mishap.HostEnds or Mishap.HostComesBack ? Host : Guest;

        public override string ToString() => $"{(Enemies == "" ? "" : $"{Enemies}, ")}{Mishap} in round {Round}";
    }

    /// <summary>Gives the frames that it took. Fails when one of them stands still, or when they do not end alike.</summary>
    /// <param name="show">Both sides of every round.</param>
    /// <param name="how">For the players.</param>
    public static int Compare(Plan plan, bool show, string how = "")
    {
        int seed = plan.Seed;
        using var game = TestGame.Bare();
        DataUtil.InitData();
        if (show) Console.WriteLine(plan);
        using var server = new TestServer();
        if (plan.IsBoss) foreach (string name in new[] { Host, Guest }) EventJourney.Investigate(EventJourney.Register(server, name));
        if (plan.Luggage == Skins) foreach (string name in new[] { Host, Guest }) DrawSkin(server.Enter(name).Line);
        using var line = new CutLine(server.GamePort, plan.Mishap == Mishap.FramesAreLost ? new Random(seed) : null);
        using var pace = new Pace(server.ContentPort, 0);
        ConcurrentQueue<string> told = [];
        List<string> all = [];
        Dictionary<string, Process> players = new() { [Host] = Start(Host, how), [Guest] = Start(Guest, how) };
        TeamRecord record = new(comparesLines: plan.Mishap == Mishap.None, losesFrames: Environment.GetEnvironmentVariable("TB_DROP_N") != null);
        var clock = Stopwatch.StartNew();
        var lastWord = clock.Elapsed;
        bool isBroken = false;
        HashSet<long> disturbed = [];
        try
        {
            for (bool isOver = false; !isOver;)
            {
                isOver = players.Values.All(player => player.HasExited);
                // Its last lines may still be on their way.
                if (isOver) foreach (var player in players.Values) player.WaitForExit();

                Engine.Host.Step(SlowFrame);
                pace.Keep(SlowFrame, Answer);
                if (clock.Elapsed - lastWord > LongestSilence) throw new TimeoutException($"somebody waits for ever: {record}\nAll that was told: {Keep(seed, all)}");
                while (told.TryDequeue(out string? text))
                {
                    all.Add(text);
                    lastWord = clock.Elapsed;
                    if (show) Console.WriteLine(text);
                    record.Note(text);
                    // Enemies that surprise the party have the first round for themselves.
                    if (TeamRecord.RoundIn(text, plan.Victim) is var (room, round) && round >= plan.Round && disturbed.Add(room)) Disturb();
                }
            }
        }
        finally { foreach (var player in players.Values) if (!player.HasExited) player.Kill(); }
        foreach (var (role, player) in players)
            if (player.ExitCode != 0 && (role != plan.Victim || !isBroken)) record.Differences.Add($"{role} had an error");
        if (!record.HasEnd(ofBoth: !isBroken)) record.Differences.Add("a player has seen no end");
        record.CompareRounds();
        Console.WriteLine($"seed {seed}, {plan}: {record}");
        if (record.Differences.Count > 0) Assert.Fail($"{string.Join('\n', record.Differences)}\nAll that was told: {Keep(seed, all)}");
        if (plan.IsBoss) CheckCount(server, string.Join('\n', all));
        return Math.Max(1, (int)clock.Elapsed.TotalSeconds) * 60;

        // A player's clocks stand until the server has answered him, so it does not wait for them.
        static void Answer() { if (Engine.Host.HasPosted) Engine.Host.Step(0); }

        Process Start(string role, string how)
        {
            int port = role == plan.Victim ? line.Port : server.GamePort;
            var player = new Process { StartInfo = new(Environment.ProcessPath!, [role, $"{port}", $"{server.ContentPort}", $"{seed}", how, plan.Enemies, plan.Luggage]) { RedirectStandardOutput = true } };
            player.OutputDataReceived += (_, line) => { if (!string.IsNullOrEmpty(line.Data)) told.Enqueue(line.Data); };
            player.Start();
            player.BeginOutputReadLine();
            return player;
        }

        void Disturb()
        {
            if (plan.Mishap is Mishap.None or Mishap.FramesAreLost) return;
            var chance = new Random(seed + disturbed.Count);
            if (plan.Mishap is Mishap.GuestIsCut or Mishap.HostIsCut) { line.CutAfter(chance.Next(10_000)); return; }
            isBroken = true;
            players[plan.Victim].Kill();
            if (plan.Mishap is Mishap.HostComesBack or Mishap.GuestComesBack) players[plan.Victim] = Start(plan.Victim, Again);
        }
    }

    /// <summary>Time runs otherwise in each game, so the same seed may go well the next time.</summary>
    static string Keep(int seed, List<string> told)
    {
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(TestGame.ProjectFolder(), "TestResults")).FullName, $"teams-{seed}.txt");
        File.WriteAllLines(file, told);
        return file;
    }

    /// <param name="watch">Called after each frame, from when both stand on the map.</param>
    public static int Play(string role, int port, int contentPort, Plan plan, string how, Action? watch = null)
    {
        int seed = plan.Seed;
        using var pace = _pace = new(contentPort, role == Host ? 1 : 2);
        using var game = TestGame.World(() =>
        {
            PreviewSave.Begin();
            if (plan.Enemies == Hunt) BossHunters.TakeOver(SaveManager.GetSavePlayer()!);
        });
        TestServer.FetchScripts(port, contentPort);
        SaveManager.GetSavePlayer()!.nameDic["main1"] = role;
        SaveManager.SetPPValue("jiasu0", 1);
        GameManager.ApplyGameSpeed(SaveManager.GetSavePlayer()!.gameSpeed = plan.SpeedOf(role));
        if (plan.IsOnFoot) SaveManager.GetSavePlayer()!.actors.ForEach(member => member.tankId = "");
        if (plan.Luggage != "") Packs[plan.Luggage](role, SaveManager.GetSavePlayer()!);
        else if (plan.Enemies is not ("" or Hunt)) Arm(SaveManager.GetSavePlayer()!);
        Log.Written += line => { if (line.Text.StartsWith("[TeamBattle]", StringComparison.Ordinal) || line.Text.StartsWith("[战斗快照]", StringComparison.Ordinal) || line.Level != LogLevel.Info) Console.WriteLine($"{role} {GameTime.Real:0.0} {(line.Level == LogLevel.Error ? Error : "")}{line.Text}"); };
        TestServer.LogIn(role, port);
        if (plan.Enemies == Hunt) TestServer.Await(() => EquipmentDevourOnline.LoadAsync(SaveManager.GetSavePlayer()!));

        var choice = new Random(seed + role.Length);
        var fighter = plan.Enemies == Hunt ? new BossHunters.Hunter(choice, () => Step(role)) : new Fighter(choice, () => Step(role));
        if (how == Again)
        {
            double end = GameTime.Real + 30;
            Wait(() => GameManager.instance.BattleSceneBusy() || GameTime.Real > end);
            if (GameManager.instance.BattleSceneBusy()) Finish();
            return 0;
        }
        // Whoever has a name can be invited at once.
        NetManager.Instance!.Client.OnServerPush += push => { if (push.op == TeamNews) _team = push.Body<TeamPushMsg>()!.teamId; };
        TestServer.Ask(Name, new SetDisplayNameReq { name = role });
        if (plan.Luggage == Skins) WearSkin();
        Join(role);
        _watch = watch;
        for (int frame = 0; watch != null && frame < LookAround; frame++) Step(role);
        var chance = new Random(seed);
        for (int battle = 0; battle < (watch == null ? plan.Battles : 1); battle++)
        {
            double end = GameTime.Real + LongestWay;
            if (role == Host)
            {
                // Sometimes the next enemies come while the guest still looks at the last result.
                double next = GameTime.Real + chance.NextDouble() * LongestPause;
                Wait(() => GameTime.Real >= next);
                Player.GoOn();          // after a defeat the doctor has his say
                Console.WriteLine($"{role} meets {(plan.IsBoss ? Challenge() : MeetEnemies(plan.Enemies, chance))}");
            }
            else
                Wait(() =>
                {
                    // Nobody is called away from the doctor's talk.
                    if (!GameManager.instance.BattleSceneBusy()) ReadsOn();
                    return GameManager.instance.BattleSceneBusy() || GameTime.Real > end;
                });
            if (GameManager.instance.BattleSceneBusy()) Finish();
            // The host's people may all have fallen in a battle that the guest has won.
            else if (role == Guest && plan.Battles > 1) MeetAtDoctor(role);
        }
        // The other hears of the end before this game is gone.
        for (int frame = 0; frame < LastFrames; frame++) Step(role);
        return 0;

        void Finish()
        {
            _room = 0;
            double began = GameTime.Real;
            fighter.Finish();
            if (plan.Enemies == Hunt) Console.WriteLine($"{role} has fought for {(GameTime.Real - began) / 60:0.0} minutes");
            Console.WriteLine(TeamRecord.EndOf(role, _room, how != Again));
            if (plan.IsBoss) Console.WriteLine($"{role} {WorldBossBattle.LastResult.Replace('\n', ' ')}");
            if (!BattleResult.IsWin && plan.Battles > 1) MeetAtDoctor(role);
        }
    }

    /// <summary>When one falls and the other flees, only one of them wakes up there.</summary>
    static void MeetAtDoctor(string role)
    {
        // The world comes back a moment after the battle has gone.
        Wait(() => GameManager.instance.GetSceneActive() != null && (Player.Map == Doctor || ReadsOn()));
        if (Player.Map != Doctor)
        {
            Engine.Host.Post(() => GameManager.instance.OnTP(Doctor, "砂原", needFadeIn: true));
            Wait(() => Player.Map == Doctor);
        }
        if (role == Host) Wait(AreTogether);
    }

    /// <summary>As the server sees it, which hears a moment later that somebody has come to another map.</summary>
    static bool AreTogether() => TestServer.Ask(Team).Body<TeamStateResult>()?.members?.Count(member => member.inRange == 1 && member.locId == Player.Map) == 2;

    static bool ReadsOn()
    {
        if (!Player.IsFree) TestGame.Tap(Key.A);
        return Player.IsFree;
    }

    /// <summary>Some are refused outside their region.</summary>
    static string MeetEnemies(string wanted, Random chance)
    {
        if (wanted != "" && GameManager.instance.OnBattleForEnemyGroup(RuntimeEnemyGroup.Build(BattleSpec.New().Add(wanted, 0, 0, 0))!)) return wanted;
        while (true)
        {
            string group = RandomBattle.Groups[chance.Next(RandomBattle.Groups.Length)];
            if (GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj(group)!)) return group;
        }
    }

    const string Doctor = "砂原文博";
    const double LongestRound = 200, LongestWay = 40;
    const int LongestPause = 4, LookAround = 600, LastFrames = 100;
    static long _room, _team;
    static int _line;
    static (long Room, int Turn) _round;
    static double _roundSince;
    static string _state = "";
    static Action? _watch;
    static Pace? _pace;

    /// <summary>Tells how all units are when a round opens.</summary>
    static void Step(string role)
    {
        double frame = _watch == null ? SlowFrame : 1 / 60.0;
        Engine.Host.Step(frame);
        _watch?.Invoke();
        _pace!.Keep(frame);
        if (BattleManager.GetInstance() is not { } battle) return;
        if (BattleMsgPanel.instance.Generation != _line)
        {
            _line = BattleMsgPanel.instance.Generation;
            // While they choose, each reads of his own menu.
            if (BattleMsgPanel.instance.Entity.Shown && !battle._settleStarted && (battle._roundExecuting || TeamBattleClient.RemoteSyncMode && BattleMenuPanel.instance is not { battler: not null, HasFocus: true, Entity.Shown: true })) Console.WriteLine(TeamRecord.LineOf(role));
        }
        // The world boss is fought to the end.
        BattleParam.banEscape |= WorldBossBattle.Active;
        if (TeamBattleClient.CurrentRoomId > 0) _room = TeamBattleClient.CurrentRoomId;
        if (GameTime.Real - _roundSince > LongestRound)
            throw new TimeoutException($"round {battle.turnNum} does not end: {string.Join(" / ", BattleMsgPanel.instance.msgList)}; settled {battle._settleStarted}, {Player.State}");
        bool isNew = (TeamBattleClient.CurrentRoomId, battle.turnNum) != _round;
        // The host already gets on tanks and off while the guest's menu opens.
        if (isNew ? BattleMenuPanel.GetInstance() is not { battler: not null, HasFocus: true, Entity.Shown: true } : TeamBattleClient.RemoteSyncMode || battle._roundExecuting) return;
        if (WorldBossBattle.Mechanics is { } powers && powers.Round != battle.turnNum) return;
        if (isNew) (_round, _roundSince) = ((TeamBattleClient.CurrentRoomId, battle.turnNum), GameTime.Real);
        string state = TeamRecord.RoundOf(role, battle) + Powers();
        if (state != _state) Console.WriteLine(_state = state);
    }

    static void Join(string role)
    {
        if (role == Host) Wait(() => TestServer.Ask(Invite, new NetRawReq { data = """{"targetName":"guest"}""" }).code == 0);
        else Wait(() => _team > 0 && TestServer.Ask(Accept, new NetRawReq { data = $$"""{"teamId":{{_team}},"accept":true}""" }).code == 0);
        Wait(AreTogether);
        // They would stand on the same cell.
        if (role == Host) Player.WalkTo(Player.Cell.X + 2, Player.Cell.Y);
        // Whoever still reads that the other has come is not called.
        for (int quiet = 0; quiet < 5; quiet++)
        {
            if (GameManager.instance.isPause) quiet = 0;
            TestGame.Tap(Key.A);
            for (int frame = 0; frame < 15; frame++) Step(role);
        }
    }

    /// <summary>On a busy machine the other game may need minutes to start.</summary>
    static void Wait(Func<bool> test)
    {
        for (var clock = Stopwatch.StartNew(); !test();)
        {
            Assert.True(clock.Elapsed < TimeSpan.FromMinutes(5), $"the other player does not come: {Player.State}, {Player.Map}");
            Engine.Host.Step();
            _pace!.Keep(1 / 60.0);
        }
    }
}
