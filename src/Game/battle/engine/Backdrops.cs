namespace Vantor;

/// <summary>What lies behind a battle.</summary>
public static class Backdrops
{
    const string Folder = "Image/Backdrop/";

    /// <summary>Named after the map when it has its own, else after the region of the battle; the rest is open desert.</summary>
    public static Sprite? Of(string? mapId) => Sprite.Get(Folder + mapId) ?? Sprite.Get(Folder + BattleParam.areaName) ?? Sprite.Get(Folder + "desert");
}
