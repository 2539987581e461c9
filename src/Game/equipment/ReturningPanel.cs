namespace Vantor;

/// <summary>Chooses one thing, and goes back to the panel from which it was opened.</summary>
public abstract class ReturningPanel : Panel
{
    protected abstract void ReOpenOpener();

    /// <summary>The buttons are dead at once: a second press would exchange the items again.</summary>
    protected void GoBack()
    {
        MenuPanel.instance.activeUI = null;
        StartRoutine(OnFinishUI());
    }

    IEnumerable<Wait> OnFinishUI()
    {
        yield return Wait.Seconds(0.1f);
        Entity.Hide();
        ReOpenOpener();
    }

    /// <summary>Puts a piece of the bag on a member. A refusal is told, and nothing changes.</summary>
    /// <param name="redraw">Draws the cursor, which is gone meanwhile.</param>
    protected void PutOn(ActorStat member, int slot, ItemInstance item, Action redraw)
    {
        if (!HumanGear.CanWear(member, item)) { Tell(HumanGear.RefusalOf(member, item), redraw); return; }
        if (!ItemUtil.CanEquipWithoutSplitting(item)) return;
        HumanGear.PutOn(member, slot, item);
        GoBack();
    }
}
