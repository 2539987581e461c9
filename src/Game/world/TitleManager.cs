namespace Vantor;

/// <summary>The controller of the title: any key leads to the save slots, or to a new game when there is none.</summary>
public sealed class TitleManager : Component
{
    public const string CanvasName = "TitleCanvas";
    /// <summary>Of a new game, in the order of the save.</summary>
    static readonly string[] FirstTanks = ["tank_wenshi", "tank_jipu", "tank_jiuhuche", "tank_tiezong"];
    const string FirstTitle = "call_0001", Garage = "砂原车库";

    public static TitleManager instance = null!;
    public static TitleManager? GetInstance() => instance;

    /// <summary>Played while a new game asks for the hero's name.</summary>
    public Clip? audioClip;
    /// <summary>A box whose first child has a text.</summary>
    public Entity? tipObj;
    public GetnamePanel GetnamePanel = null!;
    public SavePanel SavePanel = null!;
    public TitleAnim Opening = null!;
    /// <summary>Any key still starts an offline game.</summary>
    public bool canPressKey = true;
    bool _seen;

    protected override void Created()
    {
        instance = this;
        GameTime.TargetRate = 60;
    }

    protected override void Started()
    {
        // The next game begins where its save says, not where the last one fought.
        BattleParam.UpdatePos("", 0, 0);
        // Whoever comes back is led into his mate's battle anew.
        TeamBattleClient.ForgetRoom();
        tipObj?.Hide();
        // Each panel registers when it is first shown, and hides itself again.
        GetnamePanel.Entity.Show();
        SavePanel.Entity.Show();
        InputManager.instance.myJoystickController = SavePanel.Entity.Parent!.Need("MyJoystick").Need<MyJoystickController>();
    }

    /// <summary>The tables take a moment. The first picture is there before them, and stands still longer than that.</summary>
    protected override void FrameTick()
    {
        if (!_seen) { _seen = true; return; }
        DataUtil.InitData();
        if (!canPressKey || !Input.AnyWentDown || SaveManager.OnlineMode) return;
        canPressKey = false;
        if (VantorArenaPreview.ResumeFormalTeam()) return;
        if (LoginPanel.HasServer) Opening.HurryToLogin(); else PlayOffline();
    }

    /// <summary>The save slots, or a new game when there is none.</summary>
    public void PlayOffline() { if (SaveManager.IsAllSaveEmpty()) AskNameOfNewGame(0); else SavePanel.Open(); }

    public void AskNameOfNewGame(int saveIndex)
    {
        GetnamePanel.Open(ActorStat.HeroId, name => OnStartGame(name, saveIndex));
        Need<AudioPlayer>().Clip = audioClip;
        Need<AudioPlayer>().Play();
    }

    /// <summary>Begins a new game in that slot.</summary>
    public void OnStartGame(string inputName, int saveIndex)
    {
        Log.Info("[Title] OnStartGame 开始 inputName=" + inputName);
        DataUtil.InitData();
        SaveManager.New(saveIndex);
        var save = SaveManager.GetSavePlayer()!;
        save.tanks.AddRange(FirstTanks.Select(id => new TankStat(id, idRandom: false)));
        save.calls.Add(FirstTitle);
        save.nameDic[ActorStat.HeroId] = inputName;
        save.actors.Add(new ActorStat(ActorStat.HeroId, GameSetting.UNLOCK_INIT_DATA ? 30 : 1));
        if (GameSetting.UNLOCK_INIT_DATA)
        {
            save.gold += 20000;
            save.OnDownFromTank(FirstTanks[0], Garage, -3.5f, 2.5f, 0, "Right");
            save.OnDownFromTank(FirstTanks[1], Garage, 0.5f, 2.5f, 0, "Left");
        }
        else for (int i = 0; i < 2; i++) DataUtil.InitTankData(i, save.tanks[i]);
        (save.locId, save.locX, save.locY) = (GameSetting.START_POS_LOC, GameSetting.START_POS_X, GameSetting.START_POS_Y);
        Scenes.Load(SceneID.Game);
    }

    public IEnumerable<Wait> TipCoroutine(string text)
    {
        if (tipObj == null) yield break;
        tipObj.Child(0)!.Need<Text>().Content = text;
        tipObj.Show();
        yield return Wait.Seconds(1);
        tipObj.Hide();
    }

    /// <summary>The scene's objects, from the rear to the front.</summary>
    public static Entity[] Blueprint()
    {
        var canvas = Ui.Box(null, CanvasName);
        canvas.Add<Canvas>();
        Ui.Picture(canvas, "Backdrop", "C", 0, 0, 668 * Ui.ArtPixel, 360 * Ui.ArtPixel, Sprite.Get("Image/Title/backdrop"));
        var opening = canvas.Add(TitleAnim.Blueprint()).Need<TitleAnim>();
        SavePanel slots = Add(canvas, SavePanel.Blueprint()).Need<SavePanel>();
        GetnamePanel naming = Add(canvas, GetnamePanel.Blueprint()).Need<GetnamePanel>();
        var tip = Ui.Ground(Ui.Box(canvas, "Tip", "B", 0, 160, 760, 120), "box");
        Ui.Text(tip, "Text", size: TextSize.Row, align: Align.Center);
        canvas.Add(MyJoystickController.Blueprint("MyJoystick"));

        var controller = new Entity(nameof(TitleManager));
        var music = controller.Add<AudioPlayer>();
        (music.Clip, music.Loop, music.PlayWhenShown) = (Clip.Get("Audio/Music/title"), true, true);
        var title = controller.Add<TitleManager>();
        (title.Opening, title.SavePanel, title.GetnamePanel, title.tipObj, title.audioClip) = (opening, slots, naming, tip, Clip.Get("Audio/Music/naming"));
        return [canvas, AudioSEManager.Blueprint(), controller];

        static Entity Add(Entity canvas, Entity panel)
        {
            panel.Hide();
            return canvas.Add(panel);
        }
    }
}
