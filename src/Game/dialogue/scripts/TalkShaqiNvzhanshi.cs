namespace Vantor;

/// <summary>Somebody who was swallowed by the sand fin. Doctor Wenbo knows what to do.</summary>
public sealed class TalkShaqiNvzhanshi : StoryTalk
{
    protected override void Write()
    {
        Hero("这是？\n(你在沙鳍兽残骸中发现一具尸体)");
        Hero("似乎还没断气，\n带到文博博士那里,\n看看能不能复活吧！");
        Afterwards(() => TaskHelper.AddTask(TaskID.MQ004));
    }
}
