namespace Vantor;

/// <summary>The stories that content files tell, by id, and the conditions under which their lines are spoken.</summary>
public static partial class HotStoryRegistry
{
    static readonly Dictionary<string, StoryDto> _stories = [];

    public static int Count => _stories.Count;

    /// <summary>The last one of an id counts.</summary>
    public static void Register(StoryDto? story, bool isDownloaded = false)
    {
        if (string.IsNullOrEmpty(story?.id)) return;
        story.IsDownloaded = isDownloaded;
        _stories[story.id] = story;
    }
    /// <summary>All stories of a place. False when the file is missing.</summary>
    public static bool RegisterFile(string path)
    {
        var file = DataFile.Read<StoryFile>(path);
        file?.stories.ForEach(story => Register(story));
        return file != null;
    }
    public static bool Has(string? id) => Get(id) != null;
    public static StoryDto? Get(string? id) => string.IsNullOrEmpty(id) ? null : _stories.GetValueOrDefault(id);
    public static StoryLineDto? FindLine(StoryDto? story, string? lineId) =>
        string.IsNullOrEmpty(lineId) ? null : story?.lines?.Find(line => line?.id == lineId);

    /// <summary>A condition that cannot be tested must not silence anybody.</summary>
    public static bool Check(StoryCondDto? cond) => Test(cond) ?? true;
    /// <summary>Nor may it open the purse to a story that was downloaded: one with such a condition, wherever it stands, pays nothing.</summary>
    public static bool MayPay(StoryDto story) => !story.IsDownloaded
        || story.lines.OfType<StoryLineDto>().SelectMany(line => (line.choices ?? []).Select(choice => choice?.cond).Append(line.cond)).All(cond => Test(cond) != null);

    /// <summary>None when it cannot be tested.</summary>
    static bool? Test(StoryCondDto? cond)
    {
        if (cond == null || SaveManager.GetSavePlayer() is not { } save) return true;
        try { return FitsFlag(cond) && FitsQuests(cond) && FitsParty(cond, save); }
        catch (Exception error)
        {
            Log.Warning("[Story] 条件判定异常（按通过处理）：" + error.Message);
            return null;
        }
    }

    static bool FitsFlag(StoryCondDto cond)
    {
        if (string.IsNullOrEmpty(cond.@event)) return true;
        int flag = EventHelper.GetEventStat(cond.@event), value = cond.value ?? 1;
        return cond.op?.Trim() switch { ">" => flag > value, "<" => flag < value, "<=" => flag <= value, "==" => flag == value, "!=" => flag != value, _ => flag >= value };
    }

    static bool FitsQuests(StoryCondDto cond)
    {
        if (!string.IsNullOrEmpty(cond.hasTask) && TaskHelper.GetTaskStat(cond.hasTask) == TaskStat.NotGet) return false;
        if (!string.IsNullOrEmpty(cond.noTask) && TaskHelper.GetTaskStat(cond.noTask) != TaskStat.NotGet) return false;
        string quest = string.IsNullOrEmpty(cond.taskId) ? cond.hasTask : cond.taskId;
        return string.IsNullOrEmpty(cond.taskChild) || string.IsNullOrEmpty(quest) || TaskHelper.GetTaskStatCode(quest) == cond.taskChild;
    }

    static bool FitsParty(StoryCondDto cond, SavePlayer save) =>
        (string.IsNullOrEmpty(cond.hasItem) || CountItem(cond.hasItem) >= (cond.itemNum ?? 1))
        && (string.IsNullOrEmpty(cond.noItem) || CountItem(cond.noItem) == 0)
        && (cond.minGold is not { } gold || save.gold >= gold)
        && (cond.minLevel is not { } level || save.actors.Count == 0 || save.actors[0].level >= level)
        && (string.IsNullOrEmpty(cond.hasTank) || StoryRuntime.HasTank(cond.hasTank))
        && (string.IsNullOrEmpty(cond.noTank) || !StoryRuntime.HasTank(cond.noTank));

    /// <summary>In the bag. Old pieces of equipment have the number 0 there.</summary>
    public static int CountItem(string? itemId) =>
        string.IsNullOrEmpty(itemId) ? 0 : SaveManager.GetSavePlayer()?.items.Where(item => item.id == itemId).Sum(item => Math.Max(1, item.num)) ?? 0;
}
