using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>Any game that a player could have, on any map, and what must hold in it whatever he does.</summary>
public static class RandomGame
{
    /// <summary>The party itself, and what it may stand on although others may not.</summary>
    static readonly int[] NoWalls = [.. PlayerContorlNew.PartyLayers, MapLayer.ParkedTank, MapLayer.Platform, MapLayer.Conveyer];

    /// <summary>Every anchor of every map.</summary>
    static readonly (string Map, string Anchor, Vector3 Position)[] Places =
    [
        .. from map in Maps()
           from anchor in MapAnchors.Of(map)
           select (map.Name, anchor.Name, anchor.Position),
    ];

    /// <summary>In the same order everywhere.</summary>
    public static IEnumerable<Entity> Maps()
    {
        TestGame.World().Dispose();
        return Templates.All("Prefab/GameScene").OrderBy(map => map.Name, StringComparer.Ordinal);
    }

    public static int PlaceCount => Places.Length;
    public static string Place(int seed) => $"{Places[seed % Places.Length].Map}/{Places[seed % Places.Length].Anchor}";

    public static TestGame Begin(int seed, Random choice) => Begin(Places[seed % Places.Length], seed, choice, null);

    /// <summary>At an anchor of the map: the nearest one to a place, or so many farther on.</summary>
    /// <param name="more">Changes the save before the world is made.</param>
    public static TestGame Begin(string map, Vector3 near, int farther, int seed, Random choice, Action<SavePlayer> more)
    {
        var anchors = Places.Where(place => place.Map == map).OrderBy(place => Vector3.Distance(place.Position, near)).ToArray();
        return Begin(anchors[Math.Min(farther, anchors.Length - 1)], seed, choice, more);
    }

    static TestGame Begin((string Map, string Anchor, Vector3 Position) place, int seed, Random choice, Action<SavePlayer>? more) =>
        TestGame.World(() =>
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
            more?.Invoke(save);
            int pieces = 0;
            foreach (var item in Items(save)) if (ItemInstance.NeedsInstanceId(item.itemType)) item.instanceId = $"{item.id}-{pieces++}";
        });

    /// <summary>Mends the tank and unloads what is too heavy. Whoever still cannot drive walks.</summary>
    public static void MakeFit(SavePlayer save, ActorStat member)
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

    /// <summary>Everything in the bag, the warehouse, on people and in tanks.</summary>
    static IEnumerable<ItemInstance> Items(SavePlayer save) =>
        new IEnumerable[] { save.items, save.warehouseList }
            .Concat(save.actors.Select(member => member.equiped))
            .Concat(save.tanks.SelectMany(tank => new IEnumerable[] { tank.holes, tank.computer, tank.engine, tank.items, tank.ammos }))
            .SelectMany(place => place.OfType<ItemInstance>());

    /// <summary>Armour plates have ids too, but are used up when a tank gets them.</summary>
    static string[] InstanceIds(Func<ItemType, bool> counts) =>
        [.. Items(SaveManager.GetSavePlayer()!).Where(item => counts(item.itemType) && item.instanceId != "").Select(item => item.instanceId).Order(StringComparer.Ordinal)];

    /// <summary>Whoever reads is not attacked meanwhile. A text may take a moment to come or go.</summary>
    public static void CheckTextsStopTheWorld()
    {
        for (int i = 0; i < 5; i++, Host.Step())
            if (!Player.IsFree || !Player.OpenPanels.Any(panel => panel is nameof(AsidePanel) or nameof(TalkPanel) or nameof(ChoicePanel) or nameof(YesNoPanel))) return;
        Assert.Fail($"the world runs behind a text; {Player.State}");
    }

    /// <summary>Whatever people and tanks wear or could wear.</summary>
    public static string[] EquipmentIds() => InstanceIds(DataUtil.IsEquip);
    public static IEnumerable<string> Doubled(IEnumerable<string> ids) => ids.GroupBy(id => id).Where(same => same.Count() > 1).Select(same => same.Key);

    public static void CheckNothingDoubled()
    {
        var save = SaveManager.GetSavePlayer()!;
        Assert.Empty(Doubled(InstanceIds(ItemInstance.NeedsInstanceId)));
        Assert.Empty(Doubled(save.actors.Select(member => member.id)));
        Assert.Empty(Doubled(save.tanks.Select(tank => tank.id)));
        Assert.Empty(Doubled(save.actors.Select(member => member.tankId ?? "").Where(id => id != "")));
        Assert.Null(RandomParty.FindMiscount(save));
    }

    public static void CheckLeader()
    {
        var at = new Vector3(Player.Cell.X, Player.Cell.Y, 0);
        foreach (var shape in Space.At(at))
            if (shape.Solid && !NoWalls.Contains(shape.Layer)) Assert.Fail($"{Player.Map} {Player.Cell}: the leader stands in {shape.Entity.Name}, layer {shape.Layer}");
        // A tank that is too heavy or broken stays where it is, and says so.
        if (GameManager.instance.isTankMoveLimit) return;
        // People who stroll about may stand around him for a while, and who follows him wants to be pushed.
        string map = Player.Map;
        for (int i = 0; i < 200; i++)
        {
            // Before the tower he is told to get off first.
            if (AsidePanel.instance.Entity.Shown) TestGame.Tap(Key.A);
            Input.Press(RandomKeys.Arrows[i % 4]);
            bool moves = false;
            for (int frame = 0; frame < 40 && !moves; frame++)
            {
                Host.Step();
                moves = GameManager.instance.BattleSceneBusy() || Player.Map != map || Player.Cell != (at.X, at.Y) || GameManager.instance.Leader!.isMovingFlag;
            }
            Input.Release(RandomKeys.Arrows[i % 4]);
            if (moves) return;
        }
        Assert.Fail($"{Player.Map} {Player.Cell}: the leader cannot leave his cell between {string.Join(" ", Space.InBox(new(at.X, at.Y), new(3, 3)).ToArray().Where(shape => shape.Solid).Select(shape => shape.Entity.Name))}: {Player.State}");
    }
}
