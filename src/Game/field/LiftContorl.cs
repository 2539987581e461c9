namespace Vantor;

/// <summary>The door of a lift on one floor. Using it asks where to go.</summary>
public sealed class LiftContorl : Component, I_Event
{
    public string liftId = "";
    /// <summary>This floor, as the list of the lift names it.</summary>
    public string floorId = "";

    public void ExcuteEvent(Action onFinish)
    {
        if (DataUtil.liftConfigDic.TryGetValue(liftId, out var lift)) LiftPanel.instance.Open(floorId, lift.liftDatas);
        else Log.Error($"{Entity}: no lift '{liftId}'");
    }
}
