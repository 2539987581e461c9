namespace Vantor;

/// <summary>Downloaded stories, by id.</summary>
public static class HotStoryRegistry
{
    [NotBuilt] public static bool Has(string talkId) => false;
}
