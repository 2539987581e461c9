namespace Vantor.Server;

/// <summary>The game asks for everything from its first minute. An empty answer means that there is nothing yet.</summary>
sealed class ClosedFeatures
{
    [Op(97)] [Op(100)] [Op(104)] [Op(106)] [Op(2601)]
    public void Nothing(Line line) { }

    /// <summary>The event's end has been seen: else the game asks every two seconds.</summary>
    [Op(104, "epilogue-state")]
    public object Epilogue(Line line) => new { ok = true, animationSeen = true };

    /// <summary>The game is trusted with its gold.</summary>
    [Op(95)] [Op(96)]
    public GoldAuthority Trust(Line line) => new();

    [Op(92)] [Op(98)] [Op(99)] [Op(101)] [Op(102)] [Op(105)]
    public void NotYet(Line line) => throw new Refusal("活动尚未开启");
}
