/*
 * Opens the windows above the cards. Detail and Tanks each build a list of choices and pass it to
 * Ask, which fills the Details window and binds the keys; the choices lead to each other, to a
 * request through Change, or back to Show, which closes the window. Merge returns to the cards
 * with one already chosen. ShowMerge is called by Change once the server has told the outcome.
 */
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>What opens above the cards: one of them, the tanks that can wear it, and what came of a merging.</summary>
public sealed partial class WorldBossVehicleSkinMenu
{
    /// <summary>
    /// Detail can need all five: equip, take off, merge, pin and back. Tanks lists at most four
    /// tanks, so that its way back still has a key.
    /// </summary>
    const int MostChoices = 5;

    void Detail(WbVehicleSkin card)
    {
        var choices = new List<(string, Action)> { ("装备", () => Tanks(card)) };
        if (card.tankId is { Length: > 0 }) choices.Add(("卸下", () => Change(new() { action = "unequip", skinId = card.id! })));
        if (WorldBossVehicleSkins.CanMerge(card.family) && card.star < WorldBossVehicleSkins.MostStars) choices.Add(("合成升星", () => Merge(card)));
        choices.Add((IsPinned(card) ? "取消置顶" : "置顶", () => { TogglePin(card); Detail(card); }));
        choices.Add(("返回", Show));
        Ask(card, WorldBossVehicleSkins.Description(card), choices);
    }

    void Merge(WbVehicleSkin card)
    {
        // Drops an older pair first, so no second card is left beside the new first one. The
        // family tab then moves to this kind, where the possible partners are.
        ClearSelection();
        (firstId, _family, _page, _hint) = (card.id, Array.IndexOf(Families, card.family), 0, "");
        Show();
    }

    /// <summary>Tanks of one kind are told apart by the names that the player gave them.</summary>
    void Tanks(WbVehicleSkin card)
    {
        var tanks = (State.tanks ?? []).Where(tank => tank.family == card.family).Take(MostChoices - 1).ToArray();
        Ask(card, tanks.Length > 0 ? "选择装备的战车" : "尚未拥有对应战车。",
        [
            .. tanks.Select(tank => (StringUtil.GetTankName(tank.tankId!), (Action)(() => Change(new() { action = "equip", skinId = card.id!, tankId = tank.tankId! })))),
            ("返回", () => Detail(card)),
        ]);
    }

    void Ask(WbVehicleSkin card, string text, List<(string Word, Action Act)> choices)
    {
        var box = OpenModal("Details");
        // Cancel does what the last choice does, so callers must put the way back at the end, and
        // the list may not be empty.
        cancel = choices[^1].Act;
        Say(box, "Name", WorldBossVehicleSkins.SkinName(card.family));
        box.Need("Stars").Need<SkinStarRow>().Show(WorldBossVehicleSkins.CanMerge(card.family) ? card.star : 0, isCentred: true);
        Say(box, "Wearer", card.tankId is { Length: > 0 } tank ? "装备在：" + StringUtil.GetTankName(tank) : "");
        box.Need("TankLook").Need<TankView>().Show(WorldBossVehicleSkins.Chassis(card.family), []);
        Say(box, "Description", text);
        for (int i = 0; i < MostChoices; i++)
        {
            var key = box.Need("Choice" + i);
            key.On = i < choices.Count;
            if (!key.On) continue;
            Say(key, "Text", choices[i].Word);
            key.Need<Rect>().Place = new((i - (choices.Count - 1) / 2f) * KeyStep, KeyHeight);
        }
        Walk([.. choices.Select((choice, i) => (box.Need("Choice" + i), choice.Act))]);
    }

    void ShowMerge(WbVehicleSkinMerge merge)
    {
        // Change has put the server's message here. The window tells the outcome itself, so the
        // hint is emptied before Show draws the foot again.
        _hint = "";
        var box = OpenModal("Result");
        Say(box, "Title", merge.success ? "突破成功" : "突破失败");
        Say(box, "Line", merge.success ? $"{merge.beforeStar} 星 → {merge.afterStar} 星" : $"主卡保留 {merge.afterStar} 星");
        box.Need("Title").Need<Text>().Tint = merge.success ? OutcomeMotion.Won : OutcomeMotion.Lost;
        Walk();
        // Without keys and without cancel the player cannot leave while the motion plays. The end
        // of the routine gives both back, and nothing else in this method does.
        cancel = null;
        StartRoutine(Entity.Need("Result").Need<OutcomeMotion>().Play(merge.success), onEnd: () =>
        {
            Walk([(box.Need("Done"), Show)]);
            cancel = Show;
        });
    }
}
