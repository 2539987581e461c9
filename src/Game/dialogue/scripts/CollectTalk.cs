namespace Vantor;

/// <summary>
/// Somebody wants things from outside the town, and the quest pays when they are brought. Its first step is the only one that counts here.
/// </summary>
/// <param name="quest">The quest's id.</param>
/// <param name="client">Who asks, by the name over the lines.</param>
/// <param name="wanted">What is asked for, and how many of it.</param>
public abstract class CollectTalk(string quest, string client, params (string Id, int Count)[] wanted) : StoryTalk
{
    /// <summary>Where whoever accepts goes on.</summary>
    protected const string Accepted = "t1000";
    const string Step = "0001";

    public readonly string taskId = quest;
    public readonly (string Id, int Count)[] Wanted = wanted;

    protected override void Write()
    {
        switch (TaskHelper.GetTaskItemStat(taskId, Step))
        {
            case 2: Offer(); break;
            case 1: Thank(); break;
            case 0 when IsReady: Report(); Then(HandIn); break;
            default: Remind(); break;
        }
    }

    /// <summary>The request, with <see cref="Accept"/> among its answers and a line at <see cref="Accepted"/>. B takes the last answer, so that one declines.</summary>
    protected abstract void Offer();
    /// <summary>The things are not together yet.</summary>
    protected abstract void Remind();
    /// <summary>The things change hands after the last line.</summary>
    protected abstract void Report();
    /// <summary>Ever after.</summary>
    protected virtual void Thank() => Client("谢谢你，" + namePlayer);

    protected void Client(string text) => Says(client, text);
    protected ChoiceItem Accept(string text) => Choice(text, () =>
    {
        TaskHelper.AddTask(taskId);
        HandleTalk(Accepted);
    });

    protected virtual bool IsReady => Wanted.All(thing => Find(thing) != null);
    /// <summary>One entry of the bag must hold them all.</summary>
    static ItemInstance? Find((string Id, int Count) thing) => Save.items.Find(item => item.id == thing.Id && item.num >= thing.Count);

    /// <summary>The dialogue is over before the reward is told.</summary>
    protected virtual void HandIn()
    {
        HandleTalk(Leave);
        foreach (var thing in Wanted)
        {
            var item = Find(thing)!;
            item.num -= thing.Count;
            Save.AfterUseItem(item);
        }
        TaskHelper.OnTask(taskId, Step, null);
    }
}
