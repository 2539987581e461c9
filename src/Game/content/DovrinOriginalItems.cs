namespace Vantor;

/// <summary>The draught of the town of Dovrin against paralysis.</summary>
public sealed class DovrinOriginalItems : Component, I_Action
{
    public void Excute(BattleCommand command, Action onActionFinish)
    {
        if (command.targets?.FirstOrDefault() is { actorStat: { } actor }) BattleMsgPanel.instance.Open(UseMabin(actor, command.itemInstance), false, onActionFinish, false);
        else onActionFinish();
    }

    /// <summary>Cures a paralysed member. Returns what to tell the player.</summary>
    public static string UseMabin(ActorStat? actor, ItemInstance? item)
    {
        if (actor == null || item is not { id: "dovrin_mabin", num: > 0 } || SaveManager.GetSavePlayer() is not { } save || !save.items.Contains(item)) return "未持有醉药。";
        if (actor.hp <= 0 || !actor.paralyzed) return actor.GetActorName() + "没有使用醉药的必要。";
        actor.paralyzed = false;
        item.num--;
        save.AfterUseItem(item);
        return actor.GetActorName() + "的麻痹解除了。";
    }
}
