namespace Vantor;

/// <summary>For an item that acts on a member: shows the states, or the HP.</summary>
public enum ActorSelectPanelOpenType { UseItem, UseRecover }

/// <summary>On which member is an item of the bag used?</summary>
public sealed class ActorSelectPanel : TargetPickerPanel
{
    static readonly string[] HpParts = ["HP", "HP2", "HP3", "HP4"];

    public static ActorSelectPanel instance = null!;

    public ActorSelectPanelOpenType openType;

    public void Open(ItemInstance item, ActorSelectPanelOpenType openType)
    {
        this.openType = openType;
        OpenFor(item);
    }

    protected override void HandleCommon()
    {
        maxCount = Save.actors.Count;
        Ask($"对谁使用{ItemName}?");
    }

    protected override void RenderListItem(Entity row, int index)
    {
        var member = Save.actors[index];
        row.Need("Actor").Need<Image>().Sprite = DataUtil.TryGetActorConfig(member.id, out var config) ? config.eyeSprite : null;
        row.Need("Name").Need<Text>().Content = member.GetActorName();
        bool showsHp = openType == ActorSelectPanelOpenType.UseRecover;
        foreach (string part in HpParts) row.Need(part).On = showsHp;
        row.Need("HP2").Need<Text>().Content = member.hp.ToString();
        row.Need("HP4").Need<Text>().Content = member.GetHpMax().ToString();
        row.Need("Stat").On = !showsHp;
        foreach (var mark in row.Need("Stat").Children) mark.On = mark.Name == (member.zhongsuan >= 1 ? "zhongsuan" : "good");
    }

    // ---- What the items do ----

    protected override void OnPressEnter()
    {
        var member = Save.actors[cursorIndex];
        if (item!.itemType == ItemType.HumanRecover) Recover(member);
        else if (item.itemType is ItemType.HumanNormal or ItemType.HumanImportant or ItemType.HumanTool) Use(member);
    }

    /// <summary>Nothing opens after the list.</summary>
    static void GoOnWalking() { }

    void Consume()
    {
        item!.num--;
        Save.AfterUseItem(item);
    }

    void Use(ActorStat member)
    {
        var (data, name) = (HumanGear.DataOf(item), member.GetActorName());
        string useText = (data?.useText ?? "").Replace("{0}", name).Replace("{1}", ItemName);
        switch (item!.id)
        {
            case "region_detector":
                Answer(item.num > 0 && Save.items.Contains(item) ? HiddenItemDetector.Scan() : "未持有探测仪。", GoOnWalking);
                break;
            case "penwu_bidi" or "penwu_suodi":
                (Save.penwuId, Save.penwuNum) = (item.id, data?.value ?? 0);
                Consume();
                Answer(useText, GoOnWalking);
                break;
            case "chusuanruye" when member.zhongsuan < 1:
                Answer($"{name}没有使用{ItemName}的必要！", GoOnWalking);
                break;
            case "chusuanruye":
                Consume();
                member.zhongsuan = 0;
                Answer(useText, GoOnWalking);
                break;
            case "book_jixieshi" when member.id == "main2":
                Consume();
                member.skillPoint += 10;
                Answer($"{name}翻了翻{ItemName},\n居然读得津津有味，\n{name}的增幅点数增加了", GoOnWalking);
                break;
            case "book_jixieshi":
                Answer(useText, GoOnWalking);
                break;
            default:
                Answer(useText);
                break;
        }
    }

    void Recover(ActorStat member)
    {
        var (name, amount) = (member.GetActorName(), HumanGear.DataOf(item)?.value ?? 0);
        if (item!.id == "dovrin_mabin") Answer(DovrinOriginalItems.UseMabin(member, item));
        else if (item.num <= 0) Answer($"{ItemName}未持有！");
        else if (item.id == "qiangtiyao") Answer("强体药只能在战斗中对自己使用。");
        else if (!item.id.StartsWith("hf_", StringComparison.Ordinal) || member.IsFullHp() || member.hp <= 0) Answer($"没有把{ItemName}对{name}使用的必要！");
        else
        {
            Consume();
            Answer(member.OnAddHp(amount) ? $"{name}的HP完全恢复了！" : $"{name}的HP恢复了{amount}！");
        }
    }

    public static Entity Blueprint()
    {
        var panel = Layout<ActorSelectPanel>("HP", HpParts);
        foreach (var row in panel.Children)
        {
            Ui.EyeStrip(row, "Actor", "L", 24, 0);
            var states = Ui.Box(row, "Stat", "R", -24, 0, 260, 105);
            Ui.Text(states, "good", "状态正常", TextSize.Row, Align.Right, Palette.Acid2);
            Ui.Text(states, "zhongsuan", "酸蚀", TextSize.Row, Align.Right, Palette.Rust5);
        }
        return panel;
    }
}
