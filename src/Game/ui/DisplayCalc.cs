namespace Vantor;

/// <summary>The best place for the window on a screen. Whole numbers all through, and every division drops its rest.</summary>
public static class DisplayCalc
{
    public const int MinWindowW = 640, MinWindowH = 360, MinPercent = 10, MaxPercentLimit = 100;
    /// <summary>No screen of a computer is smaller: whoever says so is wrong.</summary>
    const int LeastScreenW = 320, LeastScreenH = 240;

    public static bool IsScreen(int width, int height) => width >= LeastScreenW && height >= LeastScreenH;

    /// <param name="maxPercent">Of the screen, for a size that follows from the design's shape.</param>
    /// <param name="manualSize">The size that the player gave the window holds, if the screen has room for it.</param>
    /// <param name="w">0, like the height, when no window fits.</param>
    /// <param name="reason">For the log.</param>
    public static void CalcWindowRect(int screenW, int screenH, int designW, int designH, int maxPercent, bool manualSize, int manualW, int manualH, out int w, out int h, out int x, out int y, out string reason)
    {
        w = h = x = y = 0;
        reason = "";
        if (designW < 1 || designH < 1)
        {
            (designW, designH) = (16, 9);
            reason = "设计比例非法 → 退回 16:9；";
        }
        maxPercent = Math.Clamp(maxPercent, MinPercent, MaxPercentLimit);
        if (!IsScreen(screenW, screenH))
        {
            reason += $"屏幕尺寸非法（{screenW}x{screenH}）→ 不调整窗口";
            return;
        }

        bool manual = manualSize && manualW > 0 && manualH > 0;
        int roomW = manual ? screenW : (int)((long)screenW * maxPercent / 100), roomH = manual ? screenH : (int)((long)screenH * maxPercent / 100);
        var (wantedW, wantedH) = manual ? Shrunk(manualW, manualH, screenW, screenH) : Largest(designW, designH, roomW, roomH);
        w = Sized(wantedW, Math.Min(screenW, MinWindowW), roomW);
        h = Sized(wantedH, Math.Min(screenH, MinWindowH), roomH);
        if (w <= 1 || h <= 1)
        {
            w = h = 0;
            reason += $"算出的窗口尺寸太小（屏幕 {screenW}x{screenH}）→ 不调整窗口";
            return;
        }
        (x, y) = ((screenW - w) / 2, (screenH - h) / 2);
        reason += manual
            ? $"尊重玩家手动尺寸（{w}x{h}，只做不超屏夹取 + 居中）"
            : $"自适应：屏幕 {screenW}x{screenH} 的 {maxPercent}% 上限内，按设计比 {designW}:{designH} 取最大 → {w}x{h}，居中 ({x},{y})";
    }

    /// <summary>The player's size, made smaller in its own shape when the screen is smaller.</summary>
    static (long W, long H) Shrunk(long width, long height, long screenW, long screenH)
    {
        if (width <= screenW && height <= screenH) return (width, height);
        return screenH * width < screenW * height ? (screenH * width / height, screenH) : (screenW, screenW * height / width);
    }

    /// <summary>The largest size of this shape: as high as the room, unless it is too wide then.</summary>
    static (long W, long H) Largest(long shapeW, long shapeH, long roomW, long roomH) =>
        shapeW * roomH / shapeH is var width && width <= roomW ? (width, roomH) : (roomW, shapeH * roomW / shapeW);

    /// <summary>The room counts more than the least size.</summary>
    static int Sized(long wanted, int least, int room) => (int)Math.Min(Math.Max(Even(wanted), Even(least)), Even(room));

    /// <summary>The largest even number up to this one.</summary>
    public static long Even(long v) => v < 1 ? 0 : v & ~1L;
}
