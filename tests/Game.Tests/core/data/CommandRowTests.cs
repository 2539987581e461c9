/*
 * Checks how TransformUtil.RenderBattleCommand fills one row of the battle menu: icon, icon size,
 * name and what is left. Row builds the three parts with known starting values, renders a command
 * into them and reads them back. The test defines its own small pictures, names and items, so the
 * results do not hang on the game's data.
 */
using static Vantor.Tests.core.Definitions;

namespace Vantor.Tests.core;

public class CommandRowTests
{
    static (string Icon, Vector2 Size, string Name, string Left) Row(BattleCommand command)
    {
        // The size of 10 and the word before mark what rendering leaves alone, which the Escape
        // case relies on.
        var row = new Entity("row");
        var image = Ui.Picture(row, "Icon", "L", 0, 0, 10, 10);
        Text name = Ui.Text(row, "Name", "before"), left = Ui.Text(row, "Left", "before");
        TransformUtil.RenderBattleCommand(command, image, name, left);
        return (image.Sprite?.Name ?? "", image.Need<Rect>().Size, name.Content, left.Content);
    }

    [Fact]
    public void Rows_tell_what_is_chosen_and_what_is_left_of_it()
    {
        using var game = TestGame.Bare();
        foreach (string icon in new[] { "battleicon1", "battleicon2", "teicon1", "teicon3" }) SpriteUtil.battleIconDic[icon] = Picture(icon);
        foreach (string icon in new[] { "skillicon4", "skillicon6" }) SpriteUtil.skillIconDic[icon] = Picture(icon);
        foreach (string id in new[] { "gun", "endless", "pill", "hit" }) DataUtil.nameDataDic[id] = new(id, id.ToUpperInvariant());
        DataUtil.itemDataDic.Define("gun", gun => gun.ammoNum = 8);
        DataUtil.itemDataDic.Define("endless", gun => gun.ammoNum = -1);
        // One limit for each level: three uses at level 1, and -1, no limit, at level 2.
        DataUtil.skillConfigDic.Define("hit", skill => (skill.id, skill.type, skill.canLevelUp, skill.useTimesMax) = ("hit", SkillType.Human, false, [3, -1, 0, 0, 0]));
        static string White(string name) => StringUtil.GetQualityColorText(name, 0);
        ItemInstance gun = new() { id = "gun", itemType = ItemType.TankMain, ammoNum = 5 }, broken = new() { id = "endless", itemType = ItemType.TankSpecial, tankSituation = TankEquipSituation.Broken };
        Vector2 square = new(120), wide = new(160, 80);

        Assert.Equal(("battleicon1", square, "徒手", ""), Row(new() { originType = BattleCommanType.HumanWeapon }));
        Assert.Equal(("teicon1", square, White("GUN"), "5/8"), Row(new() { originType = BattleCommanType.TankWeapon, originId = "gun", itemInstance = gun }));
        // An ammoNum of -1 in the definition shows as endless, and the broken state turns the name
        // red.
        Assert.Equal(("teicon3", square, StringUtil.GetColorTextRedTanksiduation("ENDLESS"), "∞"), Row(new() { originType = BattleCommanType.TankWeapon, originId = "endless", itemInstance = broken }));
        // Level 1 reads the first limit, so two uses left of three show as 2/3.
        Assert.Equal(("skillicon4", wide, "HIT", "2/3"), Row(new() { originType = BattleCommanType.HumanSkill, originId = "hit", skillInstance = new() { id = "hit", skillLevel = 1, useTimesLeft = 2 } }));
        // Level 2 reads -1, and a skill without limit shows nothing, where a weapon shows the
        // endless sign.
        Assert.Equal(("skillicon4", wide, "HIT", ""), Row(new() { originType = BattleCommanType.HumanSkill, originId = "hit", skillInstance = new() { id = "hit", skillLevel = 2 } }));
        // This skill has neither definition nor name: the id stands in for the name, and the type
        // of the instance picks the icon.
        Assert.Equal(("skillicon6", wide, "gone", ""), Row(new() { originType = BattleCommanType.HumanSkill, originId = "gone", skillInstance = new() { id = "gone", type = SkillType.Recover, skillLevel = 1 } }));
        Assert.Equal(("battleicon2", square, "PILL", "4"), Row(new() { originType = BattleCommanType.HumanItem, originId = "pill", itemInstance = new() { id = "pill", itemType = ItemType.HumanRecover, num = 4 } }));
        // Escape writes nothing into the row, so the starting values come back.
        Assert.Equal(("", new Vector2(10), "before", "before"), Row(new() { originType = BattleCommanType.Escape }));
    }
}
