namespace VantorNet
{
    /// <summary>The way into an online game, from the title.</summary>
    public sealed class LoginPanel : Component
    {
        /// <summary>Somebody has set the address of a game server; the shipped game names none.</summary>
        [NotBuilt] public static bool HasServer => false;
    }
}
