/*
 * Acts on the row confirmed in the tank equipment panel. OnPressEnter gives up the focus first,
 * then opens a menu for the chassis, a question for certain cannons or a picker for other parts.
 * The panel gets the focus back through ReOpen or TakeFocus(true), so a new path needs such a way
 * back. ApplyArmour checks for packs, for room and for armorCD before ApplyPack spends anything.
 */
namespace Vantor;

/// <summary>What can be done with a row: change the part, or see to the armour of the chassis.</summary>
public sealed partial class TankEquipPanel
{
    void TakeFocus(bool take)
    {
        MenuPanel.instance.activeUI = take ? Entity : null;
        // Must follow the change of activeUI, because the marks on the rows depend on HasFocus.
        RefreshCursor();
    }

    void OnPressEnter()
    {
        TakeFocus(false);
        ItemDetailPanel.instance.Close();
        // The chassis is tested first, having no entry in itemInstances. Its menu also opens for a
        // rented tank, as that test comes later.
        if (cursorIndex == 0) ItemMenuPanel.instance.Open(ItemMenuPanelOpenType.TankEquipPanel, ActOnChassis, ["拆装甲", "贴装甲", "仔细看"]);
        // The parts of a rented tank stay where they are.
        else if (tankStat!.isRent) TakeFocus(true);
        else if (WorldBossSkinItemMenu.IsCannon(GetCurItemInstance().item)) AskAboutSkin(GetCurItemInstance().item!);
        else ChangePart();
    }

    void ChangePart()
    {
        var (_, slot, type) = GetCurItemInstance();
        if (DataUtil.IsTankWeapon(type)) TankEquipWeaponPanel.instance.Open(tankStat!, type, slot, 0, 0);
        else TankEquipCEPanel.instance.Open(tankStat!, type, slot, 0);
    }

    void AskAboutSkin(ItemInstance cannon)
    {
        ChoicePanel.instance.Open([Answer("更换装备", ChangePart), Answer("皮肤", () => WorldBossSkinItemMenu.Open(cannon, ReOpen)), Answer("返回", ReOpen)], 0);

        // The choice closes before the action runs, since the action opens the next panel or
        // returns to this one.
        static ChoiceItem Answer(string text, Action then) => new(text, () =>
        {
            ChoicePanel.instance.Close();
            then();
        });
    }

    /// <summary>
    /// The rows follow the order of the three labels passed in OnPressEnter; reorder both together.
    /// </summary>
    void ActOnChassis(int row)
    {
        if (row == 0) ChaiZhuangjiaPanel.instance.Open(tankStat!);
        else if (row == 1) ApplyArmour();
        else
        {
            ItemDetailPanel.instance.Open(tankStat!, ItemDetailPanelOpenType.TankEquip);
            TakeFocus(true);
        }
    }

    // ---- Armour packs ----

    /// <summary>The packs within reach, each with the tank that carries it.</summary>
    public List<(ItemInstance item, string? place)> GetPags() => Save.GetTankArmorPags(tankStat!.id);

    void ApplyArmour()
    {
        var packs = GetPags();
        if (packs.Count == 0) Refuse("还未携带任何装甲包", RefreshCursor);
        else if (tankStat!.IsFullSP()) Refuse("没有贴装甲的必要", RefreshCursor);
        else if (tankStat.armorCD >= 1) Refuse("暂时不能贴装甲！", RefreshCursor);
        else
        {
            List<ChoiceItem> answers = [.. packs.Select(pack => new ChoiceItem(StringUtil.GetNameById(pack.item.id), () => ApplyPack(pack.item, pack.place)))];
            answers.Add(new("算了", () => { CloseQuestion(); ReOpen(); }));
            AsidePanel.instance.Open("要使用哪个装甲包？", () => { }, () => { }, false);
            ChoicePanel.instance.Open(answers, 0);
        }
    }

    /// <summary>The pack's own weight is gone first: without it the tank carries more.</summary>
    void ApplyPack(ItemInstance pack, string? place)
    {
        ItemUtil.RemoveItemFromList(Save.GetTankStatById(place)!.items, pack, 1);
        // The message reports the plates really added: if a pack of 20 takes sp from 95 to 100, it
        // says 5.
        int before = tankStat!.sp;
        tankStat.OnAddSp(HumanGear.DataOf(pack)?.value ?? 0);
        int plates = tankStat.sp - before;
        // At 1 or more, ApplyArmour refuses the next pack.
        tankStat.armorCD++;
        ChoicePanel.instance.Close();
        string text = $"使用了 {StringUtil.GetNameById(pack.id)}，\n对 {StringUtil.GetTankName(tankId)} 贴上了 {plates} 枚装甲片！";
        AsidePanel.instance.Open(text, () => { }, () => { CloseQuestion(); ReOpen(); }, true);
    }

    static void CloseQuestion()
    {
        AsidePanel.instance.Close();
        ChoicePanel.instance.Close();
    }
}
