using System.Diagnostics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>The definitions of the game as the title loads them. Measure it alone: only the first load of a process counts.</summary>
public static class Tables
{
    public static void Measure()
    {
        Files.Content = Files.FindContent();
        GameStart.Prepare();
        long start = Stopwatch.GetTimestamp();
        DataUtil.InitData();
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        int count = DataUtil.itemDataDic.Count + DataUtil.enemyConfigDic.Count + DataUtil.enemyGroupList.Count + DataUtil.skillConfigDic.Count + DataUtil.tankConfigDic.Count;
        Clock.Say($"all tables, {count} items, enemies, groups, skills, tanks", time, "ms", "150");
    }
}
