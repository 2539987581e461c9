using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Vantor;

/// <summary>
/// The one JSON form of everything that leaves this computer or waits for the server: requests, journals, and the save itself. A record is an
/// object of its public fields, under their names and in their order; what is missing is null.
/// </summary>
public static class WireJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);
    /// <summary>Members that the record does not have are passed over, and members that the text lacks stay as constructed.</summary>
    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options);
    /// <summary>The text "null" is an error too.</summary>
    public static T Need<T>(string json) => Read<T>(json) ?? throw new JsonException("there is nothing in it");

    /// <summary>Records made in passing have properties only; all others have fields, and what they compute from these stays at home.</summary>
    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || !type.Properties.Any(member => member.AttributeProvider is FieldInfo)) return;
        for (int i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is not FieldInfo field || field.IsDefined(typeof(NonSerializedAttribute))) type.Properties.RemoveAt(i);
    }
}
