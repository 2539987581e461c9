namespace Vantor;

/// <summary>A manuscript without an author. Everything in it has happened somewhere, or will.</summary>
public sealed class Talk_HuishouFactory00 : StoryTalk
{
    const string Book = "《无名手稿》";

    protected override void Write()
    {
        Says(Book, "蓝匣，悬崖，五一二四。");
        Says(Book, "电梯，悬崖，别按。");
        Says(Book, "灯，秤，盐，鸡，帽子，\n桃子，电话……\n三天！");
    }
}
