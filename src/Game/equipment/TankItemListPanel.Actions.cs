/*
 * Acts on the row picked in the menu of an item from the current tank's cargo. OnPressEnter builds
 * the rows and sends the answer on: using goes through Use, and for tools further through ToolOf,
 * while giving, skins and discarding go to other panels and helpers. Use looks for an action first
 * and leaves the menu just before running it, so an item without one doesn't close anything.
 */
namespace Vantor;

/// <summary>What the menu of an item does.</summary>
public sealed partial class TankItemListPanel
{
    const string Shield = OriginalTankShield.ItemId;

    protected override void OnPressEnter(ItemInstance item)
    {
        var tank = Tank;
        List<string> rows = [DataUtil.IsTankEquip(item.itemType) ? "装备" : "使用", "交给", "丢弃"];
        if (WorldBossSkinItemMenu.IsCannon(item)) rows.Add("皮肤");
        // ActOn goes by row number: 0 uses, 1 gives, 2 discards. Row 3 exists only for a cannon,
        // so the skins must stay last in the list.
        ItemMenuPanel.instance.Open(MenuType, ActOn, [.. rows]);

        void ActOn(int row)
        {
            if (row == 0) Use(tank, item);
            else if (row == 1) { LeaveMenu(); TankSelectPanel.instance.Open(item, TankSelectPanelOpenType.GiveItem, tankId); }
            else if (row == 3) WorldBossSkinItemMenu.Open(item, ReOpen);
            else if (WorldBossEpilogueClient.ProtectedGift(item.id)) Refuse("流光脉冲炮不可丢弃。", RefreshPage);
            else AskToDiscard(item, tank.items);
        }
    }

    void Use(TankStat tank, ItemInstance item)
    {
        Action? use = item.itemType switch
        {
            ItemType.TankArmor => () => TankSelectPanel.instance.Open(item, TankSelectPanelOpenType.UseArmor, tankId),
            ItemType.TankComputer or ItemType.TankEngine => () => ItemToTankBPanel.instance.Open(tank, item),
            ItemType.TankTool => ToolOf(tank, item),
            _ => () => ItemToTankAPanel.instance.Open(tank, item),
        };
        // A tool that does nothing here leaves the menu as it is.
        if (use == null) { ReOpen(); return; }
        LeaveMenu();
        use();
    }

    /// <summary>
    /// For the shield, toolEnabled is read after Toggle, so the text tells the new state. An id
    /// without an entry gives null, which Use answers with ReOpen.
    /// </summary>
    Action? ToolOf(TankStat tank, ItemInstance item) => item.id switch
    {
        Shield => () => Say(!OriginalTankShield.Toggle(tank, item) ? "护屏无法开启。" : item.toolEnabled ? "护屏 ON" : "护屏 OFF"),
        "tt_0001" => GameManager.instance.OnUseTankTeleport,
        "tt_0002" => RevivePet,
        "tt_0003" => () => GameManager.instance.OnUseTankLuying(item, tank),
        "tt_0004" => () => TankSelectPanel.instance.Open(item, TankSelectPanelOpenType.Shila, tankId),
        "tt_solan_medkit" => AskWhomToHeal,
        _ => null,
    };

    /// <summary>Tells what a tool has done.</summary>
    static void Say(string text, Action? then = null) => GameManager.instance.Tell(text, then);

    static void RevivePet()
    {
        if (Save.GetBattlePetActorStatDead() is not { } pet) { Say("没有合适的对象"); return; }
        pet.hp = 1;
        Say($"{ActorNameLookup.Of(pet.id)} 复活了，但很虚弱！", () =>
        {
            foreach (var follower in GameManager.instance.teamFollower)
                if (follower.Exists() && follower.Get<TeamFollowerControl>() is { } walker && walker.actorId == pet.id) walker.UpdateTankIdActorId("", pet.id);
        });
    }

    static void AskWhomToHeal()
    {
        List<ChoiceItem> answers = [.. Save.actors.Select(member => new ChoiceItem(ActorNameLookup.Of(member.id), () => Heal(member)))];
        answers.Add(new("取消", ChoicePanel.instance.Close));
        ChoicePanel.instance.Open(answers, 0);
    }

    /// <summary>
    /// A living member goes up to full HP. Math.Max keeps HP that is already above the maximum, so
    /// 120 of 100 stays 120. At 0 HP the member stays as it is and the text says why.
    /// </summary>
    static void Heal(ActorStat member)
    {
        ChoicePanel.instance.Close();
        bool isAlive = member.hp > 0;
        if (isAlive) member.hp = Math.Max(member.hp, member.GetHpMax());
        Say(isAlive ? "HP回复了。" : "不能给倒下的同伴使用。");
        StoryRuntime.SaveNow();
    }
}
