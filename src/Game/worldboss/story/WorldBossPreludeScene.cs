/*
 * Keeps the two story figures in step with the loaded map. Tick compares the story's step and the
 * scene's name with what stands there, then places or destroys, so other code need not announce a
 * change of map. The shared state is _administrator and _remnant: a handle without a living entity
 * counts as an empty place, which a later Tick fills. WorldBossGuildAdmin marks the administrator
 * for the talk code, and WorldBossPreludeShadow reports to the story when its event runs.
 */
namespace Vantor;

/// <summary>The story's own figures among the people of the ordinary maps: who leads it at the headquarters, and the two remnants.</summary>
public static partial class WorldBossPreludeScene
{
    const string Headquarters = "猎人协会", Image = "Image/People/";
    const float MarshRange = 2;
    static readonly Vector3 AdministratorPlace = new(-5.5f, -9.5f, Depth);

    static Entity? _administrator, _remnant;

    public static void Tick(GameManager world, WorldBossPreludeNetwork story)
    {
        if (world.isPause || !world.player.Exists() || world.GetSceneActive() is not { } map) return;
        // Shells can be given back to him even when everything else is over.
        if (!_administrator.Exists() && map.Name == Headquarters && WorldBossOnlineServices.Current?.Energy != null) PlaceAdministrator(map);

        bool hospital = story.Active && story.Step == WbPreludeStep.Hospital;
        var shadow = hospital || story.Active && story.Step == WbPreludeStep.Swamp ? story.Shadow(hospital) : null;
        // Without a wanted shadow the left side is null and matches no map name, so the remnant
        // goes. The else branch therefore has a shadow that belongs to this map.
        if (shadow?.mapId != map.Name) _remnant?.Destroy();
        else if (!_remnant.Exists()) PlaceRemnant(map, map.ToWorld(new(shadow.x, shadow.y, 0)), hospital);
    }

    /// <summary>The account has gone.</summary>
    public static void Reset()
    {
        ClearPendingNpcChoices();
        _administrator?.Destroy();
        _remnant?.Destroy();
    }

    static void PlaceAdministrator(Entity map)
    {
        var place = map.ToWorld(AdministratorPlace);
        // FindFree writes its substitute into place. If that fails too, nobody is added and the
        // next Tick tries again.
        if (!Walkable(map, place, null, ignoreParty: false) && !FindFree(map, place, out place)) return;
        _administrator = AddPerson(map, "猎人协会总部管理员", "总部管理员", place);
        _administrator.Need<NpcControl>().SetDirection(Direction.Right);
        _administrator.Add<NpcStep>().direction = Direction.Right;
        _administrator.Add<WorldBossGuildAdmin>();
    }

    static void PlaceRemnant(Entity map, Vector3 place, bool hospital)
    {
        // A failed search leaves no living remnant, so Tick repeats it.
        if (!(hospital ? FindReachableFree(map, place, GameManager.instance.player!.Position, out place) : FindMarshPosition(map, place, out place))) return;
        _remnant = AddPerson(map, WorldBossPhaseTwoQuest.BossName + (hospital ? "残影·怒火" : "残影·衰毒"), WorldBossPhaseTwoQuest.BossName, place);
        _remnant.Add<WorldBossPreludeShadow>().hospital = hospital;
        if (!hospital) _remnant.Add<NpcMoveAround>().moveRange = MarshRange;
        WorldBossVantorVisual.Label(_remnant);
    }

    static Entity AddPerson(Entity map, string name, string look, Vector3 place)
    {
        var person = Templates.Need("Prefab/Npc").Copy(map);
        (person.Name, person.Position) = (name, place);
        var control = person.Need<NpcControl>();
        (control.spriteArr, control.facePlayerOnTalk) = (new() { sheet = Image + look }, false);
        control.SetDirection(Direction.Down);
        return person;
    }
}

/// <summary>Leads the story at the headquarters of the hunters' association.</summary>
public sealed class WorldBossGuildAdmin : Component;

/// <summary>One of the two remnants, to be investigated.</summary>
public sealed class WorldBossPreludeShadow : Component, I_Event
{
    public bool hospital;

    public void ExcuteEvent(Action onFinish)
    {
        // The event is finished before Investigate runs, so the story's reaction does not start
        // inside it.
        onFinish();
        WorldBossPreludeNetwork.Current?.Investigate(hospital);
    }
}
