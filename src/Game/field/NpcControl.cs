namespace Vantor;

public enum Direction { Up, Left, Right, Down }

/// <summary>Somebody to talk to. His picture is on the first child. He must stand on the middle of a cell.</summary>
public sealed class NpcControl : Component
{
    /// <summary>How straight he must have the leader before him to turn.</summary>
    const float Straight = 0.8f;

    /// <summary>What the person sells whose dialogue began or ended last.</summary>
    public static List<string> shopList = [];

    /// <summary>A dialogue of its own. It wins over the plain lines.</summary>
    public string talkId = "";
    public string talkName = "";
    public List<string> talkList = [];
    public bool facePlayerOnTalk = true;
    public ActorMoveSpriteSO? spriteArr;
    public Direction defaultDirection = Direction.Down;

    internal SpriteRenderer? spriteRender;
    internal NpcStep? npcStep;
    internal NpcShopList? npcShopList;

    protected override void Created()
    {
        (spriteRender, npcStep, npcShopList) = (GetSpriteRenderer(), Get<NpcStep>(), Get<NpcShopList>());
        SetDirection(defaultDirection);
    }

    public SpriteRenderer? GetSpriteRenderer() => Entity.Child(0)?.Get<SpriteRenderer>();

    /// <summary>Shows him standing, looking that way.</summary>
    public void SetDirection(Direction d) => ShowFrame(d, 0);

    internal void ShowFrame(Direction d, int index)
    {
        var frames = d switch
        {
            Direction.Up => spriteArr?.spriteArrUp, Direction.Left => spriteArr?.spriteArrLeft,
            Direction.Right => spriteArr?.spriteArrRight, Direction.Down => spriteArr?.spriteArrDown, _ => null,
        };
        if (frames != null && index < frames.Length && GetSpriteRenderer() is { } picture) picture.Sprite = frames[index];
    }

    /// <summary>The leader speaks to him.</summary>
    public void OnStartTalk()
    {
        if (WorldBossPreludeScene.TryTalk(this) || WugeVillageStory.ServicePrelude(this)) return;
        var (script, happening) = (Get<TalkBase>(), Get<I_Event>());
        if (script == null && happening == null && talkId == "" && (talkName == "" || talkList.Count == 0)) return;

        if (npcStep != null) npcStep.On = false;
        if (facePlayerOnTalk) FaceLeader();

        // A shop asks for the goods when its talk begins, and again when that has ended and the shelves open.
        if (script != null)
        {
            PublishGoods();
            TalkManager.GetInstance().StartTalkNotInstantiate(Entity, EndWithGoods);
        }
        else if (happening != null) happening.ExcuteEvent(End);
        else if (talkId != "")
        {
            PublishGoods();
            TalkManager.GetInstance().StartTalk(talkId, EndWithGoods);
        }
        else TalkCommon.Say(talkName, talkList, End);
    }

    void FaceLeader()
    {
        var way = GameManager.instance.player!.Position - Entity.Position;
        way.Z = 0;
        if (way.Length() <= 0.00001f) return;
        way /= way.Length();
        if (way.Y >= Straight) SetDirection(Direction.Up);
        else if (way.Y <= -Straight) SetDirection(Direction.Down);
        else if (way.X <= -Straight) SetDirection(Direction.Left);
        else if (way.X >= Straight) SetDirection(Direction.Right);
    }

    void PublishGoods() => shopList = npcShopList?.GetItemList() ?? [];

    void End() { if (npcStep != null) npcStep.On = true; }

    void EndWithGoods()
    {
        End();
        PublishGoods();
    }
}
