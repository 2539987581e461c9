namespace Vantor;

/// <summary>The chassis workshop (底盘改造). Rented tanks stay as they are.</summary>
public sealed class Talk底盘改造 : ServiceTalk
{
    /// <summary>The whole chassis, not only the kinds of its weapon holes.</summary>
    bool _isWhole;

    public Talk底盘改造() => nameNpc = "底盘改造";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        var tankIds = GetOwnTankIds();
        Ask("t0001", "我会改造战车底盘的穴型，\n哪个战车需要改造？", Work("穴型改造", false), Work("综合改造", true), Choice("没事", Leave));
        Ask("t1000", "要改造哪辆战车？", [.. EachTank(tankIds, (name, id) => Opening(name, () => OpenWorkshop(id))), Choice("算了", Leave)]);
        Say("t3333", "没看到你的战车，\n要不开过来我帮你看看？");
        return startId;

        ChoiceItem Work(string text, bool isWhole) => Choice(text, () =>
        {
            _isWhole = isWhole;
            HandleTalk(tankIds.Count == 0 ? "t3333" : "t1000");
        });
    }

    void OpenWorkshop(string tankId)
    {
        if (_isWhole) DipanBasePanel.instance.Open(tankId); else DipanXuePanel.instance.Open(tankId);
    }
}
