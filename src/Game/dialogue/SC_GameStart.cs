namespace Vantor;

/// <summary>The opening of a new game: the father wakes the hero and leaves him a book.</summary>
public sealed class SC_GameStart : Component
{
    /// <summary>The event flag that it has played.</summary>
    public const string Played = "gameStartTalk";
    const string Book = "book_jixieshi";

    /// <summary>The father, who is at home for this scene only.</summary>
    [Needed] public Entity babaStory = null!;

    static bool IsNew => EventHelper.GetEventStat(Played) == 0;

    protected override void Created()
    {
        if (!IsNew) return;
        StoryHelper.OnStart();
        TalkManager.GetInstance().StartTalk(nameof(Talk_GameStart), GiveBook);
    }

    protected override void Started() => babaStory.On = IsNew;

    void GiveBook()
    {
        SaveManager.GetSavePlayer()!.items.Add(new(Book, 1, needRandomLegend: false, 0, 0));
        EventHelper.UpdateEventStat(Played, 1);
        StoryHelper.Play(StoryHelper.Unseen(babaStory.Hide), () => TipLine.Show($"得到《{StringUtil.GetNameById(Book)}》：<key=X> 背包 → 普通道具", Palette.Acid2));
    }
}
