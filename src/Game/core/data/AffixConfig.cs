namespace Vantor;

/// <summary>An affix and the families of items that may roll it; the first one set counts.</summary>
public sealed class AffixConfig : Component
{
    public string id = "";
    public bool isWeapon;
    public bool isComputer;
    public bool isEngine;
    public bool isFangju;
    public int maxStar = 9999;
}
