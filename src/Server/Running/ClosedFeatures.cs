namespace Vantor.Server;

/// <summary>The game asks for everything from its first minute. An empty answer means that there is nothing yet.</summary>
sealed class ClosedFeatures
{
    [Op(100)]
    public void Nothing(Line line) { }

    /// <summary>The battle then runs without a room.</summary>
    [Op(29)]
    public void NoRoom(Line line) { }

    /// <summary>The game is trusted with its gold.</summary>
    [Op(95)] [Op(96)]
    public GoldAuthority Trust(Line line) => new();

    [Op(92)] [Op(101)] [Op(102)]
    public void NotYet(Line line) => throw new Refusal("活动尚未开启");
}
