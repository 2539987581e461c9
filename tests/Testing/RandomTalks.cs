using System.Numerics;
using System.Text.RegularExpressions;
using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>
/// Somebody who goes to people and things, answers whatever he likes, and sometimes closes the program in the middle. The seed describes it
/// whole: whom he meets first, the party, what has happened before, every answer and every throw of the dice.
/// </summary>
public sealed partial class RandomTalks
{
    const int Visits = 8, LongestTalk = 150;
    /// <summary>Where equipment and tanks may go for good: what is sold, taken apart, thrown away or given back.</summary>
    static readonly string[] Trades = [nameof(HumanItemSellPanel), nameof(TankItemSellPanel), nameof(TankRecyclePanel), nameof(LegendDecomposePanel), nameof(LegendComposePanel)];

    static readonly (string Map, int Index, string Name, Vector3 Position)[] Things =
        [.. RandomGame.Maps().SelectMany(map => ThingsOn(map).Select((thing, index) => (map.Name, index, thing.Name, thing.Position)))];
    static readonly string[] Flags = [.. FindFlags().Distinct().Order(StringComparer.Ordinal)];

    public static int ThingCount => Things.Length;
    public static string Thing(int seed) => $"{Things[seed % Things.Length].Map}/{Things[seed % Things.Length].Name}";

    static IEnumerable<Entity> ThingsOn(Entity map) =>
        map.GetAll<Component>().Where(component => component is NpcControl or I_Event).Select(component => component.Entity).Distinct();

    static IEnumerable<Entity> ThingsHere => ThingsOn(GameManager.instance.GetSceneActive()!);

    /// <summary>Whatever maps and people ask for.</summary>
    static IEnumerable<string> FindFlags() =>
        Directory.EnumerateFiles(Path.Combine(Files.Content, "Prefab"), "*.json", SearchOption.AllDirectories)
            .SelectMany(file => FlagInContent().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value));

    [GeneratedRegex("\"(?:flag|eventId)\": \"([^\"]+)\"")]
    private static partial Regex FlagInContent();

    readonly Random _choice;
    /// <summary>Of the programs that were closed since.</summary>
    int _frames;

    RandomTalks(int seed) => _choice = new(seed);

    /// <summary>Gives the frames that it took; 0 when there was nobody, or no way to him.</summary>
    public static int Play(int seed) => new RandomTalks(seed).PlayGame(seed);

    int PlayGame(int seed)
    {
        var (map, index, _, position) = Things[seed % Things.Length];
        using var game = RandomGame.Begin(map, position, farther: seed / Things.Length % 3, seed, _choice, Live);
        Player.Fighter = new Fighter(_choice);
        try
        {
            if (!Meet(index)) return 0;
            for (int i = 1; i < Visits; i++) Meet(_choice.Next(ThingsHere.Count()));
            return _frames + GameTime.Frame;
        }
        finally { Player.Fighter = null; }
    }

    /// <summary>Quests at any step, things that have happened or not, some money or none, some members down.</summary>
    void Live(SavePlayer save)
    {
        foreach (var member in save.actors) RandomGame.MakeFit(save, member);
        foreach (var tank in save.tanks) tank.isRent = _choice.Next(5) == 0;
        if (save.GetOnTankHumanNum() > 0 && save.tanks.Find(tank => !save.actors.Exists(member => member.tankId == tank.id)) is { } spare && _choice.Next(2) == 0)
        {
            save.qianyinTankId = save.qianyinTankRecordId = spare.id;
            save.UpdateQianyinTankOriginIds();
        }
        if (_choice.Next(3) == 0) save.gold = _choice.Next(100);
        foreach (var quest in Templates.All("Prefab/Task").Select(task => task.Need<TaskConfig>()).OrderBy(task => task.id, StringComparer.Ordinal))
        {
            if (_choice.Next(2) == 0) continue;
            TaskHelper.AddTask(quest.id);
            var task = TaskHelper.GetTaskInstance(quest.id)!;
            for (int steps = _choice.Next(quest.taskList.Count + 1); steps > 0 && task.taskStat == TaskStat.Normal; steps--)
            {
                task.taskList[0].isFinished = true;
                string next = quest.GetTaskItemConfig(task.taskList[0].id)!.nextId;
                if (next is "ge" or "be" or "") task.taskStat = next == "be" ? TaskStat.Failed : TaskStat.Finished;
                else task.taskList.Insert(0, new() { id = next });
            }
        }
        int hunts = _choice.Next(4);
        foreach (string flag in Flags) if (_choice.Next(3) == 0) save.UpdateEventStat(flag, 1);
        foreach (string wanted in DataUtil.wantedConfigDic.Keys.Order(StringComparer.Ordinal))
            if (hunts > _choice.Next(3)) save.wantedRecords.Add(new(wanted, save.GetMainLevel()) { receiveGold = _choice.Next(2) == 0 });
        // Keys, letters and whatever else people and doors ask for.
        foreach (string item in DataUtil.itemDataDic.Values.Where(item => item.itemType <= ItemType.HumanBattle).Select(item => item.id).Order(StringComparer.Ordinal))
            if (_choice.Next(4) == 0) save.items.Add(new ItemInstance(item, _choice.Next(1, 13), needRandomLegend: false, 0, 0));
        if (_choice.Next(3) == 0) foreach (var member in save.actors.Skip(_choice.Next(2))) if (_choice.Next(2) == 0) (member.hp, member.tankId) = (0, "");
        if (!save.HasLivingPartyLeader()) save.actors[0].hp = 1;
    }

    bool Meet(int index)
    {
        if (!Approach(ThingsHere.ElementAtOrDefault(index))) return false;
        string place = $"{Player.Map} {Player.Cell}";
        var before = new Owned();
        TestGame.Tap(Key.A, frames: 5);
        var opened = Answer(ref before);
        Player.Leave(Player.Fighter!);
        RandomGame.CheckNothingDoubled();
        if (before.Missing(new Owned()) is { Length: > 0 } missing && !opened.Overlaps(Trades)) Assert.Fail($"{place}: lost {missing}; opened {string.Join(" ", opened)}");
        RandomGame.CheckLeader();
        return true;
    }

    /// <summary>Gives the panels that were open.</summary>
    HashSet<string> Answer(ref Owned before)
    {
        HashSet<string> opened = [];
        int close = _choice.Next(3) == 0 ? _choice.Next(12) : -1;
        for (int press = 0; press < LongestTalk && (press <= close || !IsOver()); press++)
        {
            if (Host.ExitCode != null)
            {
                // The next play-through begins when the program is opened again.
                Reopen();
                before = new Owned();
                continue;
            }
            opened.UnionWith(Player.OpenPanels);
            if (press == close) Close();
            else if (GameManager.instance.BattleSceneBusy() && press > close) Player.Fighter!.Finish();
            else TestGame.Tap(_choice.Next(10) switch { < 6 => Key.A, 6 => Key.B, _ => RandomKeys.Arrows[_choice.Next(2)] }, _choice.Next(2, 12));
            if (Host.ExitCode == null) RandomGame.CheckTextsStopTheWorld();
        }
        return opened;
    }

    static bool Approach(Entity? thing)
    {
        if (thing is not { Shown: true }) return false;
        try
        {
            if (thing.Layer is not (MapLayer.TileEvent or MapLayer.StepEvent)) return Player.TurnTo(thing);
            string map = Player.Map;
            Player.WalkTo(thing.Position.X, thing.Position.Y);
            return Player.Map == map;
        }
        // Somebody or something stands in the way.
        catch (InvalidOperationException) { return false; }
    }

    static bool IsOver()
    {
        for (int i = 0; i < 5; i++, Host.Step()) if (!Player.IsFree) return false;
        return true;
    }

    /// <summary>Whoever opens the program again finds what he had.</summary>
    void Close()
    {
        // In a battle some rounds may pass before.
        Host.Frames(_choice.Next(GameManager.instance.BattleSceneBusy() ? 1200 : 30));
        var (before, progress, state) = (new Owned(), Progress(), Player.State);
        Reopen();
        var after = new Owned();
        if (before.Missing(after) + after.Missing(before) is { Length: > 0 } changed) Assert.Fail($"the closed program lost or gave {changed}; {state}");
        Assert.True(Progress() == progress, $"the closed program made {Progress()} of {progress}; {state}");
    }

    void Reopen()
    {
        _frames += GameTime.Frame;
        Player.Reopen();
        Dice.Seed(_choice.Next());
    }

    static string Progress()
    {
        var save = SaveManager.GetSavePlayer()!;
        return $"{save.gold} G, {save.legend}, {save.items.Sum(item => item.num)} things, {string.Join(" ", save.tasks.Select(task => $"{task.id}:{task.taskStat}:{task.taskList.Count}"))}, {save.eventDic.Values.Sum()} flags";
    }

    /// <summary>What nobody may lose by chance. A rented tank goes back with the parts that it came with.</summary>
    sealed class Owned
    {
        readonly string[] _all = [.. Names(SaveManager.GetSavePlayer()!)];

        static IEnumerable<string> Names(SavePlayer save) =>
            save.actors.Select(member => member.id)
                .Concat(save.tanks.Where(tank => !tank.isRent).Select(tank => tank.id))
                .Concat(RandomGame.EquipmentIds().Except(save.tanks.Where(tank => tank.isRent).SelectMany(tank => tank.Parts).Select(part => part.instanceId)));

        public string Missing(Owned later) => string.Join(" ", _all.Except(later._all));
    }
}
