namespace Vantor;

/// <summary>
/// The controller of a battle, one for each. It sets up both sides, asks the party for its commands round by round, runs them, and
/// ends the battle. Its steps hand on callbacks: each calls its own exactly once, or the battle stands still.
/// </summary>
public sealed partial class BattleManager : Component
{
    /// <summary>None outside a battle.</summary>
    public static BattleManager instance = null!;
    public static BattleManager? GetInstance() => instance;

    // ---- Set on the scene ----
    public WorldCamera battleCamera = null!;
    /// <summary>Shows what the camera films.</summary>
    public PictureView battleCanvas = null!;
    /// <summary>Ordinary battles, and bosses.</summary>
    public Clip?[] battleBgm = [];
    /// <summary>Both sides live below it: "PlayerGroup" with a place for each member, and "EnemyGroup".</summary>
    public Entity battlerParent = null!;
    /// <summary>The template of the attack with bare hands.</summary>
    public Entity? playerEmptyAction;
    /// <summary>The ordinary look, and all white.</summary>
    public Material?[] whiteMatArr = [];
    /// <summary>Dissolves a dead boss.</summary>
    public Material? deadBossMat;

    // ---- Who fights ----
    /// <summary>The party, then the enemies, then whoever came later. The dead leave it.</summary>
    public readonly List<Battler> battlers = [];
    /// <summary>How many of each enemy there were, in the order in which the kinds appear.</summary>
    public readonly OrderedDictionary<string, int> enemyNameDic = [];
    public Vector3 enemyGroupPos = new(-2.8f, 1.4f, 0);
    /// <summary>Members at the start, the fallen ones too; the places follow from it.</summary>
    public int playerInitCount;
    /// <summary>Bounties that fell in this battle.</summary>
    public List<string> beKilledWantedList = [];
    public readonly DovrinHippoRageWave hippoRageWave = new();
    public Picture? battleRT;

    // ---- The round ----
    /// <summary>Nothing goes on: the battle is being set up, or it is decided.</summary>
    public bool isPause;
    public int turnNum = 1;
    /// <summary>Who acts, and the commands of each. An enemy's is none until its turn comes.</summary>
    public List<(Battler unit, List<BattleCommand?> commands)> commandingBattlers = [];
    /// <summary>Runs at the end of a round and goes on by its second argument. Stories put their own here.</summary>
    public Action<int, Action> onBigTurnEnd = (_, next) => next();
    public int desertTraitShownTurn;
    /// <summary>The round's commands have been handed over, and its end has begun.</summary>
    public bool _roundExecuting, _roundTailPending;

    // ---- The command that runs ----
    public BattleCommand? _executingCommand;
    public Battler? _lastProbedTargets;
    /// <summary>Numbers of the last command that began and the last that ended. While they differ, one is running.</summary>
    public int _flowCmdSeq, _flowCmdClosedSeq = -1;
    /// <summary>The queue that waits while a world-boss benefit grants an extra action.</summary>
    public List<(Battler unit, List<BattleCommand?> commands)>? wbHeldEnemyCommands;

    // ---- The end ----
    public bool _settleStarted, _battleEndStarted, _victoryIncomePrepared, _endBroadcastToMates;

    // ---- A battle that is decided elsewhere ----
    /// <summary>A battle server decides it, and this game only shows it.</summary>
    public static bool ViewerMode => MirrorBattleGate.Active || instance.Exists() && instance is { isSettledByServer: true, _battleEndStarted: false };
    /// <summary>This program is the battle server.</summary>
    public static bool ServerDrivenMode => BattleServer.IsRunning;
    /// <summary>An action is played that was decided before.</summary>
    public static bool _replayOnly => instance?._executingCommand?.arenaReplay == true;

    // ---- What outlives a battle ----
    /// <summary>By member id.</summary>
    public static readonly Dictionary<string, BattleCommand> lastAtkBCDic = [];
    /// <summary>The battle that just ended was a friendly match.</summary>
    public static bool LastBattleFriendly;
    /// <summary>The next message of the round's end clears the box.</summary>
    public static bool BigTurnEndClearFlag;
    public static List<Entity>? _defaultEnemyActions;

    protected override void Created()
    {
        instance = this;
        GameTime.TargetRate = 60;
    }
}
