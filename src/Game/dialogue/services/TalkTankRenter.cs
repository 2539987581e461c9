namespace Vantor;

/// <summary>Lends tanks (战车出租屋).</summary>
public sealed class TalkTankRenter : ServiceTalk
{
    /// <summary>The chassis on offer, in the order of the menu.</summary>
    public List<string> rentTankIds = [];

    public TalkTankRenter() => nameNpc = "战车出租屋";
}
