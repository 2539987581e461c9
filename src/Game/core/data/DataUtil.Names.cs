using System.Xml;

namespace Vantor;

public static partial class DataUtil
{
    /// <summary>Reads the display names; without their file the ids are shown. Several authors may each have a file of their own.</summary>
    public static void InitNameData()
    {
        if (nameDataDic.Count > 0) return;
        foreach (string file in Files.ContentParts("Xml/names.xml"))
            foreach (XmlElement node in XmlUtil.GetList(file, "/Names/Name") ?? (System.Collections.IEnumerable)Array.Empty<XmlElement>())
                if (!nameDataDic.TryAdd(node.GetAttribute("id"), new(node.GetAttribute("id"), node.GetAttribute("name"))))
                    Log.Error($"{file}: the name of \"{node.GetAttribute("id")}\" stands there twice");
    }
}

/// <summary>The display name of one id.</summary>
public sealed class NameXmlData(string id, string name)
{
    public string id = id, name = name;
}
