namespace Vantor;

/// <summary>A chest with a monster in it. Once the monster is beaten, all chests of this kind are empty.</summary>
public sealed class Event_ChestEnemy : MapEvent
{
    const string BeatenFlag = "yixingyiguikill";

    public string chestName = "";
    /// <summary>Whose name is told.</summary>
    public string enemyId = "";
    public Entity? enemyGroup;
    /// <summary>For the author of the map: in battle the flag of the group counts.</summary>
    public bool isBoss;
    public bool banEscape;
    /// <summary>Closed, open.</summary>
    public Sprite[] spriteArr = [];

    protected override void Refresh() => Need<SpriteRenderer>().Sprite = spriteArr[eventStat];

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        PlaySound();
        Remember(1);
        if (Save.GetEventStat(BeatenFlag) != 0) Tell($"：{chestName}\n：什么都没找到！");
        else Tell($"：{chestName}\n{StringUtil.GetNameById(enemyId)}跳了出来！", () => Fight(enemyGroup, banEscape, () => Save.UpdateEventStat(BeatenFlag, 1)));
    }
}
