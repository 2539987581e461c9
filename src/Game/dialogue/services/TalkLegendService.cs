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
            Later("分解", "t2000", "分解台还没开。\n传说先留着，\n它们不急。"),
            Later("合成", "t3000", "合成台还没开。\n传说得慢慢熬，\n锅在路上。"),
            Later("锻造", "t4000", "锻造台还没开。\n炉子要先填表，\n它不识字。"),
            Choice("没事", Leave),
        ];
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
