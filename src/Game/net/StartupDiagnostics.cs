/*
 * Lays a panel of text over the game that shows addresses, a local settings file, the results of
 * three probes and the latest log lines. Boot builds the overlay once, and only when Enabled was
 * set before. Created lays out the text and starts the probes, which run beside the frames and
 * leave their results in three string fields. FrameTick puts the report together anew from those
 * fields, so a result appears at the next rebuild without any signal.
 */
using System.Net.Http;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace VantorNet;

/// <summary>
/// For whoever cannot reach the server: over everything else stand its addresses, what answers there, and what the log said last. Support switches it
/// on before the first scene.
/// </summary>
public sealed class StartupDiagnostics : Component
{
    public static bool Enabled;
    static StartupDiagnostics? _instance;

    const string Probing = "探测中…";
    const int Order = 60001, LogLines = 12, LongestLine = 220, LongestFile = 180, LongestAnswer = 60;
    const float WidthOfSmallLetters = 900, SmallLetters = 13, LargestScale = 2.4f;
    static readonly TimeSpan BeforeProbes = TimeSpan.FromSeconds(2.5), LineLimit = TimeSpan.FromSeconds(6), FileLimit = TimeSpan.FromSeconds(8);

    /// <summary>
    /// Each keeps the waiting text until its own probe has ended; Report reads whatever stands
    /// here.
    /// </summary>
    string _httpVersion = Probing, _httpRes = Probing, _tcp = Probing;
    Text _text = null!;
    /// <summary>
    /// The real time of the next rebuild. It starts at zero, so the text does not wait half a
    /// second to appear first.
    /// </summary>
    double _next;

    /// <summary>When the first scene begins.</summary>
    public static void Boot()
    {
        if (!Enabled || _instance.Exists()) return;
        var overlay = new Entity(nameof(StartupDiagnostics));
        overlay.Add<Rect>();
        overlay.Add<Canvas>().Order = Order;
        // Added after the Canvas, which Created needs.
        overlay.Add<StartupDiagnostics>();
        Scenes.KeepForRun(overlay);
    }

    /// <summary>In pixels, as wide as the window lets it.</summary>
    protected override void Created()
    {
        _instance = this;
        var (width, height) = GameWindow.Size;
        Need<Canvas>().Design = new(width, height);
        // Leaves a margin in small windows and stops growing in large ones: 800 x 600 gives 780 x
        // 580, 1920 x 1080 gives 900 x 620.
        var panel = Ui.Box(Entity, "Panel", "TL", 8, -8, MathF.Min(width - 20, 900), MathF.Min(height - 20, 620));
        panel.Add<Image>().Tint = Color.Black.With(0.72f);
        _text = Ui.Write(Ui.Box(panel, "Text", "S", 8, 4, 8, 4), "", LetterSize(width), Align.UpperLeft, new Color(0.85f, 1, 0.9f), pitch: 1.2f);
        _text.Tags = false;
        // Not awaited: it returns at its first delay, and Created ends without waiting for the
        // network.
        ProbeAsync();
    }

    /// <summary>
    /// Below 900 pixels the size stays 13, above it grows with the width up to 2.4 times: 1280
    /// gives 18, 3840 gives 31.
    /// </summary>
    public static float LetterSize(int width) => width < WidthOfSmallLetters ? SmallLetters : MathF.Round(SmallLetters * MathF.Min(width / WidthOfSmallLetters, LargestScale));

    protected override void FrameTick()
    {
        // Twice a second is enough, as each report reads the settings file from disk again.
        if (GameTime.Real < _next) return;
        _next = GameTime.Real + 0.5;
        _text.Content = Report();
    }

    string Report() => $"""
        === 启动自检 ===
        平台: {RuntimeInformation.OSDescription}  版本: {GameWindow.Version}  标识: {RuntimeInformation.RuntimeIdentifier}
        数据目录: {Files.Data}
        内置 CDN: {ServerConfig.CdnRoot}
        内置账号服: {ServerConfig.ServerHost}:{ServerConfig.ServerPort}
        地址配置生效: {ServerAddressConfig.Active}
        --- 本地配置文件 ---
        {FileLine("server-route-formal.ini")}
        --- 探测 ---
        热更清单: {_httpVersion}
        资源版本: {_httpRes}
        账号服: {_tcp}
        --- 最近日志 ---
        {string.Join('\n', Log.Lines.TakeLast(LogLines).Select(line => Cut($"[{line.Level}] {line.Text}", LongestLine, "")))}
        """;

    /// <summary>
    /// Puts the whole file on one line, so "a=1\r\nb=2" becomes "a=1 | b=2", and cuts it
    /// afterwards; the separators count towards the limit. A file that cannot be read yields its
    /// error as the line, and the rest of the report still appears.
    /// </summary>
    static string FileLine(string name)
    {
        string path = Path.Combine(Files.Data, name);
        try { return $"{name}: {(File.Exists(path) ? Cut(File.ReadAllText(path).Replace("\r", "").Replace("\n", " | "), LongestFile) : "不存在")}"; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return $"{name}: 读失败 {error.Message}"; }
    }

    static string Cut(string text, int most, string end = "…") => text.Length > most ? text[..most] + end : text;

    /// <summary>
    /// The probes run one after another, each storing its result before the next begins. With the
    /// limits above, the last result may take about 24.5 seconds: 2.5 + 6 + 8 + 8.
    /// </summary>
    async void ProbeAsync()
    {
        await Task.Delay(BeforeProbes);
        _tcp = await Connect(ServerConfig.ServerHost, ServerConfig.ServerPort);
        _httpVersion = await GetAsync(HotfixUpdater.ListUrl);
        _httpRes = await GetAsync(VantorRes.AssetService.ListUrl);
    }

    static async Task<string> Connect(string host, int port)
    {
        // Ends with the program or after six seconds, whichever comes first; both arrive below as
        // a cancellation.
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(Host.Ended);
        patience.CancelAfter(LineLimit);
        try
        {
            using var line = new TcpClient();
            await line.ConnectAsync(host, port, patience.Token);
            return $"连上 {host}:{port}";
        }
        catch (OperationCanceledException) { return $"超时 {host}:{port}"; }
        catch (Exception error) when (error is SocketException or ArgumentException) { return $"失败 {host}:{port} → {error.Message}"; }
    }

    static async Task<string> GetAsync(string url)
    {
        using var client = WebFiles.Client();
        // Running out of time is thrown as a cancellation, which the filter below turns into a
        // line of text.
        client.Timeout = FileLimit;
        try
        {
            using var reply = await client.GetAsync(url, Host.Ended);
            // A success shows the start of the body, a refusal the reason phrase, as in "404 Not
            // Found".
            string answer = reply.IsSuccessStatusCode ? Cut((await reply.Content.ReadAsStringAsync()).Trim(), LongestAnswer) : reply.ReasonPhrase ?? "";
            return $"{(int)reply.StatusCode} {answer}  ← {url}";
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or InvalidOperationException) { return $"异常：{error.Message}  ← {url}"; }
    }
}
