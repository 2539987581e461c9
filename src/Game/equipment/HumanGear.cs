namespace Vantor;

/// <summary>The nine places of a member's equipment, and how something gets there from the bag and back.</summary>
public static class HumanGear
{
    public const int Slots = 9, WeaponSlots = 3;
    /// <summary>Body armour, beside which panels write the whole defence.</summary>
    public const int ArmourSlot = 4;

    /// <summary>A sign for each place.</summary>
    public static readonly string[] Signs =
        ["slot_weapon1", "slot_weapon2", "slot_weapon3", "slot_helmet", "slot_armour", "slot_clothing", "slot_gloves", "slot_shoes", "slot_jewellery"];

    public static Sprite[] SpritesOf(Range slots) => [.. Signs[slots].Select(name => Sprite.Need("Image/UI/" + name))];

    public static ItemData? DataOf(ItemInstance? item) => DataUtil.TryGetItemData(item?.id, out var data) ? data : null;

    /// <summary>The attack of a weapon or the defence of gear, with its devour levels; 0 for none.</summary>
    public static int ValueOf(ItemInstance? item) =>
        DataOf(item) is not { } data ? 0 : item!.IsFangju() ? EquipmentDevourCombat.Defense(data, item) : EquipmentDevourCombat.Attack(data, item);

    public static ActorProfession ProfessionOf(ActorStat member) => DataUtil.TryGetActorConfig(member.id, out var config) ? config.prof : default;
    public static bool CanWear(ActorStat member, ItemInstance item) => DataOf(item) is { } data && data.IsPropMeet(ProfessionOf(member));
    public static string RefusalOf(ActorStat member, ItemInstance item) => $"{StringUtil.GetPropName(ProfessionOf(member))}不能装备{item.GetShowName()}";

    public static void TakeOff(ActorStat member, int slot)
    {
        if (member.equiped[slot] is not { } worn) return;
        worn.num = 1;
        ItemUtil.AddItemInstanceToPlayer(worn);
        member.equiped[slot] = null;
    }

    /// <summary>Of a stack one piece is taken. What was worn goes back first.</summary>
    public static void PutOn(ActorStat member, int slot, ItemInstance item)
    {
        TakeOff(member, slot);
        var save = SaveManager.GetSavePlayer()!;
        if (item.num < 2)
        {
            member.equiped[slot] = item;
            save.items.Remove(item);
            return;
        }
        var piece = item.Copy();
        piece.num = 1;
        member.equiped[slot] = piece;
        item.num--;
        save.AfterUseItem(item);
    }
}
