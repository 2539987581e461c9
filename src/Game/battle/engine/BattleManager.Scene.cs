namespace Vantor;

/// <summary>The scene of a battle, which lies over the world.</summary>
public sealed partial class BattleManager
{
    public const string CanvasName = "BattleCanvas";
    /// <summary>Of the picture in which the units stand, in units of the canvas.</summary>
    public static readonly Vector2 FieldSize = new(1280, 1120);
    /// <summary>The same as it is now: explosions widen it.</summary>
    public Vector2 ShownField => battleCamera.ViewSize * (FieldSize.Y / battleCamera.ViewSize.Y);
    /// <summary>Of the art in battles.</summary>
    public const float PixelsPerUnit = 180 / 7f;
    /// <summary>Four members, and an ally of the story.</summary>
    const int PartyPlaces = 5;
    /// <summary>Units are drawn in front of each other from the rear to the front; a tank needs some orders of its own.</summary>
    const int OrdersPerUnit = 10;

    public static Entity[] Blueprint()
    {
        var canvas = Ui.Box(null, CanvasName);
        canvas.Add<Canvas>().Order = 1;
        var backdrop = Ui.Picture(canvas, "Backdrop", "C", 0, 0, 668 * Ui.ArtPixel, 360 * Ui.ArtPixel);
        backdrop.KeepShape = false;
        var field = Ui.Box(canvas, "Field", "C", 0, 0, FieldSize.X, FieldSize.Y).Add<PictureView>();
        field.Picture = Picture.Target((int)FieldSize.X, (int)FieldSize.Y);
        var root = canvas.Add<BattleCanvasManager>();
        canvas.Add(root.battleTargetName = BattleCanvasManager.NameBlueprint());
        foreach (var panel in (Entity[])[BattleMenuPanel.Blueprint(), BattleCommandPanel.Blueprint(), BattleTargetPanel.Blueprint(), BattleMsgPanel.Blueprint()]) canvas.Add(panel);
        root.joystickController = canvas.Add(MyJoystickController.Blueprint("MyJoystick")).Need<MyJoystickController>();

        var camera = new Entity("BattleCamera") { LocalPosition = new(0, 0.4f, -10) }.Add<WorldCamera>();
        (camera.Target, camera.Background, camera.PixelsPerUnit) = (field.Picture, Color.Clear, PixelsPerUnit);

        Entity battlers = new("Battlers"), party = new("PlayerGroup");
        battlers.Add(party);
        for (int i = 0; i < PartyPlaces; i++) party.Add(PartyPlaceBlueprint(i));

        var shadows = new Entity(nameof(BattleShadows));
        shadows.Add<BattleShadows>();

        var headlights = new Entity(nameof(JiakechongBigLight));
        headlights.Add<JiakechongBigLight>();
        var shine = headlights.Add<SpriteRenderer>();
        (shine.Sprite, shine.Order) = (Sprite.Get("Image/UI/big_light"), 70);

        var controller = new Entity(nameof(BattleManager));
        controller.Add<AudioPlayer>().Loop = true;
        controller.Add(BattleSEManager.Blueprint());
        var manager = controller.Add<BattleManager>();
        (manager.battleCamera, manager.battleCanvas, manager.battleRT, manager.battlerParent) = (camera, field, field.Picture, battlers);
        manager.battleBgm = [Clip.Get("Audio/Music/battle"), Clip.Get("Audio/Music/boss")];
        (manager.whiteMatArr, manager.deadBossMat) = ([null, new("white")], new("dissolve"));
        manager.playerEmptyAction = Templates.Get("Prefab/Action/Action_PlayerEmpty");
        return [RangeSelectSector.Blueprint(), RangeSelectCircle.Blueprint(), RangeSelectLine.Blueprint(), shadows, battlers, headlights, camera.Entity, canvas, controller];
    }

    static Entity PartyPlaceBlueprint(int index)
    {
        var place = new Entity($"Player{index}") { On = false };
        place.Add<SpriteRenderer>().Order = OrdersPerUnit * (index + 1);
        place.Add<AudioPlayer>();
        place.Add<BoxShape>();
        place.Add<Battler>();
        return place;
    }
}
