/*
 * Helpers that prepare list rows, place a cursor and fill in one line of the battle command menu.
 * Clear strips a list down to its hidden first child and hands that back, so a caller can build
 * new rows from it. RenderBattleCommand picks icon, name and count by the command's origin, and
 * its local Show writes them. Nothing is stored here: the results live in the entities and widgets
 * passed in.
 */
namespace Vantor;

/// <summary>Lists of the interface: their rows, cursors and texts.</summary>
public static partial class TransformUtil
{
    /// <summary>Leaves only the hidden first row, which serves as the template.</summary>
    public static Entity? Clear(Entity contentTrans)
    {
        // Copied first, so that destroying rows cannot disturb the walk over the children. With no
        // children at all the result is null.
        var rows = contentTrans.Children.ToArray();
        foreach (var row in rows.Skip(1)) row.Destroy();
        rows.FirstOrDefault()?.Hide();
        return rows.FirstOrDefault();
    }

    public static Entity? CreateCursorObj(Entity parentTrans) => PrefabUtil.GetCursorObj()?.Copy(parentTrans);
    /// <summary>Left of the row, in its parent's units.</summary>
    public static Vector3 GetUICursorPos(Rect row) => row.Entity.LocalPosition with { X = -row.Width / 2 - 50 };
    public static float GetTextWidth(Text text) => text.PreferredWidth;
    public static int GetTextLineCount(Text text) => text.LineCount;
    /// <summary>
    /// A null list counts as an empty one.
    /// </summary>
    public static void SetActive(List<Entity>? list, bool v) { foreach (var entity in list ?? []) entity.On = v; }

    /// <summary>A row of the battle command menu: icon, name, and what is left of it.</summary>
    public static void RenderBattleCommand(BattleCommand battleCommand, Image image, Text text1, Text text2)
    {
        var item = battleCommand.itemInstance;
        string name = StringUtil.GetNameById(battleCommand.originId);
        // A tank weapon without an item or a skill without its instance matches no case, and the
        // row keeps what it showed before.
        switch (battleCommand.originType)
        {
            case BattleCommanType.HumanWeapon:
                // An empty id means bare hands; otherwise the item's own name goes before the one
                // looked up by id.
                Show("battleicon1", 120, 120, string.IsNullOrEmpty(battleCommand.originId) ? "徒手" : item?.GetShowName() ?? name, "");
                break;
            case BattleCommanType.TankWeapon when item != null:
                string icon = item.itemType is ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial ? StringUtil.GetIconIdByItemType(item.itemType) : "";
                // The colour of its quality would cover that of the damage.
                string weapon = item.tankSituation == TankEquipSituation.OK ? item.GetShowName() : StringUtil.GetSiduationWithColor(item.tankSituation, item.GetShowNamePlain());
                // With 3 shells of 10 this gives "3/10"; a negative ammoNum in the data, or no
                // data, gives the endless sign.
                string shells = DataUtil.TryGetItemData(item.id, out var data) && data.ammoNum >= 0 ? $"{item.ammoNum}/{item.GetAmmoCapacity(data)}" : "∞";
                Show(icon, 120, 120, weapon, shells);
                break;
            case BattleCommanType.TankFeature or BattleCommanType.TankComputer:
                Show("skillicon2", 160, 80, name, "");
                break;
            case BattleCommanType.HumanSkill when battleCommand.skillInstance is { } skill:
                var config = DataUtil.skillConfigDic.GetValueOrDefault(skill.id);
                // Levels count from 1 and the list from 0, so level 1 reads entry 0. Without a
                // config the limit is -1, which leaves the count blank.
                int most = config?.useTimesMax.ElementAtOrDefault(skill.skillLevel - 1) ?? -1;
                Show("", 160, 80, config?.GetSkillName(skill.skillLevel) ?? name, most < 0 ? "" : $"{skill.useTimesLeft}/{most}");
                // Must follow Show, which sets the sprite too and would overwrite this one.
                image.Sprite = SpriteUtil.GetSkillIcon(config?.type ?? skill.type);
                break;
            case BattleCommanType.HumanItem:
                Show(item?.itemType is ItemType.HumanRecover or ItemType.HumanBattle ? StringUtil.GetIconIdByItemType(item.itemType) : "battleicon4", 120, 120, name, item?.num.ToString() ?? "");
                break;
            case BattleCommanType.TankAmmo:
                Show("TankAmmoIcon", 80, 80, name, item?.num.ToString() ?? "");
                break;
        }

        void Show(string icon, float width, float height, string first, string second)
        {
            image.Sprite = SpriteUtil.GetBattleIcon(icon);
            // Set on each call, since the kinds differ in size and a reused row would keep the
            // last one.
            image.Need<Rect>().Size = new(width, height);
            (text1.Content, text2.Content) = (first, second);
        }
    }
}
