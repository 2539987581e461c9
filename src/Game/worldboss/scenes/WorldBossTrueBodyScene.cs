namespace Vantor;

/// <summary>The boss himself, on the map where the server has put him. Who talks to him comes to the fight.</summary>
public sealed class WorldBossTrueBodyScene : Component, I_Event
{
    static readonly WorldBossFigure _figure = new();

    public static void Tick(GameManager world, WbMarkers? markers)
    {
        var place = markers is { visible: 1, markers: [{ } only] } ? only : null;
        _figure.Show(world, place == null ? null : markers!.mapName, place?.x ?? 0, place?.y ?? 0, (place?.bossId, place?.x, place?.y), map =>
        {
            var body = WorldBossFigure.Person(map, "断章之影·真身", WorldBossVantorVisual.Movement);
            WorldBossVantorVisual.Label(body);
            body.Add<WorldBossTrueBodyScene>();
            return body;
        });
    }

    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        WorldBossPanel.instance.Open();
    }
}
