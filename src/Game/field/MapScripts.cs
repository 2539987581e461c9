namespace Vantor;

// What single maps show or hide for the party and the story. Each decides once, when the map is made.

/// <summary>The tide over the way to 珊瑚村 falls for a party of four.</summary>
public sealed class SC_大地图 : Component
{
    public List<Entity> chaoxiObj = [];

    protected override void Started() { foreach (var tide in chaoxiObj) tide.On = SaveManager.GetSavePlayer()!.actors.Count < 4; }
}

/// <summary>The mechanic leaves his workshop with the party.</summary>
public sealed class SC_Weipogongfang : Component
{
    public Entity? main2Obj;

    protected override void Started() { if (SaveManager.GetSavePlayer()!.HasActor("main2")) main2Obj?.Hide(); }
}

/// <summary>The guests of the bar in 岩渡, until the brawl is over. They do not come when the fighter was found elsewhere.</summary>
public sealed class SC_岩渡女战士 : Component
{
    public List<NpcControl> troubles = [];
    public Entity? main3, chisun;

    protected override void Started()
    {
        bool isAhead = EventHelper.GetEventStat(Talk女战士剧情.Brawl) == 0
            && !SaveManager.GetSavePlayer()!.HasActor("main3") && TaskHelper.GetTaskStatCode(TaskID.MQ004) == null;
        SetTroubleEnable(isAhead);
        foreach (var guest in new[] { main3, chisun }) if (guest != null) guest.On = isAhead;
    }

    public void SetTroubleEnable(bool v) { foreach (var drunk in troubles) drunk.Entity.On = v; }
    public void SetTroubleDirectionRight() { foreach (var drunk in troubles) drunk.SetDirection(Direction.Right); }
}

/// <summary>A door that somebody behind it opens.</summary>
public sealed class SC_异形 : Component
{
    public Entity? door;

    protected override void Started() { if (door != null) door.On = EventHelper.GetEventStat(Talk异形流氓.DoorOpen) == 0; }
}
