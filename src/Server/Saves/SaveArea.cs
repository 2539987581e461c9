using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Vantor.Server;

/// <summary>The games of all accounts, as their players' computers have sent them.</summary>
sealed class SaveArea(Zone zone)
{
    const int NotYours = 1102, Kept = 5;
    /// <summary>So many things get their ids at once, the rest with the next save. No bag holds as many, but a packed text of a few pages can name a million.</summary>
    const int MostIds = 1000;

    /// <summary>What is known of a save without reading all of it again.</summary>
    /// <param name="Hash">Of the unpacked text.</param>
    public sealed record Unpacked(JsonElement Save, string Packed, string Hash, EquipmentIdPatch[] WithoutId);

    /// <summary>Other areas look here for what they wait for: a save that shows it makes it true.</summary>
    public event Action<Player, JsonElement>? Stored;
    /// <summary>A login goes on from this save; what it does not show never happened. None for a new hero.</summary>
    public event Action<Player, JsonElement?>? Begun;

    [Before(7)]
    public Unpacked Unpack(SaveArchiveReq ask)
    {
        string? text = ask.data;
        if (ask.zip == 1 && !SaveCodec.TryDecompress(ask.data, out text, out string? error)) throw new Refusal(error!);
        return Read(text!, ask.zip == 1 ? ask.data! : null);
    }

    public static Unpacked Read(string text, string? packed)
    {
        JsonElement save;
        try { save = JsonDocument.Parse(text).RootElement; }
        catch (JsonException) { throw new Refusal("存档读不出来"); }
        if (save.ValueKind != JsonValueKind.Object) throw new Refusal("存档读不出来");
        return new(save, packed ?? SaveCodec.Compress(text)!, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text))), [.. EquipmentIds.Missing(save).Take(MostIds)]);
    }

    [Op(7, IsLong = true)]
    public SaveArchiveResult Store(Player player, SaveArchiveReq ask, Unpacked save)
    {
        if (ask.accountId != player.Account) throw new Refusal("这份存档属于另一个账号", NotYours);
        if (!player.HasFetched) throw new Refusal("请先读取云存档", NotYours);
        Keep(player.Account, save, ask.gold, ask.level);
        Stored?.Invoke(player, save.Save);
        return new() { marketCheckpointHash = save.Hash, equipmentIdPatches = save.WithoutId };
    }

    [Op(8)]
    public LoadArchiveResult Fetch(Player player, LoadArchiveReq ask)
    {
        var archive = zone.Store.Get<Archive>(player.Account);
        if (!player.HasFetched)
        {
            Begun?.Invoke(player, archive == null ? null : Read(archive).Save);
            // Not before: else what has never happened would stay, should this fail.
            zone.Store.WhenSafe(() => player.HasFetched = true);
        }
        if (archive == null) return new() { goldIncomeProtocol = VerifiedIncomeClient.Protocol, zip = 1 };
        string data = archive.data;
        if (ask.zip != 1) SaveCodec.TryDecompress(archive.data, out data!, out _);
        return new()
        {
            goldIncomeProtocol = VerifiedIncomeClient.Protocol, exists = true, data = data, gold = archive.gold, level = archive.level, updatedAtMs = archive.time, zip = ask.zip,
            mailCheckpointProtocol = 1, mailCheckpointHash = archive.hash,
        };
    }

    public bool Has(long account) => zone.Store.Get<Archive>(account) != null;
    public Archive? Of(long account) => zone.Store.Get<Archive>(account);
    /// <summary>A new hero's before the first one is stored.</summary>
    public SavePlayer GameOf(long account) => Of(account) is { } archive ? Read(archive).Save.Deserialize<SavePlayer>(WireJson.Options)! : new();
    public static Unpacked Read(Archive archive) =>
        SaveCodec.TryDecompress(archive.data, out string? text, out string? error) ? Read(text!, archive.data) : throw new InvalidDataException(error);

    /// <summary>The few before it stay as well: whoever comes with lost things can be helped.</summary>
    public void Keep(long account, Unpacked save, int gold, int level)
    {
        long number = (zone.Store.Get<Archive>(account)?.number ?? 0) + 1;
        var archive = new Archive
        {
            number = number, data = save.Packed, hash = save.Hash, gold = gold, level = level,
            time = new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds(),
            playThrough = save.Save.TryGetProperty("gameZhoumu", out var zhoumu) ? zhoumu.GetInt32() : 0,
            feeRevision = save.Save.TryGetProperty("eventDic", out var events) && events.ValueKind == JsonValueKind.Object
                && events.TryGetProperty(VerifiedIncomeReceipt.RevisionKey, out var revision) ? revision.GetInt32() : 0,
        };
        zone.Store.Put(account, archive);
        zone.Store.Put(account, new EarlierArchive { archive = archive }, number.ToString("D12"));
        zone.Store.Remove<EarlierArchive>(account, (number - Kept - 1).ToString("D12"));
    }

    public sealed class Archive { public long number; public string data = "", hash = ""; public int gold, level; public long time; public int playThrough, feeRevision; }
    sealed class EarlierArchive { public Archive archive = new(); }
}
