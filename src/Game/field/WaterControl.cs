namespace Vantor;

/// <summary>Water that glitters: every two seconds another of its pictures shows.</summary>
public sealed class WaterControl : Component
{
    const float Seconds = 2;

    public List<Entity> waterList = [];
    public float timer;
    public int index;

    protected override void FrameTick()
    {
        if (waterList.Count == 0 || (timer += GameTime.Delta) < Seconds) return;
        timer = 0;
        index = Dice.Range(0, waterList.Count);
        for (int i = 0; i < waterList.Count; i++) waterList[i].On = i == index;
    }
}
