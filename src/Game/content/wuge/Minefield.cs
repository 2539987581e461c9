using System.Text.Json;

namespace Vantor;

/// <summary>A mine in the ground, on the map of the land behind the village. Each goes off once in a game.</summary>
public sealed class WugeMine
{
    /// <summary>A number or a text.</summary>
    public JsonElement id;
    public int nativeX, nativeY;
}

/// <summary>What is shown of an explosion, picture by picture.</summary>
public sealed class WugeAnimation
{
    public List<WugeFrame> frames = [];
}

public sealed class WugeFrame
{
    public WugeCellData cell_data = new();
}

public sealed class WugeCellData
{
    /// <summary>The number of the picture is the sixth.</summary>
    public int[] raw = [];
    public int Pattern => raw[5];
}

/// <summary>The minefield before the landing stage.</summary>
public sealed partial class WugeVillageStory
{
    const int ArmorLost = 100;
    /// <summary>Of the explosion's patterns: how many lie side by side, and pixels a side.</summary>
    const int PatternsInRow = 5, PatternSide = 192;

    /// <summary>The leader has stopped on a cell. True when a mine went off.</summary>
    public static bool TryMine(DovrinTownMap map, (int Col, int Row) cell)
    {
        if (Source?.mines.Find(mine => (mine.nativeX, mine.nativeY) == cell) is not { } mine) return false;
        string gone = $"solan-self-1-{mine.id}-A";
        if (Flag(gone) > 0) return false;
        EventHelper.UpdateEventStat(gone, 1);
        EventHelper.UpdateEventStat("solan-var-305", Flag("solan-var-305") + 1);
        ApplyMineArmorDamage(SaveManager.GetSavePlayer()!);
        Save();
        map.StartRoutine(MineExplosion(map, cell));
        return true;
    }

    /// <summary>Every tank that is driven or towed loses armour, once.</summary>
    public static void ApplyMineArmorDamage(SavePlayer save)
    {
        var hit = save.actors.Select(member => member.tankId).Append(save.qianyinTankId).Where(id => !string.IsNullOrEmpty(id)).ToHashSet();
        foreach (var tank in save.tanks.Where(tank => hit.Contains(tank.id))) tank.sp = Math.Max(0, tank.sp - ArmorLost);
    }

    static IEnumerable<Wait> MineExplosion(DovrinTownMap map, (int Col, int Row) cell)
    {
        AudioSEManager.instance.PlaySE(Clip.Get("WugeChapter/MineExplosionSound"));
        var fire = new Entity("WugeMineExplosion") { LocalPosition = MapLayout.At(cell.Col, cell.Row) + new Vector3(0, 0.75f, -2) };
        var looks = fire.Add<SpriteRenderer>();
        looks.Order = 100;
        map.Entity.Add(fire);
        try
        {
            var patterns = Picture.Get("WugeChapter/MineExplosion")!;
            foreach (int pattern in Source!.mineAnimation.frames.Select(frame => frame.cell_data.Pattern))
            {
                looks.Sprite = new($"{patterns.Name}/{pattern}", patterns, (pattern % PatternsInRow * PatternSide, pattern / PatternsInRow * PatternSide, PatternSide, PatternSide), new(0.5f), 32);
                yield return Wait.RealSeconds(0.05f);
            }
        }
        finally { fire.Destroy(); }
    }
}
