/*
 * Builds one menu that leads to the panels for legendary equipment, with two of its answers
 * depending on what is available when the talk begins. The number of factors in the greeting is
 * read at that moment too.
 */
namespace Vantor;

/// <summary>The counter for legendary equipment (传说服务).</summary>
public sealed class TalkLegendService : ServiceTalk
{
    public TalkLegendService() => nameNpc = "传说服务";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        List<ChoiceItem> menu =
        [
            HotfixBridge.HasScripts ? Opening("一键分解", () => HotfixBridge.RequestUi("onekey_decompose", "")) : Later("一键分解", "t1000", "那个键还没装。\n装上了，\n也只有一个。"),
            Opening("分解", () => LegendDecomposePanel.instance.Open(0, 0, true)),
            Opening("合成", () => LegendComposePanel.instance.Open(0, 0, true)),
            Opening("锻造", () => LegendSmithPanel.instance.Open(0, 0)),
            Choice("没事", Leave),
        ];
        // Inserted before the last entry, so that leaving stays at the bottom: with five answers
        // it goes to index 4.
        if (EquipmentDevourWindow.Available) menu.Insert(menu.Count - 1, Opening("吞噬强化", () => EquipmentDevourWindow.Open(null)));
        Ask(startId, $"这里是传说服务，\n您现在有{Save.legend}传说因子，\n需要做点什么吗？", menu);
        return startId;
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        CanvasManager.instance.ShowMoney(false);
    }
}
