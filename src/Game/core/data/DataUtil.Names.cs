using System.Xml;

namespace Vantor;

public static partial class DataUtil
{
    /// <summary>Reads the display names; without their file the ids are shown. Several authors may each have a file of their own.</summary>
    public static void InitNameData()
    {
        if (nameDataDic.Count > 0) return;
        const string table = "Xml/names.xml";
        foreach (string file in Files.ContentParts(table).DefaultIfEmpty(table))
        {
            if (XmlUtil.GetList(file, "/Names/Name") is not { } nodes) continue;
            foreach (XmlElement node in nodes)
            {
                string id = node.GetAttribute("id"), name = node.GetAttribute("name");
                if (id == "") Log.Error($"{file}: the name \"{name}\" belongs to no id");
                else if (!nameDataDic.TryAdd(id, new(id, name))) Log.Error($"{file}: the name of \"{id}\" stands there twice");
            }
        }
    }
}

/// <summary>The display name of one id.</summary>
public sealed class NameXmlData(string id, string name)
{
    public string id = id, name = name;
}
