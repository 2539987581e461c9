/*
 * Checks how fed equipment changes combat: attack, hit chance, resistance, initiative and the
 * second hit, plus the numbers shown on screens and the levels told for a team battle. The state
 * lies in statics (SaveManager, NetSession, Hero.equiped, EquipmentDevourOnline), so the
 * constructor builds a world, sets matching account and zone, dresses the hero and then hands over
 * an empty status. A test usually calls Hold with other levels, changes one condition and asks
 * EquipmentDevourCombat again. No server runs here; Hold and EquipmentDevourParty.Accept play its
 * part.
 */
using Vantor.Testing;
using VantorNet;
using static Vantor.Tests.equipment.DevourRulesTests;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public sealed class DevourCombatTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the world exists before Piece makes the items
    /// below.
    /// </summary>
    readonly TestGame _game = TestGame.World();
    readonly ItemInstance _gun = Piece("gun", ItemType.HumanWeapon, "EQ-gun"), _hat = Piece("hat", ItemType.HumanHelmet, "EQ-hat"), _coat = Piece("coat", ItemType.HumanArmor, "EQ-coat");
    readonly Battler _hero;

    /// <summary>
    /// The test runner makes a new instance for each test, so this sets the statics again that an
    /// earlier test has changed. Account and zone must match, or the bonuses do not count. Hold([])
    /// means that the status is known and that no piece has a level.
    /// </summary>
    public DevourCombatTests()
    {
        (SaveManager.OnlineMode, SaveManager.OnlineAccountId, SaveManager.SaveOwnerAccountId) = (true, 1, 1);
        (NetSession.AccountId, NetSession.ServerId) = (1, EquipmentDevourOnline.Zone);
        (Hero.equiped[0], Hero.equiped[3], Hero.equiped[4]) = (_gun, _hat, _coat);
        Hold([]);
        _hero = new Entity("Hero").Add<Battler>();
        (_hero.battlerTeam, _hero.actorStat) = (BattlerTeam.Player, Hero);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The server has told these steps, all alike.</summary>
    static void Hold(Dictionary<string, int> levels, int grown = 200) => EquipmentDevourOnline.Hold(Save, new()
    {
        protocol = EquipmentDevourOnline.Status.Protocol, levels = levels,
        steps = levels.ToDictionary(piece => piece.Key, piece => (int[][]?)[.. Enumerable.Repeat(new[] { grown, grown, grown, grown }, piece.Value)]),
    });

    /// <summary>
    /// A new command on each access. Who needs the same command twice has to keep it in a variable,
    /// as the combo test does.
    /// </summary>
    BattleCommand Shot => new(_hero) { itemInstance = _gun, originType = BattleCommanType.HumanWeapon };

    [Fact]
    public void Only_the_weapon_in_use_and_sound_gear_count()
    {
        // These pieces are still at +0, so the points are those that a piece has without being
        // fed.
        float gun = EquipmentDevourCombat.Points(_gun, "命中"), hat = EquipmentDevourCombat.Points(_hat, "回避"), coat = EquipmentDevourCombat.Points(_coat, "回避");
        Assert.InRange(gun, 3, 5);
        Assert.Equal(hat + coat, EquipmentDevourCombat.Sum(_hero, "回避", null));
        // The hero shoots at himself, so his gun's points add and his own hat and coat subtract,
        // at 0.4 % a point. With 4, 3 and 5 points that is 0.004 × (4 − 8) = −0.016.
        Assert.Equal(0.004f * (gun - hat - coat), EquipmentDevourCombat.Hit(_hero, _hero, Shot), 4);
        // A broken coat stays in its slot but gives no points, so the hat's remain.
        _hero.brokenSilverArmor = _coat;
        Assert.Equal(hat, EquipmentDevourCombat.Sum(_hero, "回避", null));
        // In a tank nobody is helped by his hat.
        _hero.tankStat = new();
        Assert.Equal(0, EquipmentDevourCombat.Sum(_hero, "回避", null));
        ItemInstance engine = Piece("engine", ItemType.TankEngine, "EQ-engine");
        // With a tank it is the tank's parts that dodge: the engine gives its points until it is
        // broken.
        _hero.tankStat.engine[0] = engine;
        Assert.InRange(EquipmentDevourCombat.Sum(_hero, "回避", null), 3, 5);
        engine.tankSituation = TankEquipSituation.Broken;
        Assert.Equal(0, EquipmentDevourCombat.Sum(_hero, "回避", null));
    }

    [Fact]
    public void A_shell_counts_the_main_gun()
    {
        var cannon = Piece("cannon", ItemType.TankMain, "EQ-cannon");
        _hero.tankStat = new();
        _hero.tankStat.holes[0] = cannon;
        // The command carries the shell and not the cannon, so Weapon has to find the gun in the
        // tank's holes.
        var shell = new BattleCommand(_hero) { itemInstance = new("am_0001", 1, false, 0, 0), originType = BattleCommanType.TankAmmo };
        Assert.Equal(cannon, EquipmentDevourCombat.Weapon(shell));
        cannon.tankSituation = TankEquipSituation.Broken;
        Assert.Null(EquipmentDevourCombat.Weapon(shell));
        // A command without an item has no weapon, and that gives null instead of an exception.
        Assert.Null(EquipmentDevourCombat.Weapon(new(_hero)));
    }

    [Fact]
    public void Each_bonus_has_a_limit()
    {
        // A piece at +10 has 20 points more; eight slots of them pass every limit.
        Hold(new() { ["EQ-gun"] = 10, ["EQ-hat"] = 10, ["EQ-coat"] = 10 });
        // 3 % of the piece's own 100 for each level: 100 + 10 × 3 = 130.
        Assert.Equal(130, EquipmentDevourCombat.Attack(DataUtil.itemDataDic["gun"], _gun));
        // The same hat goes into four more slots, and its points count again in each.
        for (int slot = 5; slot < 9; slot++) Hero.equiped[slot] = _hat;
        Assert.Equal(0.25f, EquipmentDevourCombat.Resistance(_hero, DamageType.Ice));
        // Normal damage has no resistance, however much the gear has grown.
        Assert.Equal(0, EquipmentDevourCombat.Resistance(_hero, DamageType.Normal));
        // The limit of 0.15 holds for the dodging side, while the gun's points count in full. With
        // 24 points: 0.096 − 0.15 = −0.054.
        Assert.Equal(0.004f * EquipmentDevourCombat.Points(_gun, "命中") - 0.15f, EquipmentDevourCombat.Hit(_hero, _hero, Shot), 4);
        // 3 to 5 points at first and ten steps of 2 points make 23 to 25.
        Assert.InRange(EquipmentDevourCombat.Initiative(_hero, Shot), 23, 25);
    }

    [Fact]
    public void A_command_rolls_one_second_hit()
    {
        Hold(new() { ["EQ-gun"] = 10 });
        (Hero.equiped[3], Hero.equiped[4]) = (null, null);
        int second = 0;
        for (int i = 0; i < 1000; i++)
        {
            // One command for all three questions, as the roll belongs to the command and not to
            // the hit.
            var shot = Shot;
            // A hit of 1 damage gives no second one. It does not use up the roll either, or the
            // next line could never succeed.
            Assert.False(EquipmentDevourCombat.TryCombo(Hit(shot, 1)));
            if (EquipmentDevourCombat.TryCombo(Hit(shot, 2))) second++;
            // The roll is spent now, whether it has succeeded or not.
            Assert.False(EquipmentDevourCombat.TryCombo(Hit(shot, 2)));
        }
        // About 120 of 1000 are expected with a standard deviation near 10, so chance alone hardly
        // ever leaves this range.
        Assert.InRange(second, 70, 170);        // 23 to 25 points: 12 %

        // The initialiser sets the damage after the constructor has run, so TryCombo sees just the
        // number given here.
        DamageInput Hit(BattleCommand shot, int damage) => new(damage, _hero, _hero, DamageType.Normal) { damage = damage, bc = shot };
    }

    [Fact]
    public void Nothing_counts_against_players_or_without_the_server()
    {
        Hold(new() { ["EQ-gun"] = 10 });
        // The mode is asked at each call: attack falls to the plain 100 and the hit bonus to 0,
        // and both the level and its 130 are back once the mode is off.
        BattleRules.PvpMode = true;
        Assert.Equal((100, 0), (EquipmentDevourCombat.Attack(DataUtil.itemDataDic["gun"], _gun), EquipmentDevourCombat.Hit(_hero, _hero, Shot)));
        BattleRules.PvpMode = false;
        Assert.Equal(130, EquipmentDevourCombat.Attack(DataUtil.itemDataDic["gun"], _gun));
        // Another zone than EquipmentDevourOnline.Zone switches the bonus off, although the levels
        // are still held.
        NetSession.ServerId = 2;
        Assert.Equal(100, EquipmentDevourCombat.Attack(DataUtil.itemDataDic["gun"], _gun));
    }

    [Fact]
    public void All_screens_show_the_same_number()
    {
        Hold(new() { ["EQ-gun"] = 10, ["EQ-hat"] = 10 });
        HumanEquipFangjuPanel.instance.Open(Hero, ItemType.HumanHelmet, 0, 0);
        // The panel must show what GetDef gives with the hat's levels in it, not the plain value
        // from the item data.
        Assert.Equal(Hero.GetDef().ToString(), TextOf(HumanEquipFangjuPanel.instance, "Center/CurEquip/Atk"));
        ItemDetailPanel.instance.Open(_gun, ItemDetailPanelOpenType.HumanEquip);
        Assert.Equal("攻击：130", TextOf(ItemDetailPanel.instance, "HumamWeapon/Properties/1/Text"));
    }

    [Fact]
    public void A_row_tells_stars_and_level_as_long_as_they_count()
    {
        Hold(new() { ["EQ-gun"] = 3 });
        (_gun.affixId, _gun.affixStar) = ("wild", 2);
        var row = Ui.Box(CanvasManager.instance.Entity, "Row", "C", 0, 0, 600, 80);
        var label = Ui.Write(Ui.Box(row, "Name", "L", 0, 0, 500, 80));
        // Row empties the label itself and writes the name with its affix, the stars and the level
        // into parts of their own.
        Assert.Equal(("", "wildgun", "★²", "+3"), Told());
        NetSession.ServerId = 0;
        // The same label is used again, so Row has to give back the plain name and hide the parts
        // that it made before.
        Assert.Equal(("gun", null, null, null), Told());

        (string, string?, string?, string?) Told()
        {
            // Row may have emptied the label the time before, so the name is written anew.
            label.Content = "gun";
            EquipmentDevourPresentation.Row(label, _gun);
            return (label.Content, Part("NameClip/Name"), Part("Star"), Part("Level"));
        }
        // A hidden part counts as null, and tags are cut out so that colours and sizes do not
        // matter here.
        string? Part(string name) => label.Entity.Need("EquipmentProgress/" + name) is { Shown: true } part ? System.Text.RegularExpressions.Regex.Replace(part.Need<Text>().Content, "<[^>]*>", "") : null;
    }

    /// <summary>Each computer takes the levels of a team battle from the server, also those of its own player.</summary>
    [Theory]
    [InlineData("", 17, 3)]
    [InlineData("", 18, null)]                                              // another room
    [InlineData("\"version\":1 \"version\":2", 17, null)]
    [InlineData("\"zoneId\":1 \"zoneId\":3", 17, null)]
    [InlineData("\"recipient\":1 \"recipient\":2", 17, null)]
    [InlineData("\"model\":\"gun\" \"model\":\"hat\"", 17, null)]
    [InlineData("\"level\":3 \"level\":0", 17, null)]                       // more steps than levels
    [InlineData("} ,", 17, null)]
    public void Only_what_the_server_has_told_this_player_about_this_room_counts(string change, long room, int? level)
    {
        // The message that fits: account 1, zone 1 and room 17, with one recorded step for a gun
        // at +3.
        string told = """{"version":1,"zoneId":1,"recipient":1,"roomId":17,"players":{"5":{"EQ-gun":{"model":"gun","level":3,"steps":[[150,150,150,150]]}}}}""";
        // A change is "from to", parted by a blank. The empty one leaves the message as it is; "}
        // ," breaks the JSON, and Accept has to bear that without an exception.
        if (change.Split(' ') is [var from, var to]) told = told.Replace(from, to, StringComparison.Ordinal);
        EquipmentDevourParty.Accept(told);
        Assert.Null(EquipmentDevourParty.Find(_gun, room));         // nobody knows yet whose it is
        // Find goes from the piece to its wearer and on to the player's number, so the levels told
        // for player 5 are found once this battler is known as his.
        EquipmentDevourParty.Track(_hero, 5);
        Assert.Equal(level, EquipmentDevourParty.Find(_gun, room)?.level);
        EquipmentDevourParty.Reset();
        Assert.Null(EquipmentDevourParty.Find(_gun, room));
    }
}
