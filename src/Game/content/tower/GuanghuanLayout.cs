namespace Vantor;

/// <summary>The layout file of a map of the tower (光环大楼): besides the ground its ways and figures.</summary>
public sealed class GuanghuanLayout : MapLayout
{
    /// <summary>Two cells of the map outside. Their ground covers the place of the tower when it has fallen.</summary>
    public int rubbleSampleCol, rubbleSampleRow, roadSampleCol, roadSampleRow;
    public List<GuanghuanPortal> portals = [];
    public List<GuanghuanActor> actors = [];

    /// <summary>Fails with what is wrong, before anything is built.</summary>
    /// <param name="file">Names the layout in the message.</param>
    public void Check(string file)
    {
        if (cells == null || cells.Length != width * height || walkable?.Length != cells.Length) throw new InvalidOperationException("光环大楼地图数据不完整：" + file);
        if (cells.Any(tile => tile < 0 || tile >= tileCount)) throw new InvalidOperationException("光环大楼图块索引越界");
    }
}

/// <summary>A way out of a map of the tower.</summary>
public sealed class GuanghuanPortal
{
    public string id = "", targetMap = "", targetAnchor = "";
    /// <summary>A "lift" is used with A; "next" leads to the far bank.</summary>
    public string kind = "";
    public int col, row;
}

/// <summary>A figure, a chest or the computer.</summary>
public sealed class GuanghuanActor
{
    public string name = "";
    /// <summary>The role, one of each on a map.</summary>
    public string kind = "";
    /// <summary>A sheet in Image/People; for the boss one in Image/MonsterMap.</summary>
    public string spriteSet = "";
    /// <summary>The way by which a guide leaves, and the step of the story at which she waits.</summary>
    public string exitPortal = "";
    public int guideStep;
    public int col, row;
}
