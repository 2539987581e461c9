namespace Vantor;

/// <summary>How each town thinks of the party.</summary>
public sealed class RenownPanel : Panel
{
    public static RenownPanel instance = null!;
    public static RenownPanel? GetInstance() => instance;

    public BtnAnim pageleft = null!, pageright = null!;
    public int pageIndex, curPageMaxCount, pageMax;
    public List<(RenownConfig config, int value)> list = [];
    /// <summary>Of a bar below half, below full, and full.</summary>
    public Color[] colorArr = [new(1, 0.4892792f, 0.481132f), new(1, 0.9880243f, 0.5377357f), new(0.4794689f, 1, 0.4685534f)];

    [NotBuilt] public void Open(int pageIndex) { }
    public void Close() => Entity.Hide();
    [NotBuilt] public void RefreshAll() { }
    [NotBuilt] public void RenderListItem(Entity child, (RenownConfig config, int value) item) { }
}
