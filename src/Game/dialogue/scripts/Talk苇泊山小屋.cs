namespace Vantor;

/// <summary>An old man in a hut in the hills. His son's necklace lies somewhere in the field before the door.</summary>
public sealed class Talk苇泊山小屋 : StoryTalk
{
    const string OldMan = "老人", Necklace = "jiuxianglian", LongGun = "ea_0010";

    protected override void Write()
    {
        if (Save.items.Find(item => item.id == Necklace) is { } necklace) AskFor(necklace);
        else
        {
            Says(OldMan, "这是我儿子的屋子。\n他不在了。");
            Says(OldMan, "梦想，名声，\n我们都放下了。\n只有回忆还肯来坐坐。");
        }
    }

    void AskFor(ItemInstance necklace)
    {
        Says(OldMan, "你手里那条旧项链，\n是在哪儿找到的？");
        Hero("隔壁的萝卜地里。");
        Says(OldMan, "那是我送他的。\n他成年那天的生日礼物。");
        Says(OldMan, "能给我吗？\n我找了很久。");
        Answers(Choice("好的", "t1000"), Choice("不行", Leave));
        At("t1000");
        Says(OldMan, "谢谢。\n那把长枪，你带走吧。\n我擦了这么多年，够了。");
        // Nobody gives the necklace away for a gun that does not come.
        Then(next => ItemUtil.AddItem(LongGun, isGiven =>
        {
            if (isGiven) Save.items.Remove(necklace);
            next();
        }));
    }
}
