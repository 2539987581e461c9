namespace Vantor.Tests.core;

public class TextTests
{
    [Fact]
    public void Values_read_as_the_panels_write_them()
    {
        Assert.Equal(("主炮", "未注册"), (StringUtil.GetItemTypeText(ItemType.TankMain), StringUtil.GetItemTypeText(ItemType.TankAmmo)));
        Assert.Equal(("敌单体", "3连射", "扇2连射", "未注册"), (StringUtil.GetAttackRange(AttackRange.SingleEnemy, 1), StringUtil.GetAttackRange(AttackRange.SingleEnemy, 3),
            StringUtil.GetAttackRange(AttackRange.SectorEnemy, 2), StringUtil.GetAttackRange(AttackRange.Self, 2)));
        Assert.Equal(("teicon3", "humanEquip6", "battleicon4"), (StringUtil.GetIconIdByItemType(ItemType.TankSpecial), StringUtil.GetIconIdByItemType(ItemType.HumanJewelry), StringUtil.GetIconIdByItemType(ItemType.TankAmmo)));
        Assert.Equal(("★", "★³", "★¹²"), (StringUtil.GetAffixStar(1), StringUtil.GetAffixStar(3), StringUtil.GetAffixStar(12)));
        Assert.Equal(("12.34%", "50%", "12%"), (StringUtil.FormatStatFloat(0.1234f), StringUtil.FormatStatFloat(0.5f), StringUtil.FormatIntPercent(0.1234f)));
        Assert.Equal(("护士,犬", "无限制"), (StringUtil.GetCanEquipProp([ActorProfession.Nurse, ActorProfession.Dog]), StringUtil.GetCanEquipProp([ActorProfession.Nurse, ActorProfession.All])));
        Assert.Equal(("ab", "abc..."), (StringUtil.GetTaskSimpleText("ab", 3), StringUtil.GetTaskSimpleText("abc", 3)));
    }

    [Fact]
    public void Quality_shows_by_colour_then_bold_then_every_colour()
    {
        Assert.DoesNotContain("<b>", StringUtil.GetQualityColorText("炮", 5));
        Assert.StartsWith("<b><color=", StringUtil.GetQualityColorText("炮", 6));
        string best = StringUtil.GetQualityColorText("大炮", StarConfig.MaxStar);
        Assert.Equal(2, best.Split("<color=").Length - 1);
        Assert.Contains("#FF4646", best);
    }

    [Fact]
    public void Every_thing_of_the_tables_has_a_name()
    {
        using var game = TestGame.World();
        var ids = DataUtil.itemDataDic.Keys.Concat(DataUtil.enemyConfigDic.Keys).Concat(DataUtil.skillConfigDic.Keys).Concat(DataUtil.affixDic.Keys)
            .Concat(DataUtil.tankConfigDic.Keys).Concat(DataUtil.actorConfigDic.Keys).Concat(DataUtil.wantedConfigDic.Keys).Concat(DataUtil.renownConfigDic.Keys);
        Assert.DoesNotContain(ids, id => !DataUtil.nameDataDic.ContainsKey(id));
        Assert.Equal("nobody_knows", StringUtil.GetNameById("nobody_knows"));
    }
}
