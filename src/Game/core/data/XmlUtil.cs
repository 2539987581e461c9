using System.Xml;

namespace Vantor;

/// <summary>Reads lists of nodes; what cannot be read is logged and gives none.</summary>
public static class XmlUtil
{
    /// <summary>From a shipped file, path with its ending.</summary>
    public static XmlNodeList? GetList(string filePath, string nodePath) => Read(filePath, Files.ReadContent(filePath.TrimStart('/')), nodePath);
    /// <summary>From a file anywhere on this computer.</summary>
    public static XmlNodeList? GetListFromUrl(string url, string nodePath) => Read(url, File.Exists(url) ? File.ReadAllBytes(url) : null, nodePath);

    static XmlNodeList? Read(string name, byte[]? bytes, string nodePath)
    {
        if (bytes is not { Length: > 0 }) { Log.Warning("[XmlUtil] 内容为空：" + name); return null; }
        try
        {
            // No references to other files or addresses: a table of names needs none.
            using var reader = XmlReader.Create(new MemoryStream(bytes), new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
            var document = new XmlDocument { XmlResolver = null };
            document.Load(reader);
            return document.SelectNodes(nodePath);
        }
        catch (XmlException error) { Log.Warning($"[XmlUtil] 解析异常：{name} {error.Message}"); return null; }
    }
}
