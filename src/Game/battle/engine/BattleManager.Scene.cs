namespace Vantor;

/// <summary>The scene of a battle, which lies over the world.</summary>
public sealed partial class BattleManager
{
    /// <summary>Four members, and an ally of the story.</summary>
    const int PartyPlaces = 5;

    public static Entity[] Blueprint()
    {
        var camera = new Entity("BattleCamera");
        var canvas = new Entity("BattleCanvas");
        canvas.Add<Rect>();
        canvas.Add<Canvas>().Order = 1;
        var field = canvas.Add(new Entity("Field"));
        field.Add<Rect>().Size = new(1280, 1120);
        field.Add<PictureView>();
        AddPanel<BattleMsgPanel>(canvas);
        AddPanel<BattleMenuPanel>(canvas);

        Entity battlers = new("Battlers"), party = new("PlayerGroup");
        battlers.Add(party);
        for (int i = 0; i < PartyPlaces; i++) party.Add(PartyPlace(i));

        var controller = new Entity("BattleManager");
        controller.Add<AudioPlayer>().Loop = true;
        controller.Add<BattleSEManager>();
        var manager = controller.Add<BattleManager>();
        (manager.battleCamera, manager.battleCanvas, manager.battlerParent) = (camera.Add<WorldCamera>(), field.Need<PictureView>(), battlers);
        return [battlers, camera, canvas, controller];
    }

    static Entity PartyPlace(int index)
    {
        var place = new Entity($"Player{index}") { On = false };
        place.Add<SpriteRenderer>();
        place.Add<AudioPlayer>();
        place.Add<BoxShape>();
        place.Add<Battler>();
        return place;
    }

    static void AddPanel<T>(Entity canvas) where T : Panel, new()
    {
        var panel = canvas.Add(new Entity(typeof(T).Name) { Layer = 5 });
        panel.Add<Rect>().Fill();
        panel.Add<T>();
    }
}
