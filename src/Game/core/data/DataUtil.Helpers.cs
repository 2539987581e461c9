using System.Text.RegularExpressions;

namespace Vantor;

/// <summary>Numbers of skills, sorting, shuffling and ids.</summary>
public static partial class DataUtil
{
    /// <summary>The skill's numbers at its level; none without a definition.</summary>
    public static int[] GetSkillConfigNumArr(SkillInstance skillInstance) =>
        TryGetSkillConfig(skillInstance.id, out var config) && config.Get<I_Number>() is { } numbers ? numbers.GetNumber(skillInstance.skillLevel) : [];
    public static int GetSkillConfigNum(SkillInstance skillInstance) => GetSkillConfigNumArr(skillInstance).FirstOrDefault();

    /// <summary>The hunter's skill that multiplies a weapon's shots.</summary>
    public static int vantor_0003(SkillInstance skillInstance) => RoundUpByChance(GetSkillConfigNumArr(skillInstance));
    /// <summary>The soldier's skill that sets the number of shots.</summary>
    public static int soldier_0003(SkillInstance skillInstance) => RoundUpByChance(GetSkillConfigNumArr(skillInstance));

    // A number, then the chance in percent that it is one more.
    static int RoundUpByChance(int[] numbers) =>
        numbers is [var number, >= 1 and var percent, ..] && Dice.Next() < percent / 100f ? number + 1 : numbers.FirstOrDefault();

    /// <summary>What the soldier's skill adds to a weapon of this attack; 0 for members without it.</summary>
    public static int soldier_0001(int atk, ActorStat actorStat) =>
        actorStat.GetSkillInstance("soldier_0001") is { } skill ? (int)(GetSkillConfigNum(skill) / 100f * atk) : 0;

    /// <summary>Ids of the skills that the member's profession has by now and the member lacks.</summary>
    public static List<string> GetActorNotLearnSkill(ActorStat actorStat)
    {
        if (!TryGetActorConfig(actorStat.id, out var actor) || !profConfigDic.TryGetValue(actor.prof.ToString(), out var prof)) return [];
        return [.. (prof.skillToLeartList ?? []).Where(skill => skill.num <= actorStat.level && !actorStat.HasSkill(skill.id)).Select(skill => skill.id)];
    }

    /// <summary>All bounties as lists show them.</summary>
    public static List<WantedConfig> GetWantedListByOrder() => [.. wantedConfigDic.Values.OrderBy(wanted => wanted.sort)];

    /// <summary>Sorts the array itself from large to small (大到小).</summary>
    public static int[] SortDaToXiao(int[] number)
    {
        Array.Sort(number, (a, b) => b.CompareTo(a));
        return number;
    }

    /// <summary>Shuffles the array itself.</summary>
    public static int[] RandomSort(int[] arr)
    {
        for (int i = 0; i < arr.Length; i++)
        {
            int j = Dice.Range(0, arr.Length);
            (arr[i], arr[j]) = (arr[j], arr[i]);
        }
        return arr;
    }

    /// <summary>A shuffled copy. It has numbers of its own, so that a quiz does not change what the shared dice bring next.</summary>
    public static List<T> RandomSortList<T>(List<T> ListT)
    {
        var random = new Random();
        List<T> shuffled = new(ListT.Count);
        foreach (var item in ListT) shuffled.Insert(random.Next(shuffled.Count + 1), item);
        return shuffled;
    }

    public static string RemoveHtmlTags(string input) => HtmlTag.Replace(input, "");

    [GeneratedRegex("<.*?>")]
    private static partial Regex HtmlTag { get; }
}
