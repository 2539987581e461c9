namespace Vantor;

/// <summary>What is heard at the end of a battle. One sound cuts the last.</summary>
public sealed class BattleSEManager : Component
{
    public static BattleSEManager instance = null!;
    public static BattleSEManager? GetInstance() => instance;

    public Clip? battleWinAC, battleWinBossAC, battleLoseAC, levelupAC;

    protected override void Created() => instance = this;

    public void PlaySE(Clip? clip)
    {
        var source = Need<AudioPlayer>();
        source.Clip = clip;
        source.Play();
    }

    public void OnBattleEnd(bool isWin, bool isBoss) => PlaySE(!isWin ? battleLoseAC : isBoss ? battleWinBossAC : battleWinAC);
    public void OnLevelUp() => PlaySE(levelupAC);

    /// <summary>Apart from the controller, whose own source plays the music.</summary>
    public static Entity Blueprint()
    {
        var sounds = new Entity(nameof(BattleSEManager));
        sounds.Add<AudioPlayer>();
        var manager = sounds.Add<BattleSEManager>();
        (manager.battleWinAC, manager.battleWinBossAC) = (Clip.Get("Audio/SE/battleWinAC"), Clip.Get("Audio/SE/battleWinBossAC"));
        (manager.battleLoseAC, manager.levelupAC) = (Clip.Get("Audio/SE/battleLoseAC"), Clip.Get("Audio/SE/levelupAC"));
        return sounds;
    }
}
