/*
 * Writes the item table out as plain text in two forms: equipment alone with its core value,
 * separated by commas, or all items separated by spaces. Each run replaces its earlier file.
 */
using System.Text;

namespace Vantor;

/// <summary>Lists of all items for whoever balances them, written into the working folder.</summary>
public static partial class DataUtil
{
    public static void OutputCsvForEquip()
    {
        const string file = "output.csv";
        var lines = new StringBuilder("标识,名字,传说掉落,掉落等级,核心数值\n");
        foreach (var item in itemDataDic.Values.Where(item => IsEquip(item.itemType)))
            lines.Append($"{item.id},{StringUtil.GetNameById(item.id)},{item.legendDropFlag},{item.legendDropLevel},{item.value}\n");
        // The added line break leaves an empty line at the end.
        File.WriteAllText(file, lines + "\n");
        Log.Info("CSV 文件已保存到: " + file);
    }

    /// <summary>
    /// Reports an IOException on the console and returns normally; other exceptions reach the
    /// caller.
    /// </summary>
    public static void OutputText()
    {
        try
        {
            File.WriteAllLines("output.txt", itemDataDic.Values.Select(item => $"{item.id} {StringUtil.GetNameById(item.id)} {item.legendDropFlag} {item.legendDropLevel}"));
            Console.WriteLine("文件写入成功！");
        }
        catch (IOException error)
        {
            Console.WriteLine("写入文件时发生错误: " + error.Message);
        }
    }
}
