using System.Collections;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace VantorNet;

/// <summary>The save as it travels to the server and back.</summary>
public static class CloudSaveSerializer
{
    /// <summary>Repairs the save first.</summary>
    public static string SerializeSave(SavePlayer save)
    {
        ActorStrengthRules.NormalizeSave(save);
        ItemInstanceIdNormalizer.RepairDuplicateInstanceIds(save);
        return SerializePreparedSave(save);
    }

    /// <summary>As it is. Guests of a story come along for that story only.</summary>
    public static string SerializePreparedSave(SavePlayer save)
    {
        var party = save.actors;
        if (party?.Exists(member => member is { isGuest: true }) != true) return WireJson.Write(save);
        save.actors = party.FindAll(member => member is not { isGuest: true });
        try { return WireJson.Write(save); }
        finally { save.actors = party; }
    }

    public static SavePlayer DeserializeSave(string json)
    {
        var save = WireJson.Read<SavePlayer>(json) ?? throw new InvalidDataException("the archive is empty");
        ItemInstanceIdNormalizer.Apply(save);
        ActorStrengthRules.NormalizeSave(save);
        return save;
    }

    /// <summary>What the others of a team battle need to know of a party.</summary>
    public static string SerializeTeamSnapshot(SavePlayer? save)
    {
        if (save == null) return "{}";
        ActorStrengthRules.NormalizeSave(save);
        return WireJson.Write(new TeamSnapshotSubset { actors = save.actors.FindAll(member => !member.isGuest), tanks = save.tanks, nameDic = save.nameDic, actorSkinDic = save.actorSkinDic });
    }

    public static string MailSnapshotHash(string json) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(json)));

    /// <summary>The save's own text, when the delivered one says exactly the same; else none.</summary>
    public static string? MatchLoadedMailBase(SavePlayer save, string delivered)
    {
        if (!HasExactLoadedSchema(delivered)) return null;
        string own = SerializePreparedSave(save);
        return SerializePreparedSave(WireJson.Read<SavePlayer>(delivered)!) == own ? own : null;
    }

    /// <summary>Every member belongs to the save, stands there once, and holds what it should. Raises on broken JSON.</summary>
    public static bool HasExactLoadedSchema(string json)
    {
        using var document = JsonDocument.Parse(json);
        return document.RootElement.ValueKind == JsonValueKind.Object && Fits(document.RootElement, typeof(SavePlayer));
    }

    static bool Fits(JsonElement value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (value.ValueKind == JsonValueKind.Array)
            return typeof(IList).IsAssignableFrom(type) && value.EnumerateArray().All(entry => Fits(entry, type.IsArray ? type.GetElementType()! : type.GenericTypeArguments[0]));
        if (value.ValueKind != JsonValueKind.Object) return true;
        var seen = new HashSet<string>();
        if (typeof(IDictionary).IsAssignableFrom(type)) return value.EnumerateObject().All(entry => seen.Add(entry.Name) && Fits(entry.Value, type.GenericTypeArguments[1]));
        if (SaveFile.FieldsOf(type) is not { } fields) return false;
        return value.EnumerateObject().All(entry => seen.Add(entry.Name) && Array.Find(fields, field => field.Name == entry.Name && !field.IsDefined(typeof(JsonIgnoreAttribute), false)) is { } field && Fits(entry.Value, field.FieldType));
    }
}

public sealed class TeamSnapshotSubset
{
    public List<ActorStat> actors = [];
    public List<TankStat> tanks = [];
    public Dictionary<string, string> nameDic = [], actorSkinDic = [];
}
