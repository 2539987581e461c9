using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor;

/// <summary>Records that lie beside the templates, in files of their own: layouts of maps, regions, services.</summary>
public static class DataFile
{
    /// <summary>People write them by hand.</summary>
    static readonly JsonSerializerOptions Options = new(WireJson.Options)
    {
        Converters = { new JsonStringEnumConverter() }, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    };

    /// <summary>By path below the content folder, without ending; missing gives none.</summary>
    public static T? Read<T>(string path) where T : class =>
        Files.ReadContent(path + ".json") is { } text ? JsonSerializer.Deserialize<T>(text, Options) : null;
}
