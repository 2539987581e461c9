namespace Vantor;

/// <summary>A gate that is open while anybody stands in it. The object's picture is the closed gate, its player holds the sound.</summary>
public sealed class GateControl : Component
{
    /// <summary>Who stands in it.</summary>
    public readonly List<Entity> list = [];

    protected override void ShapeEntered(Shape mine, Shape other)
    {
        if (other.Layer == MapLayer.Encounter) return;      // an area that covers the whole floor stands in no gate
        if (list.Count == 0) Open(true);
        list.Add(other.Entity);
    }

    protected override void ShapeLeft(Shape mine, Shape other)
    {
        if (list.Remove(other.Entity) && list.Count == 0) Open(false);
    }

    void Open(bool open)
    {
        Get<AudioPlayer>()?.Play();
        if (Get<SpriteRenderer>() is { } closedGate) closedGate.On = !open;
    }
}
