namespace Vantor;

/// <summary>The end of the event and its gifts.</summary>
public sealed class WorldBossEpilogueClient
{
    /// <summary>Never sold, composed or taken apart.</summary>
    public static bool ProtectedGift(string? id) => id == "ea_wb_luminous_pulse";
    /// <summary>What to do now for the gift of the friends.</summary>
    public static string Objective(TaskInstance quest) =>
        quest.taskList.FirstOrDefault()?.id == "chest" ? "打开共创者广场宝箱领取礼物" : "到共创者广场找代理人";
}

/// <summary>On figures that wander over the event's maps.</summary>
public sealed class WorldBossEnergyRoam : Component
{
    /// <summary>The figure that is just walking into that cell.</summary>
    [NotBuilt] public static Entity? MovingTalkTarget(Vector3 facePosition) => null;
}

/// <summary>The event among the people of the ordinary maps.</summary>
public static class WorldBossPreludeScene
{
    /// <summary>True when the event speaks to that person instead.</summary>
    [NotBuilt] public static bool TryTalk(NpcControl npc) => false;
    /// <summary>Before its first node; the last one may get the event's choices.</summary>
    [NotBuilt] public static void PrepareNativeTalk(TalkBase talk, string startId) { }
    /// <summary>No talk takes up the choices any more.</summary>
    [NotBuilt] public static void ClearPendingNpcChoices() { }
    /// <summary>Adds the event's choices to those of a townsperson.</summary>
    [NotBuilt] public static List<ChoiceItem> MergeNativeChoices(List<ChoiceItem> native) => native;
    /// <summary>True when it has withdrawn them from the open list.</summary>
    [NotBuilt] public static bool ExpireNpcChoices(ChoicePanel panel, List<ChoiceItem> shown) => false;
}
