/*
 * Yields nectar or, by a chance that grows with the spots already spent, a fight with the plant.
 */
namespace Vantor;

/// <summary>Buried nectar. The more of it is dug up, the likelier its plant comes out of the ground instead.</summary>
public sealed class Event_MapNote刺冠花 : MovingMapEvent
{
    const string Nectar = "zhaozehuami", DugFlag = "maitanghuami", PlantBeatenFlag = "Wanted_0003", PlantGroup = "EG_20002";

    protected override void Refresh() { if (eventStat != 0) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        Entity.Hide();
        // Each spent spot adds a quarter: none at first, 0.5 after two, 1 after four. Once the
        // plant is beaten, only nectar is found.
        if (Save.GetEventStat(PlantBeatenFlag) == 0 && Dice.Next() < Save.GetEventStat(DugFlag) * 0.25f)
        {
            Tell("突然！伴随着剧烈震动，\n霸王花破土而出！！\n到处都是藤蔓，难以逃出！", () => Fight(PrefabUtil.GetEnemyGroupObj(PlantGroup), banEscape: true, () =>
            {
                World.Leader?.InitStepForEnemy();
                // Counted only when the fight calls back, whereas nectar counts at once.
                Spend();
            }));
            return;
        }
        ItemUtil.AddItemInstanceToPlayer(new(Nectar, 1, false, 0, 0));
        Spend();
        Tell($"：看了看脚下\n：找到了{StringUtil.GetNameById(Nectar)}！\n放进了包裹！");
    }

    void Spend()
    {
        Remember(1);
        Save.PlusEventStat(DugFlag, 1);
    }
}
