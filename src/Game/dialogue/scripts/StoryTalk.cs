namespace Vantor;

/// <summary>A dialogue in which the hero speaks too.</summary>
public abstract class StoryTalk : TalkBase
{
    const string Hero = "main1";

    public Sprite? headPlayer;
    public string namePlayer = "";

    public override string OnTalkInit()
    {
        headPlayer = SpriteUtil.GetHeadSprite(Hero);
        namePlayer = SaveManager.GetSavePlayer()!.nameDic.GetValueOrDefault(Hero, "");
        return base.OnTalkInit();
    }

    protected void AddHero(string id, string text, string next) => Add(new(id, namePlayer, text, headPlayer, next));
    protected void AddOther(string id, string speaker, string text, string next) => Add(new(id, speaker, text, null, next));
}
