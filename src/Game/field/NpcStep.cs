namespace Vantor;

/// <summary>Marks time, always looking the same way.</summary>
public sealed class NpcStep : Component
{
    const float FrameTime = 0.5f;

    public Direction direction = Direction.Down;
    internal NpcControl? npcContorl;
    internal int currentSpriteIndex;
    internal float timer;

    protected override void Created() => npcContorl = Get<NpcControl>();

    protected override void FrameTick()
    {
        if (!GameManager.instance.Exists() || GameManager.instance.isPause) return;
        if ((timer += GameTime.Delta) <= FrameTime) return;
        timer = 0;
        currentSpriteIndex = 1 - currentSpriteIndex;
        npcContorl?.ShowFrame(direction, currentSpriteIndex);
    }
}
