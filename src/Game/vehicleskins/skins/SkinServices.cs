using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>Somebody or something in the world that deals in skins. Where there are none, neither is this.</summary>
public abstract class SkinService : Component, I_Event
{
    protected override void Created() { if (!WorldBossVehicleSkins.Enabled) Entity.Hide(); }
    public abstract void ExcuteEvent(Action onFinish);
}

/// <summary>A lottery machine.</summary>
public sealed class WorldBossSkinLotteryTalk : SkinService
{
    public string pool = "";

    public override void ExcuteEvent(Action onFinish) => WorldBossSkinLotteryPanel.Open(pool, onFinish);
}

/// <summary>The merger of cards (皮肤合卡师).</summary>
public sealed class WorldBossSkinCrafterTalk : SkinService
{
    public override void ExcuteEvent(Action onFinish) => WorldBossVehicleSkinMenu.Open(onFinish);
}
