/*
 * Checks the texts StringUtil makes for the panels, the names it finds for ids, and how XmlUtil
 * reads a table of names. The first two tests need no game, because their texts depend only on the
 * arguments and on StarConfig. The tests of names fill or load DataUtil.nameDataDic first, and
 * those of tanks also need a save.
 */
namespace Vantor.Tests.core;

public class TextTests
{
    [Fact]
    public void Values_read_as_the_panels_write_them()
    {
        // A type without a text of its own reads 未注册, though it may have an icon, as TankAmmo does
        // below.
        Assert.Equal(("主炮", "未注册"), (StringUtil.GetItemTypeText(ItemType.TankMain), StringUtil.GetItemTypeText(ItemType.TankAmmo)));
        // The number of shots shows only from 2 on. Self has no text for several shots and falls
        // back to 未注册.
        Assert.Equal(("敌单体", "3连射", "扇2连射", "未注册"), (StringUtil.GetAttackRange(AttackRange.SingleEnemy, 1), StringUtil.GetAttackRange(AttackRange.SingleEnemy, 3),
            StringUtil.GetAttackRange(AttackRange.SectorEnemy, 2), StringUtil.GetAttackRange(AttackRange.Self, 2)));
        Assert.Equal(("teicon3", "humanEquip6", "battleicon4"), (StringUtil.GetIconIdByItemType(ItemType.TankSpecial), StringUtil.GetIconIdByItemType(ItemType.HumanJewelry), StringUtil.GetIconIdByItemType(ItemType.TankAmmo)));
        Assert.Equal(("★", "★³", "★¹²"), (StringUtil.GetAffixStar(1), StringUtil.GetAffixStar(3), StringUtil.GetAffixStar(12)));
        // Zeros at the end are dropped, so 0.5 reads 50% and not 50.00%.
        Assert.Equal(("12.34%", "50%", "12%"), (StringUtil.FormatStatFloat(0.1234f), StringUtil.FormatStatFloat(0.5f), StringUtil.FormatIntPercent(0.1234f)));
        // All lifts the limit wherever it stands in the list.
        Assert.Equal(("护士,犬", "无限制"), (StringUtil.GetCanEquipProp([ActorProfession.Nurse, ActorProfession.Dog]), StringUtil.GetCanEquipProp([ActorProfession.Nurse, ActorProfession.All])));
        // The dots come as soon as the text is as long as the limit, not only when it is longer.
        Assert.Equal(("ab", "abc..."), (StringUtil.GetTaskSimpleText("ab", 3), StringUtil.GetTaskSimpleText("abc", 3)));
    }

    [Fact]
    public void Quality_shows_by_colour_then_bold_then_every_colour()
    {
        Assert.DoesNotContain("<b>", StringUtil.GetQualityColorText("炮", 5));
        Assert.StartsWith("<b><color=", StringUtil.GetQualityColorText("炮", 6));
        string best = StringUtil.GetQualityColorText("大炮", StarConfig.MaxStar);
        // Splitting at the tag gives one piece more than there are tags. Two characters at the
        // highest star need two colours.
        Assert.Equal(2, best.Split("<color=").Length - 1);
        Assert.Contains("#FF4646", best);
    }

    [Fact]
    public void Every_thing_of_the_tables_has_a_name()
    {
        using var game = TestGame.World();
        var ids = DataUtil.itemDataDic.Keys.Concat(DataUtil.enemyConfigDic.Keys).Concat(DataUtil.skillConfigDic.Keys).Concat(DataUtil.affixDic.Keys)
            .Concat(DataUtil.tankConfigDic.Keys).Concat(DataUtil.actorConfigDic.Keys).Concat(DataUtil.wantedConfigDic.Keys).Concat(DataUtil.renownConfigDic.Keys);
        // Covers eight tables at once: an entry added to one of them without a name makes this
        // fail.
        Assert.DoesNotContain(ids, id => !DataUtil.nameDataDic.ContainsKey(id));
        Assert.Equal("nobody_knows", StringUtil.GetNameById("nobody_knows"));
    }

    [Fact]
    public void An_id_shows_only_where_there_is_no_name()
    {
        using var game = TestGame.Bare();
        DataUtil.nameDataDic["jeep"] = new("jeep", "吉普");
        DataUtil.nameDataDic["mute"] = new("mute", "");
        // An empty name counts as none, so "mute" shows its id.
        Assert.Equal(("吉普", "mute", "gone", ""), (StringUtil.GetNameById("jeep"), StringUtil.GetNameById("mute"), StringUtil.GetNameById("gone"), StringUtil.GetNameById("")));
        // For a buff only the first character of the name is used.
        Assert.Equal(("吉", ""), (StringUtil.GetBuffName("jeep"), StringUtil.GetBuffName("")));
        Assert.Equal("jeep7", StringUtil.GetTankName("jeep7"));

        SaveManager.instance = new(0);
        SaveManager.instance.savePlayer.tanks.Add(new() { id = "jeep7", dipanId = "jeep" });
        // A tank is named by its chassis once the save holds it. A name given by the player comes
        // before that, and the bare id is the last resort.
        Assert.Equal("吉普", StringUtil.GetTankName("jeep7"));
        SaveManager.instance.savePlayer.nameDic["jeep7"] = "小红";
        Assert.Equal("小红", StringUtil.GetTankName("jeep7"));
        // No origin means the bag, "warehouse" the store, and anything else is taken as the id of
        // a tank.
        Assert.Equal(("背包", "仓库", "小红"), (StringUtil.GetEquipOriginText(""), StringUtil.GetEquipOriginText("warehouse"), StringUtil.GetEquipOriginText("jeep7")));
    }

    /// <summary>
    /// A document type is refused like broken XML, so the entity declared in it is never put in.
    /// With null no file is written, which tests a file that is missing.
    /// </summary>
    [Theory]
    [InlineData("<Names><Name id='a'/><Name id='b'/></Names>", 2, "")]
    [InlineData("<Names><Name id='a'></Names>", null, "解析异常")]
    [InlineData("<!DOCTYPE x [<!ENTITY e 'boom'>]><Names><Name id='&e;'/></Names>", null, "解析异常")]
    [InlineData("", null, "内容为空")]
    [InlineData(null, null, "读取失败")]
    public void A_bad_table_of_names_costs_a_warning(string? text, int? nodes, string warning)
    {
        using var game = TestGame.Bare();
        string path = Path.Combine(Files.Data, "names.xml");
        if (text != null) File.WriteAllText(path, text);
        Assert.Equal(nodes, XmlUtil.GetListFromUrl(path, "/Names/Name")?.Count);
        // Skips the tag and the blank after it and takes four characters. Since the lines are
        // joined, a second warning would also make this fail.
        Assert.Equal(warning, string.Concat(Log.Lines.Where(line => line.Text.StartsWith("[XmlUtil]")).Select(line => line.Text[10..14])));
    }
}
