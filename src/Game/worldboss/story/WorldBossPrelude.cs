/*
 * Holds the steps of the story and picks the words for each. WorldBossPreludeNetwork turns the
 * server's step into a WbPreludeStep, uses Dialogue when a talk moves the story on, and
 * RepeatDialogue when it does not. The order of the enum is part of the logic: RepeatDialogue
 * compares steps with <=, and the network casts the server's steps 0 to 3 straight to it, while
 * later ones are mapped by hand, so server step 5 is HospitalReport, whose own value is 6.
 */
namespace Vantor;

/// <summary>The steps of the story before the boss.</summary>
public enum WbPreludeStep { Rumor, Association, Swamp, SwampReport, RockTavern, Hospital, HospitalReport, SonicReward, CollectElements, Complete }

/// <summary>What people say in the story before the boss.</summary>
public static class WorldBossPrelude
{
    const string Boss = WorldBossPhaseTwoQuest.BossName, SeenInRock = "听说乌岭镇有人见过奇怪的猎人";

    /// <summary>
    /// The six steps up to Hospital have their own text; all later ones share the last arm.
    /// RepeatDialogue borrows from here for a whole range of steps: an office asked during
    /// RockTavern repeats the SwampReport text, so a change here shows there too.
    /// </summary>
    public static string Dialogue(WbPreludeStep step) => step switch
    {
        WbPreludeStep.Rumor => $"听说了么，有个叫{Boss}的猎人，同时出现在好多地方，猎人协会正在招募人手调查这事，去猎人事务所看看。",
        WbPreludeStep.Association => $"有情报说{Boss}在麦塘北边的沼泽。从麦塘北门出去就到，带上「{StringUtil.GetNameById("hb_0004")}」可能有用。",
        WbPreludeStep.Swamp => "可恶！这花怎么打不死……我明明打中了……",
        WbPreludeStep.SwampReport => "单是这些还不能确认是什么，乌岭镇酒吧有人见过他，继续调查。",
        WbPreludeStep.RockTavern => $"听说有人在西边阴森的医院里见过那个猎人，浑身冒着火。带上「{StringUtil.GetNameById("ea_0018")}」可能有用。",
        WbPreludeStep.Hospital => "你居然用活人器官强化自己，你这个疯子，怪物，我要灭了你……",
        _ => "调查完成，等待真身入侵",
    };

    /// <summary>What the association has found out, page by page.</summary>
    public static readonly string[] Analysis =
    [
        "你带来的东西分析有结果了，",
        "目标是传说中的稀有怪物“断章之影”，它靠吞噬人类的负面情绪进化，非常危险，",
        "它的本体会随情绪波动变化，需要用不同属性的武器才能击破它的防御。",
        "协会为猎人提供了一批老式战车声波武器，其他的要你自己收集。",
        "现在他已经进化出人形，会不断分裂残影分身四处吞噬人类的情绪快速成长。",
        "带上这个「负面能量收集器」，你每次接触残影时能自动收集残影能量转换为对付断章之影的能量，所有猎人一起收集能有效提高我们的战斗力。",
        "还有「<color=#FF9A32>残念</color>探测器」，能在消失的残影附近探测到<color=#FF9A32>残念</color>，可以制造其他属性武器。",
        $"在它凝聚出强大真身入侵之前，快去追猎更多的<color=#FF9A32>{Boss}残影</color>收集能量和<color=#FF9A32>残念</color>为接下来的战斗做好准备吧！",
    ];

    /// <summary>What somebody says when the story does not go on with him.</summary>
    /// <param name="rock">In the tavern of 乌岭.</param>
    public static string RepeatDialogue(WbPreludeStep step, bool office, bool rock) => (office, step) switch
    {
        (true, <= WbPreludeStep.Swamp) => Dialogue(WbPreludeStep.Association),
        (true, <= WbPreludeStep.Hospital) => Dialogue(WbPreludeStep.SwampReport),
        (true, WbPreludeStep.HospitalReport) => "尽快把「愤怒之残念」交到猎人协会分析。",
        (true, _) => "尽快收集残念去兑换不同属性武器。",
        (false, <= WbPreludeStep.Swamp) => Dialogue(WbPreludeStep.Rumor),
        (false, WbPreludeStep.RockTavern or WbPreludeStep.Hospital) when rock => Dialogue(WbPreludeStep.RockTavern),
        (false, <= WbPreludeStep.Hospital) => SeenInRock,
        _ => $"听说出大事了，所有猎人都在找一个叫{Boss}的人",
    };
}
