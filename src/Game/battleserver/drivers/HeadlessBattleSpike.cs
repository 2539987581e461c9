/*
 * Runs a battle unattended, as a small state machine driven once a frame. Boot creates the driver
 * when the switch is given; Tick then goes from Title, where a new game is made, to World, where
 * the settings are applied and the battle is requested, to Battle, which is watched until
 * BattleResult reports the end. The party is given to the AI, and waiting messages or stalls are
 * pushed along. Success, timeout and the failures caught on the way all go through Finish, which
 * writes the result file and quits with an exit code.
 */
using System.Globalization;
using System.Text;

namespace VantorMirrorBattle;

/// <summary>
/// Fights one battle from beginning to end without a player, writes down how it went, and ends the program. Started with "-headlessSpike GROUP",
/// or "-headlessSpike @FILE" for a battle described in a file. The same seed gives the same battle.
/// </summary>
public sealed class HeadlessBattleSpike : Component
{
    public const string LogPrefix = "[HEADLESS-SPIKE] ", ResultFile = "headless-spike-result.txt", ArgFlag = "-headlessSpike";
    const string ArgSlot = "-spikeSaveSlot", ArgTimeout = "-spikeTimeout", ArgDropScale = "-spikeDropScale", ArgEnemyPower = "-spikeEnemyPower",
        ArgNoKeyPress = "-spikeNoKeyPress", ArgSeed = "-spikeSeed", Tag = "headless-spike", Hero = "无头";
    /// <summary>
    /// The first three are exit codes. Good means only that the battle reached its end, also when
    /// it was lost. MostNewGames counts the repeats after the first attempt.
    /// </summary>
    const int Good = 0, TimedOut = 2, Failed = 3, MostNewGames = 2;
    /// <summary>
    /// In seconds of real time.
    /// </summary>
    const double TitlePause = 2, WorldPause = 3, NewGamePatience = 8, LongestStall = 8, LookPause = 1.2, BeatPause = 5;

    enum Stage { Title, World, Battle, Over }

    /// <summary>
    /// Allows one driver for each run of the program, however often Boot is called.
    /// </summary>
    static bool _booted;

    /// <summary>
    /// _lastSig is the last state of the battle, _lastError the last exception logged,
    /// _lastPressedMsg the last message confirmed; each serves to notice a repetition.
    /// </summary>
    string _target = "", _lastSig = "", _lastError = "", _lastPressedMsg = "";
    int _saveSlot, _seed, _newGameRetry, _forcedConfirms, _keyPresses;
    float _timeoutSec, _dropScale, _enemyPower;
    bool _noKeyPress;
    /// <summary>
    /// _stageAt is when the stage began or the new game was last retried, _lastChangeAt when the
    /// battle last changed or was pushed.
    /// </summary>
    double _startedAt, _stageAt, _lastBeatAt, _lastChangeAt, _lastPanelCheckAt;
    Stage _stage;

    public static bool IsWanted => Switches.Text(Environment.GetCommandLineArgs(), ArgFlag) != "";

    public static void Boot() => Boot(Environment.GetCommandLineArgs());
    public static void Boot(string[] arguments)
    {
        if (_booted || Switches.Text(arguments, ArgFlag) is not { Length: > 0 } target) return;
        _booted = true;
        var root = new Entity(nameof(HeadlessBattleSpike));
        // The settings are filled in only after this, so Created must not rely on them; it reads
        // only the clock.
        var driver = root.Add<HeadlessBattleSpike>();
        Scenes.KeepForRun(root);
        driver._target = target;
        driver._saveSlot = Switches.Number(arguments, ArgSlot, 2);
        // Never under 30 seconds: asking for 10 gives 30.
        driver._timeoutSec = Math.Max(30, Switches.Number(arguments, ArgTimeout, 300));
        // For this and the enemy power, -1 means leave the game's own value, since WaitForWorld
        // applies only what is above 0. In the same way a seed of 0 means that the dice are not
        // set.
        driver._dropScale = Switches.Decimal(arguments, ArgDropScale, -1);
        driver._enemyPower = Switches.Decimal(arguments, ArgEnemyPower, -1);
        driver._noKeyPress = Switches.Has(arguments, ArgNoKeyPress);
        driver._seed = Switches.Number(arguments, ArgSeed, 0);
        Log.Info($"{LogPrefix}目标={target} slot={driver._saveSlot} 限时={driver._timeoutSec}s seed={driver._seed} 数据={Files.Data}");
    }

    protected override void Created()
    {
        _startedAt = _stageAt = _lastBeatAt = _lastChangeAt = _lastPanelCheckAt = GameTime.Real;
        Log.Info(LogPrefix + "驱动已创建，等 Title 场景…");
    }

    protected override void FrameTick()
    {
        // An exception does not end the run: the stage stays, the next frame tries again, and the
        // timeout puts a limit to it.
        try { Tick(); }
        catch (Exception error)
        {
            string what = $"{error.GetType().Name}: {error.Message}";
            // The same error in every frame is logged once, until a different one comes between.
            if (what == _lastError) return;
            _lastError = what;
            Log.Error(LogPrefix + "驱动异常（已隔离，继续跑）：" + error, error);
        }
    }

    void Tick()
    {
        if (_stage == Stage.Over) return;
        // Checked before the stages, so that it covers waiting for a scene as well as a battle
        // that never ends.
        if (GameTime.Real - _startedAt > _timeoutSec) { Finish(TimedOut, $"超时（{_timeoutSec}s 内没跑完）"); return; }
        switch (_stage)
        {
            case Stage.Title: WaitForTitle(); break;
            case Stage.World: WaitForWorld(); break;
            case Stage.Battle: WatchBattle(); break;
        }
    }

    // ---- To the battle ----

    void WaitForTitle()
    {
        if (!TitleManager.GetInstance().Exists()) { Beat("等 Title 场景…"); return; }
        // Counted from the creation of the driver, not from the appearance of the title; a title
        // that comes late is used at once.
        if (GameTime.Real - _stageAt < TitlePause) return;
        Log.Info($"{LogPrefix}Title 就绪 → 建新档（离线，slot={_saveSlot}，不登录不推云）");
        // Only after success: on an exception BeginGame has already finished the run, and Enter
        // would overwrite Over.
        if (BeginGame("OnStartGame 抛异常：")) Enter(Stage.World);
    }

    bool BeginGame(string complaint)
    {
        try { TitleManager.instance.OnStartGame(Hero, _saveSlot); return true; }
        catch (Exception error) { Finish(Failed, complaint + error.Message); return false; }
    }

    /// <summary>
    /// Also restarts the stall clock, so that waiting in an earlier stage does not count against
    /// the battle.
    /// </summary>
    void Enter(Stage stage) => (_stage, _stageAt, _lastChangeAt) = (stage, GameTime.Real, GameTime.Real);

    void WaitForWorld()
    {
        if (GameManager.GetInstance() is not { } world || !world.player.Exists())
        {
            // A retry needs the title still there, more than 8 seconds of waiting and fewer than
            // two retries so far, which makes three attempts at most. Otherwise this goes on
            // waiting until the timeout.
            if (!TitleManager.GetInstance().Exists() || _newGameRetry >= MostNewGames || GameTime.Real - _stageAt <= NewGamePatience)
            {
                Beat($"等 Game 场景（player={(GameManager.GetInstance() == null ? "无GM" : "null")}）…");
                return;
            }
            // Gives the new attempt its full patience; without it the next frame would retry
            // again.
            _stageAt = GameTime.Real;
            Log.Warning($"{LogPrefix}Game 场景迟迟不来 → 重试建新档（第 {++_newGameRetry} 次）");
            BeginGame("重试建档抛异常：");
            return;
        }
        // Counted from entering the stage or from the last retry, not from when the player
        // appeared.
        if (GameTime.Real - _stageAt < WorldPause) return;
        if (_dropScale > 0)
        {
            BattleTuning.EnemyDropRateScale = _dropScale;
            Log.Warning($"{LogPrefix}已把 BattleTuning.EnemyDropRateScale 设为 {_dropScale}（只为 spike 验掉落链）");
        }
        if (_enemyPower > 0)
        {
            BattleTuning.EnemyPowerScale = _enemyPower;
            Log.Warning($"{LogPrefix}已把 BattleTuning.EnemyPowerScale 设为 {_enemyPower}");
        }
        if (_seed != 0)
        {
            // Set right before the battle, so that throws made while the game was loading do not
            // shift its course.
            Dice.Seed(_seed);
            Log.Warning($"{LogPrefix}随机种子={_seed}（A/B 回归用）");
        }
        // Before the request, so that the digest holds this battle from its first event and
        // nothing older.
        BattleEventLog.Clear();
        Log.Info($"{LogPrefix}Game 场景就绪 → 请求开战（{_target}）");
        if (BeginBattle()) Enter(Stage.Battle);
    }

    bool BeginBattle()
    {
        string? description = null;
        if (_target.StartsWith('@'))
            try { description = File.ReadAllText(_target[1..]); }
            catch (Exception error) { Finish(Failed, "读规格文件失败：" + error.Message); return false; }
        if (description == null ? HotfixBridge.StartBattleByEnemyGroup(_target, false, Tag) : HotfixBridge.StartBattleWithSpec(description, Tag)) return true;
        Finish(Failed, "开战请求被拒绝（敌群 id / 规格无效）");
        return false;
    }

    // ---- The battle ----

    void WatchBattle()
    {
        // Asked first, because the result counts even when the BattleManager is already gone.
        if (BattleResult.Ended) { Finish(Good, "战斗正常结束"); return; }
        if (BattleManager.GetInstance() is not { } battle || !battle.Exists()) { Beat("等 Battle 场景 / BattleManager…"); return; }
        var (party, enemies) = (battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Player), battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy));
        // Repeated in every frame, so that a unit joining the party later is taken over too.
        foreach (var unit in party) if (!battle.IsAiTakeover(unit)) battle.MarkAiTakeover(unit);
        int standing = party.Count(unit => unit.GetHp() > 0), left = enemies.Count(unit => unit.GetHp() > 0);
        // Holds only how many are standing, so blows that fell nobody do not restart the stall
        // clock.
        string state = $"我方活={standing}/{party.Count} 敌方活={left}";
        if (state != _lastSig)
        {
            (_lastSig, _lastChangeAt) = (state, GameTime.Real);
            Log.Info($"{LogPrefix}战况 → {state}\u3000｜ {string.Concat(battle.battlers.Select(unit => $"{(unit.battlerTeam == BattlerTeam.Enemy ? "E:" : "P:")}{unit.GetBattlerName()}={unit.GetHp()}/{unit.GetHpMax()}  "))}");
        }
        // Looks at the panel only once a side is down, and at most every 1.2 seconds.
        if (!_noKeyPress && (standing == 0 || left == 0) && GameTime.Real - _lastPanelCheckAt > LookPause) PressOn();
        if (GameTime.Real - _lastChangeAt > LongestStall) Push(battle, state);
        Beat(state);
    }

    /// <summary>After the last blow only messages are left, and some wait for a press.</summary>
    void PressOn()
    {
        _lastPanelCheckAt = GameTime.Real;
        // A text equal to the last one confirmed is not pressed again, so one message does not get
        // a press at every look.
        if (BattleMsgPanel.GetInstance() is not { Entity.Shown: true } box || BattleMsgPanel.LastMsg == _lastPressedMsg) return;
        _lastPressedMsg = BattleMsgPanel.LastMsg;
        Log.Warning($"{LogPrefix}→ 替玩家按键 PressEnter()（第 {++_keyPresses} 次，面板=\"{_lastPressedMsg}\"）");
        box.PressEnter();
    }

    void Push(BattleManager battle, string state)
    {
        // Restarts the clock, so that a lasting stall is pushed every 8 seconds and not in every
        // frame.
        _lastChangeAt = GameTime.Real;
        _forcedConfirms++;
        // A unit without a command is the one thing that can be helped here. Otherwise only the
        // state is logged, though it counts as a forced confirm as well.
        if (battle.GetPlayerBattlerThatNoCommand() is { } unit)
        {
            Log.Warning($"{LogPrefix}卡住 8s → 兜底 AutoConfirm（第 {_forcedConfirms} 次）b={unit.GetBattlerName()}");
            battle.AutoConfirm(unit);
            return;
        }
        var save = SaveManager.GetSavePlayer();
        string box = BattleMsgPanel.GetInstance() is { } panel ? $"面板显示=\"{BattleMsgPanel.LastMsg}\" {panel.Entity.Shown}" : "面板实例=null";
        Log.Warning($"{LogPrefix}卡住 8s（第 {_forcedConfirms} 次）→ {state}\u3000{box}\u3000gold={save?.gold ?? -1} exp0={save?.actors.FirstOrDefault()?.exp ?? -1}\u3000isPause={GameManager.GetInstance()?.isPause} speed={GameTime.Scale}");
    }

    void Beat(string text)
    {
        // All callers share this clock, so a new text may also have to wait up to 5 seconds.
        if (GameTime.Real - _lastBeatAt < BeatPause) return;
        _lastBeatAt = GameTime.Real;
        Log.Info($"{LogPrefix}· {text}（+{GameTime.Real - _startedAt:0.0}s）");
    }

    // ---- The end ----

    void Finish(int exitCode, string why)
    {
        if (_stage == Stage.Over) return;
        // Set before the writing, so that no later frame works on or finishes a second time.
        _stage = Stage.Over;
        // Invariant culture and plain line feeds keep the file comparable between machines.
        // PEEK_RESULT follows the digest directly and relies on it for the line break.
        Switches.WriteResult(LogPrefix, ResultFile, string.Create(CultureInfo.InvariantCulture, $"""
            RESULT={(exitCode == Good ? "COMPLETED" : "FAILED")}
            WHY={why}
            TARGET={_target}
            WIN={BattleResult.IsWin}
            TEAM_ALIVE={BattleResult.IsAlive}
            TAG={BattleResult.Tag}
            EXP={BattleResult.Exp}
            GOLD={BattleResult.Gold}
            DROPS={BattleResult.DropsText}
            ELAPSED_SEC={GameTime.Real - _startedAt:0.0}
            FORCED_CONFIRMS={_forcedConfirms}
            KEY_PRESSES={_keyPresses}
            BATCHMODE={!DrawList.On}
            DROP_SCALE_ARG={_dropScale}
            ENEMY_POWER_ARG={_enemyPower}
            SEED={_seed}
            NO_KEY_PRESS={_noKeyPress}
            EFFECTIVE_DROP_SCALE={BattleTuning.EnemyDropRateScale}
            EFFECTIVE_ENEMY_POWER={BattleTuning.EnemyPowerScale}
            LAST_SIG={_lastSig}
            EVENT_COUNT={BattleEventLog.Count}
            EVENT_DIGEST_HASH={DigestHash(BattleEventLog.Digest())}
            EVENT_DIGEST=
            {BattleEventLog.Digest()}PEEK_RESULT={HotfixBridge.PeekBattleResult()}
            """).ReplaceLineEndings("\n"));
        Host.Quit(exitCode);
    }

    /// <summary>Short enough to compare by eye: a hash, and how long the text is.</summary>
    public static string DigestHash(string digest)
    {
        // FNV-1a like Wire.IdOf, but with all 16 bits of each letter and without folding, so the
        // two give different values for the same text.
        uint hash = 0x811C9DC5;
        foreach (char letter in digest) hash = (hash ^ letter) * 0x01000193;
        return $"{hash:x8}/{digest.Length}";
    }
}
