namespace Vantor;

/// <summary>The trip across the river: one sees the boat sail past the land around 索岚镇, with the party on board.</summary>
public static class SolanChapterVoyage
{
    const int Dock = 163;
    const string Land = "索岚镇周边", Boat = "交通工具-大船";
    const float SecondsPerCell = 0.14f;
    /// <summary>Where the land's first cell lies on the chart by which the routes were drawn.</summary>
    const int ChartLeft = 95, ChartTop = 50;

    static GameManager World => GameManager.instance;

    public static bool Active { get; private set; }

    /// <param name="from">The number of the map where the party goes on board.</param>
    /// <param name="finish">Called once the party has landed.</param>
    public static void Begin(DovrinTownMap map, int from, string destination, string anchor, Action finish)
    {
        if (Active) return;
        bool hasLanded = false;
        StoryHelper.Play(Trip(), () =>
        {
            if (!hasLanded) return;
            StoryRuntime.SaveProgress();
            finish();
        });

        IEnumerable<Wait> Trip()
        {
            var hidden = HideParty();
            Active = true;
            try
            {
                yield return Wait.For(SolanChapterPresentation.For(map).CastOff(from == Dock ? 8 : 3));
                yield return Wait.For(Travel(Land, from == Dock ? "wuge-return" : "entry"));
                hidden = HideParty();
                yield return Wait.For(Cross(from == Dock ? 10 : 11, from == Dock ? "wuge-voyage-out-steps" : "wuge-voyage-return-steps"));
                yield return Wait.For(Travel(destination, anchor));
                yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
                hasLanded = true;
            }
            finally
            {
                Active = false;
                foreach (var part in hidden) if (part.Exists()) part.Show();
                if (World.player.Exists()) World.SetCameraFollow(World.player);
            }
        }
    }

    /// <summary>Pictures and names. Gives what was hidden.</summary>
    static List<Entity> HideParty()
    {
        var looks = World.teamFollower.Append(World.player).OfType<Entity>().SelectMany(member => member.Children.ToArray()).Where(part => part.On).ToList();
        foreach (var part in looks) part.Hide();
        return looks;
    }

    /// <summary>Until the map is there, behind the black cover.</summary>
    static IEnumerable<Wait> Travel(string map, string anchor)
    {
        if (!World.OnTP(map, anchor, needFadeIn: true)) throw new InvalidOperationException($"the boat cannot go to {map}/{anchor}");
        yield return Wait.Until(() => World.activeGameSceneId == map);
    }

    static IEnumerable<Wait> Cross(int id, string stepsFlag)
    {
        var route = WugeVillageStory.Source?.voyages.Find(voyage => voyage.id == id) ?? throw new InvalidOperationException("the boat has no route " + id);
        var steps = route.commands.Find(command => command.code == WugeSource.Route)?.Steps ?? throw new InvalidOperationException($"the boat's route {id} has no steps");
        var land = World.GetSceneActive()!.Need<DovrinTownMap>();
        var scenes = SolanChapterPresentation.For(land);
        var boat = land.Entity.Add(new Entity("OriginalRiverBoat") { LocalPosition = MapLayout.At(route.sourceCell[0] - ChartLeft, route.sourceCell[1] - ChartTop) with { Z = -1 } });
        scenes.Dress(boat, Boat, Direction.Right, 0);
        World.SetCameraFollow(boat);
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        yield return Wait.For(scenes.Walk(boat, steps, SecondsPerCell));
        EventHelper.UpdateEventStat(stepsFlag, steps.Count(step => step.code is >= 1 and <= 4));
    }
}
