using System.Xml;
using System.Xml.XPath;

namespace Vantor;

/// <summary>Reads lists of nodes; what cannot be read is logged and gives none.</summary>
public static class XmlUtil
{
    /// <summary>From a shipped file, path with its ending.</summary>
    public static XmlNodeList? GetList(string filePath, string nodePath) => GetListFromUrl(Path.Join(Files.Content, filePath), nodePath);

    /// <summary>From a file anywhere on this computer.</summary>
    public static XmlNodeList? GetListFromUrl(string url, string nodePath)
    {
        try
        {
            byte[] bytes = File.ReadAllBytes(url);
            if (bytes.Length == 0) { Log.Warning("[XmlUtil] 内容为空：" + url); return null; }
            // No references to other files or addresses: a table of names needs none.
            using var reader = XmlReader.Create(new MemoryStream(bytes), new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
            var document = new XmlDocument { XmlResolver = null };
            document.Load(reader);
            return document.SelectNodes(nodePath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"[XmlUtil] 读取失败：{url} err={error.Message}"); }
        catch (Exception error) when (error is XmlException or XPathException) { Log.Warning($"[XmlUtil] 解析异常：{url} {error.Message}"); }
        return null;
    }
}
