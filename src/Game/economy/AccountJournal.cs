using System.Text.Json;

namespace Vantor;

/// <summary>
/// What the server has still to answer, on the disk until it has. Each account and zone has its own file. Whoever has changed something writes it
/// before the request leaves, so that it goes out again after a sudden end.
/// </summary>
/// <param name="fileOf">The name for an account and a zone, below the folder of the player's files.</param>
public sealed class AccountJournal<T>(Func<long, int, string> fileOf) where T : class, new()
{
    (long Account, int Zone) _owner;
    T _content = new();

    /// <summary>Of the account that is logged in. After another login it is another one, so ask again after every wait.</summary>
    public T Content
    {
        get
        {
            if (_owner != NetSession.Login)
            {
                _owner = NetSession.Login;
                _content = Load();
            }
            return _content;
        }
    }

    string FilePath => Path.Combine(Files.Data, fileOf(_owner.Account, _owner.Zone));

    /// <summary>When the disk refuses, it stays in memory and is written with the next change.</summary>
    public void Write()
    {
        try { Files.Replace(FilePath, JsonSerializer.SerializeToUtf8Bytes(_content, WireJson.Options), keepBackup: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"{FilePath} cannot be written", error); }
    }

    T Load()
    {
        string path = FilePath;
        if (!File.Exists(path)) return new();
        if ((Read(path) ?? Read(path + ".bak")) is { } content) return content;
        // Kept aside, for whoever can still make something of it.
        try { File.Move(path, path + ".damaged", overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"{path} cannot be put aside", error); }
        HotfixBridge.Tip("有些联网记录读不出来，已另存一份");
        return new();
    }

    static T? Read(string path)
    {
        try { return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), WireJson.Options); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{path} cannot be read: {error.Message}");
            return null;
        }
    }
}
