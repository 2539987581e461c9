/*
 * Checks two duties of the static RuntimeTuning: cutting a save down to the level cap, and
 * describing the current settings in one line of text. Both tests set its static switches after
 * opening a TestGame and before the call they check.
 */
namespace Vantor.Tests;

public class RuntimeTuningTests
{
    [Fact]
    public void Clamps_a_save_to_the_level_cap()
    {
        using var game = TestGame.Bare();
        ActorStat above = new() { level = 45, exp = 999999 }, at = new() { level = 40, exp = 700000 }, below = new() { level = 39, exp = 700000 };
        var save = new SavePlayer { actors = [above, at, below] };

        RuntimeTuning.MaxLevelEnabled = false;
        RuntimeTuning.ClampSaveToMaxLevel(save);
        Assert.Equal((45, 999999), (above.level, above.exp));

        RuntimeTuning.MaxLevelEnabled = true;
        RuntimeTuning.ClampSaveToMaxLevel(save);
        // At the cap the experience is held to 655300 as well, even for an actor whose level was
        // already 40. One level below, 700000 stays untouched.
        Assert.Equal([(40, 655300), (40, 655300), (39, 700000)], save.actors.Select(actor => (actor.level, actor.exp)));
    }

    [Fact]
    public void Describes_the_values_in_force()
    {
        using var game = TestGame.Bare();
        RuntimeTuning.EncounterRateScaleEnabled = true;
        RuntimeTuning.EncounterRateScale = 0.25f;
        // Only the encounter rate is set above; the other values are those in force without a
        // change, so altering one of them breaks this text too.
        Assert.Equal(
            "遇敌倍率×0.25（启用中） ｜ 等级上限=40 级 ｜ 出招窗口=40s ｜ 单人读秒=关 ｜ 托管阈值=3 次 ｜ 同战可靠性层=开（窗口16 配额8） ｜ 追赶=关"
            + " ｜ 每日次数：随机传说=200 次 连战=不限 ｜ 组队禁止挑战=开（当前未组队）连战通关=1000 因子",
            RuntimeTuning.Describe());
    }
}
