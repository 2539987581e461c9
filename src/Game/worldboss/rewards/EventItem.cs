namespace Vantor;

/// <summary>What the world event gives, by id.</summary>
public static class EventItem
{
    public const string Chest = "wb_activity_chest", EffectChoice = "wb_effect_choice", Letter = "wb_association_letter";
    public const string ElectricEffect = "wb_effect_electric", IceEffect = "wb_effect_ice", LaserEffect = "wb_effect_laser";
    /// <summary>Honours over a name on the map.</summary>
    public const string Fisher = "wb_title_fisher", FinalHit = "wb_title_final_hit", Disaster = "wb_title_disaster";
    public const string Card = "wb_commemorative_card", Skin = "skin_boss_01";
    /// <summary>Left by the shadows of the boss.</summary>
    public const string WeakRemnant = "wb_remnant_weak", AngryRemnant = "wb_remnant_anger", Residue = "wb_residue_material";
    public const string Detector = "wb_residue_detector", TreasureMap = "wb_shadow_treasure_map", Collector = "wb_negative_collector";
    /// <summary>The association's gun, for whoever has done its work.</summary>
    public const string Horn = "tb_wb_sonic";
    public const string Intel = "wb_phase2_intel", Wanted = "wb_phase2_wanted";
    /// <summary>From the friends, after the hunt.</summary>
    public const string Gift = "ea_wb_luminous_pulse";
    /// <summary>Weapons that are exchanged for residue.</summary>
    public static readonly string[] ForResidue = ["ea_wb_residue_electric", "ea_wb_residue_gas", "ta_wb_residue_electric", "se_wb_residue_ice", "ea_wb_residue_sonic_dog"];

    /// <summary>What one gets and loses in the story, in the order in which the server tells how many there are.</summary>
    public static readonly string[] OfStory = [WeakRemnant, AngryRemnant, Detector, TreasureMap, Collector, Intel, Wanted];
    /// <summary>The same of what is won.</summary>
    public static readonly string[] OfRewards = [Chest, EffectChoice, Fisher, FinalHit, Card, Skin];
}
