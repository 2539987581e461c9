using System.Xml;

namespace Vantor;

/// <summary>Reads lists of nodes; what cannot be read is logged and gives none.</summary>
public static class XmlUtil
{
    /// <summary>From a shipped file.</summary>
    [NotBuilt] public static XmlNodeList? GetList(string filePath, string nodePath) => null;
    /// <summary>From a full location.</summary>
    [NotBuilt] public static XmlNodeList? GetListFromUrl(string url, string nodePath) => null;
}
