using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>Somebody who presses whatever he likes. The seed describes it whole: the party, the place, every key and every throw of the dice.</summary>
public static class RandomKeys
{
    const int LongestWait = 60 * 60 * 5, PressesBetweenChecks = 20;
    static readonly int[] Arrows = [Key.Up, Key.Down, Key.Left, Key.Right], Buttons = [Key.A, Key.A, Key.A, Key.B, Key.B, Key.X, Key.Y, Key.L, Key.R];
    /// <summary>Equipment, the bag, and who rides which tank.</summary>
    static readonly (int, int)[] GearEntries = [(0, 2), (0, 3), (1, 3)];
    /// <summary>The party itself, and what it may stand on although others may not.</summary>
    static readonly int[] NoWalls = [3, 5, 13, 22, 23];

    static readonly (string Map, string Anchor, Vector3 Position)[] Places = FindPlaces();

    /// <summary>Every anchor of every map.</summary>
    static (string, string, Vector3)[] FindPlaces()
    {
        TestGame.World().Dispose();
        return
        [
            .. from map in Templates.All("Prefab/GameScene").OrderBy(map => map.Name, StringComparer.Ordinal)
               from anchor in map.Children.ToArray()
               where anchor.Tag == "TP_END"
               select (map.Name, anchor.Name, anchor.Position),
        ];
    }

    public static int PlaceCount => Places.Length;
    public static string Place(int seed) => $"{Places[seed % Places.Length].Map}/{Places[seed % Places.Length].Anchor}";

    /// <summary>Gives the frames that it took. Fails when the world is broken afterwards.</summary>
    public static int OnMap(int seed, int presses)
    {
        var choice = new Random(seed);
        using var game = Begin(seed, choice);
        var fighter = new Fighter(choice);
        int start = GameTime.Frame;
        for (int i = 1; i <= presses; i++)
        {
            if (choice.Next(3) > 0) Hold(Arrows[choice.Next(Arrows.Length)], choice.Next(1, 40));
            else Hold(Buttons[choice.Next(Buttons.Length)], choice.Next(1, 4));
            if (GameManager.instance.BattleSceneBusy()) fighter.Finish();
            if (i % PressesBetweenChecks == 0) CheckNothingDoubled();
        }
        ComeToRest(fighter);
        CheckLeader();
        return GameTime.Frame - start;
    }

    /// <summary>The same in the menu, where nothing may come or go: whoever is asked whether to throw a thing away says no.</summary>
    public static int InMenu(int seed, int presses)
    {
        var choice = new Random(seed);
        using var game = Begin(seed, choice);
        var before = InstanceIds(DataUtil.IsEquip);
        int start = GameTime.Frame;
        for (int i = 0; i < presses; i++)
        {
            if (!GameManager.instance.isPause) TestGame.Tap(Key.X, frames: 3);
            if (MenuPanel.instance.activeUI == MenuPanel.instance.Entity && choice.Next(2) == 0) MenuPanel.instance.OnDirectlyToUI(GearEntries[choice.Next(GearEntries.Length)]);
            int key = IsAskedToDiscard() ? Key.B : choice.Next(5) < 2 ? Arrows[choice.Next(Arrows.Length)] : choice.Next(3) > 0 ? Key.A : Buttons[choice.Next(Buttons.Length)];
            Hold(key, 2);
            var now = InstanceIds(DataUtil.IsEquip);
            if (!before.SequenceEqual(now)) Assert.Fail($"press {i}: lost {string.Join(" ", before.Except(now))}, new or doubled {string.Join(" ", now.Except(before).Concat(Doubled(now)))}; {Player.State}");
        }
        return GameTime.Frame - start;
    }

    /// <summary>The question may still be writing itself.</summary>
    static bool IsAskedToDiscard()
    {
        var box = AsidePanel.instance;
        string question = box.contetnAniming ?? string.Concat(box.Entity.GetAll<Text>().Select(text => text.Content));
        return YesNoPanel.instance.Entity.Shown && question.Contains("丢弃", StringComparison.Ordinal);
    }

    static TestGame Begin(int seed, Random choice)
    {
        var place = Places[seed % Places.Length];
        return TestGame.World(() =>
        {
            Dice.Seed(seed);
            new RandomParty(choice).Begin();
            var save = SaveManager.GetSavePlayer()!;
            save.UpdateEventStat(SC_GameStart.Played, 1);
            (save.locId, save.locX, save.locY) = (place.Map, place.Position.X, place.Position.Y);
            foreach (var member in save.actors) save.nameDic[member.id] = StringUtil.GetNameById(member.id);
            foreach (var tank in save.tanks) save.nameDic[tank.id] = tank.dipanId;
            // Three of four parties can drive.
            if (choice.Next(4) > 0) foreach (var member in save.actors) MakeFit(save, member);
            AddSpareGear(save, choice);
            int pieces = 0;
            foreach (var item in Items(save)) if (ItemInstance.NeedsInstanceId(item.itemType)) item.instanceId = $"{item.id}-{pieces++}";
        });
    }

    /// <summary>Mends the tank and unloads what is too heavy. Whoever still cannot drive walks.</summary>
    static void MakeFit(SavePlayer save, ActorStat member)
    {
        if (save.GetTankStatById(member.tankId ?? "") is not { } tank) return;
        foreach (var part in tank.Parts) part.tankSituation = TankEquipSituation.OK;
        tank.sp = 0;
        for (int i = 0; i < tank.holes.Length && IsTooHeavy(); i++) tank.holes[i] = null;
        if (IsTooHeavy()) tank.items.Clear();
        if (IsTooHeavy() || tank.computer[0] == null || tank.engine[0] == null) member.tankId = "";

        bool IsTooHeavy() => tank.GetWeightNow(true) > tank.GetWeightMax();
    }

    /// <summary>In the bag and in the cargo of every tank, so that there is something to change.</summary>
    static void AddSpareGear(SavePlayer save, Random choice)
    {
        var gear = DataUtil.itemDataDic.Values.Where(item => DataUtil.IsEquip(item.itemType)).OrderBy(item => item.id, StringComparer.Ordinal).ToLookup(item => DataUtil.IsTankEquip(item.itemType), item => item.id);
        Add(save.items, [.. gear[false]], 12);
        foreach (var tank in save.tanks) Add(tank.items, [.. gear[true]], tank.itemMax - tank.items.Count - 1);

        void Add(List<ItemInstance> items, string[] ids, int count)
        {
            for (int i = 0; i < count; i++) items.Insert(0, new ItemInstance(ids[choice.Next(ids.Length)], 1, needRandomLegend: false, 0, 0));
        }
    }

    static void Hold(int key, int frames)
    {
        Input.Press(key);
        Host.Frames(frames);
        Input.Release(key);
        Host.Frames(3);
    }

    /// <summary>Everything in the bag, the warehouse, on people and in tanks.</summary>
    static IEnumerable<ItemInstance> Items(SavePlayer save) =>
        new IEnumerable[] { save.items, save.warehouseList }
            .Concat(save.actors.Select(member => member.equiped))
            .Concat(save.tanks.SelectMany(tank => new IEnumerable[] { tank.holes, tank.computer, tank.engine, tank.items, tank.ammos }))
            .SelectMany(place => place.OfType<ItemInstance>());

    /// <summary>Armour plates have ids too, but are used up when a tank gets them.</summary>
    static string[] InstanceIds(Func<ItemType, bool> counts) =>
        [.. Items(SaveManager.GetSavePlayer()!).Where(item => counts(item.itemType) && item.instanceId != "").Select(item => item.instanceId).Order(StringComparer.Ordinal)];
    static IEnumerable<string> Doubled(IEnumerable<string> ids) => ids.GroupBy(id => id).Where(same => same.Count() > 1).Select(same => same.Key);

    static void CheckNothingDoubled()
    {
        var save = SaveManager.GetSavePlayer()!;
        Assert.Empty(Doubled(InstanceIds(ItemInstance.NeedsInstanceId)));
        Assert.Empty(Doubled(save.tanks.Select(tank => tank.id)));
        Assert.Empty(Doubled(save.actors.Select(member => member.tankId ?? "").Where(id => id != "")));
        Assert.Null(RandomParty.FindMiscount(save));
    }

    /// <summary>Closes what is open and reads to the end, until the leader is free.</summary>
    static void ComeToRest(Fighter fighter)
    {
        for (int frame = 0, free = 0; free < 5; frame++)
        {
            if (frame > LongestWait) Assert.Fail($"{Player.Map} {Player.Cell}: the leader is never free again: {Player.State}");
            if (GameManager.instance.BattleSceneBusy()) fighter.Finish();
            free = Player.IsFree ? free + 1 : 0;
            // B closes panels, A reads texts on. A name needs a sign before Y takes it.
            if (free == 0 && frame % 6 == 0) TestGame.Tap(frame % 60 == 0 ? Key.A : GetnamePanel.instance.Entity.Shown ? Key.Y : Key.B);
            else Host.Step();
        }
    }

    static void CheckLeader()
    {
        var at = new Vector3(Player.Cell.X, Player.Cell.Y, 0);
        foreach (var shape in Space.At(at))
            if (shape.Solid && !NoWalls.Contains(shape.Layer)) Assert.Fail($"{Player.Map} {Player.Cell}: the leader stands in {shape.Entity.Name}, layer {shape.Layer}");
        // A tank that is too heavy or broken stays where it is, and says so.
        if (GameManager.instance.isTankMoveLimit) return;
        // People who stroll about may stand around him for a while.
        string map = Player.Map;
        for (int i = 0; i < 200; i++)
        {
            Input.Press(Arrows[i % Arrows.Length]);
            bool moves = false;
            for (int frame = 0; frame < 20 && !moves; frame++)
            {
                Host.Step();
                moves = GameManager.instance.BattleSceneBusy() || Player.Map != map || Player.Cell != (at.X, at.Y) || GameManager.instance.Leader!.isMovingFlag;
            }
            Input.Release(Arrows[i % Arrows.Length]);
            if (moves) return;
        }
        Assert.Fail($"{Player.Map} {Player.Cell}: the leader cannot leave his cell: {Player.State}");
    }
}
