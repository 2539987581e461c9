/*
 * Checks skins for single cannons and the attack effects that can be won, from the menus to the
 * strike in battle. The class plays the server: LogIn hands Answer to the real client code, Answer
 * replies from the fields below, and Act handles the reward actions. A change of _wearer or
 * _energy therefore shows in the next reply. Menu tests walk through rows with Choose and read the
 * result from Told, while battle tests hand an inventory or an effect straight to the reward
 * classes.
 */
using System.Text.Json.Nodes;
using Vantor.Testing;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.vehicleskins;

/// <summary>A zone where single cannons wear skins, and no tanks do. It answers from a table.</summary>
public sealed class CannonSkinTests
{
    /// <summary>
    /// The same instance id stands in the warehouse, in the inventory and on the battle command,
    /// since skins are bound to one cannon and not to its kind.
    /// </summary>
    const string Cannon = "EQ-1";

    /// <summary>
    /// Bodies of the requests that put a skin on or off; queries are not kept.
    /// </summary>
    readonly List<string> _requests = [];
    readonly WbEnergy _energy = new()
    {
        sessionId = 9, goldBalance = -1, effectChoicesAvailable = 1, storyFlowVersion = 3, inventoryRevision = 1, personalThresholds = [1, 2, 3, 4, 5],
        bagItems = [.. EventItem.OfStory.Select(id => new DzBagItem { id = id, location = "bag" })],
    };
    /// <summary>
    /// The weapon that wears the skin, or empty while nobody does.
    /// </summary>
    string _wearer = "";
    /// <summary>
    /// Drops one answer and then resets itself.
    /// </summary>
    bool _losesAnswer;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string Told => AsidePanel.instance.Entity.GetAll<Text>()[0].Content;

    /// <summary>
    /// Built anew at each read from _wearer, so the skin's state and the bindings agree, and a test
    /// may spoil its copy without touching the next one.
    /// </summary>
    WbSkinInventory All => new()
    {
        open = 1, cannonItemId = WorldBossRewards.Cannon, cannons = [Cannon],
        skins = [new() { skinInstanceId = "S", itemId = EventItem.Skin, state = _wearer == "" ? 0 : 1, weaponInstanceId = _wearer }],
        bindings = _wearer == "" ? [] : [new() { weaponInstanceId = _wearer, itemId = WorldBossRewards.Cannon, skinInstanceId = "S", skinItemId = EventItem.Skin }],
    };

    Task<NetMsg?> Answer(int op, string body)
    {
        if (op == WorldBossClient.ActionOp) return Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, Act(body)));
        if (op is not (100 or 101 or 102)) return Task.FromResult<NetMsg?>(null);
        if (op == 100) return Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, All));
        _requests.Add(body);
        // The change is made before the answer can be lost. The server has then done what the
        // client does not know of, which is the case that a repeated request must survive.
        _wearer = op == 101 ? Cannon : "";
        bool isLost = _losesAnswer;
        _losesAnswer = false;
        return Task.FromResult(isLost ? null : NetClient.BuildMsg(op, new WbSkinReceipt { ok = true }));
    }

    object Act(string body)
    {
        var ask = JsonNode.Parse(body)!;
        // A request without an action only asks for the state.
        if (ask["action"] == null) return _energy;
        // A reward that is opened gives an effect that no weapon wears yet. The other action puts
        // it on the weapon named in shadowKey, so it needs an effect that was opened before.
        if ((string)ask["action"]! == "open-reward") _energy.attackEffect = new() { id = (string)ask["itemId"]!, element = (int)AttackProperty.Electricity, weaponInstanceId = "" };
        else _energy.attackEffect!.weaponInstanceId = (string)ask["shadowKey"]!;
        return new WbTestReceipt { ok = true, message = "好了", energyState = _energy };
    }

    void LogIn()
    {
        (SaveManager.OnlineMode, NetSession.AccountId, NetSession.ServerId) = (true, 1, 2);
        Host.Frames(2);
        // The wire is null, so Answer is the only source of replies. The session has to be set
        // first.
        WorldBossFeature.Instance!.services = new(new((op, body) => Answer(op, body), wire: null), Save);
    }

    /// <summary>
    /// Counts rows from the top, so the cursor must be on the first row when it is called. The five
    /// frames let the reply arrive and the next menu open.
    /// </summary>
    static void Choose(int row)
    {
        for (int i = 0; i < row; i++) TestGame.Tap(Key.Down);
        TestGame.Tap(Key.A);
        Host.Frames(5);
    }

    [Fact]
    public void A_cannon_puts_its_skin_on_and_off_though_an_answer_is_lost()
    {
        using var game = TestGame.World();
        Save.warehouseList.Add(new(WorldBossRewards.Cannon, 1, false, 0, 0) { instanceId = Cannon });
        LogIn();
        bool isBack = false;
        WorldBossSkinItemMenu.Open(Save.warehouseList[^1], () => isBack = true);
        Host.Frames(5);
        Assert.Contains("位置：仓库第1件（尚未装车）\n当前皮肤：原装", Told);

        // The skin is put on but the receipt is dropped, so the client holds the request as
        // pending. The next choice sends it again.
        _losesAnswer = true;
        Choose(0);
        Choose(0);
        Assert.Equal("皮肤操作结果待确认，请刷新查询", WorldBossOnlineServices.Current!.PendingSkin);
        Choose(0);
        Assert.Contains("当前皮肤：815核爆", Told);
        Choose(1);
        Assert.Contains("已卸下皮肤", Told);
        // Three requests with two different bodies: on, the same one again, and off. The repeat
        // must be identical, or the server could not know it for the old request.
        Assert.Equal(("", 3, 2), (_wearer, _requests.Count, _requests.Distinct().Count()));
        Choose(0);
        Choose(2);
        Assert.True(isBack && !GameManager.instance.isPause);
    }

    [Fact]
    public void A_cannon_in_its_skin_strikes_harder_and_one_that_contradicts_itself_does_not()
    {
        using var game = TestGame.World(() => Preview.OpenAttack(WorldBossRewards.Cannon));
        TestGame.Until(() => BattleMenuPanel.instance is { HasFocus: true } menu && menu.Entity.Shown, 1200);
        var hero = BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        var command = hero.GetBattleCommandPageAtk(0, 99).page[0];
        command.itemInstance!.instanceId = Cannon;
        (SaveManager.OnlineMode, NetSession.AccountId, NetSession.ServerId, _wearer) = (true, 1, 2, Cannon);

        // The rate before any inventory has arrived is the base for all gains below.
        float plain = hero.GetBaojiRateForCommand(command);
        Assert.Equal(0.08f, Gained(_ => { }), 3);
        Assert.True(WorldBossNuclearShot.Selected(WorldBossRewards.HitEffect(command, null)));
        // From here on each inventory contradicts the skin in one way: the feature is closed, the
        // skin counts as not worn, or a skin or a binding is listed twice. Any of these takes the
        // whole bonus away.
        Assert.Equal(0, Gained(all => all.open = 0));
        Assert.Equal(0, Gained(all => all.skins![0].state = 0));
        Assert.Equal(0, Gained(all => all.skins = [.. all.skins!, .. all.skins!]));
        Assert.Equal(0, Gained(all => all.bindings = [.. all.bindings!, .. all.bindings!]));
        Assert.False(WorldBossNuclearShot.Selected(WorldBossRewards.HitEffect(command, null)));
        // The session is now on another server than the one the cannon's skin was shown for, so
        // even an intact inventory gives nothing.
        NetSession.ServerId = 1;
        Assert.Equal(0, Gained(_ => { }));

        // Starts from a fresh inventory each time, so earlier changes do not add up.
        float Gained(Action<WbSkinInventory> change)
        {
            var all = All;
            change(all);
            WorldBossRewards.ReplaceInventoryFromServer(1, all);
            return hero.GetBaojiRateForCommand(command) - plain;
        }
    }

    [Fact]
    public void One_weapon_strikes_with_the_effect_that_was_won()
    {
        using var game = TestGame.World(() => Preview.OpenAttack("ea_wb_residue_electric"));
        TestGame.Until(() => BattleMenuPanel.instance is { HasFocus: true } menu && menu.Entity.Shown, 1200);
        var hero = BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        var enemy = BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        var command = hero.GetBattleCommandPageAtk(0, 99).page[0];
        command.itemInstance!.instanceId = "EQ-2";
        (SaveManager.OnlineMode, NetSession.AccountId, NetSession.ServerId) = (true, 1, 2);

        string? Worn(string effect, string weapon)
        {
            WorldBossActivityRewards.Accept(new() { goldBalance = -1, attackEffect = new() { id = effect, weaponInstanceId = weapon } });
            return WorldBossActivityRewards.EffectOf(command)?.Name;
        }
        // Ice does not suit an electric weapon, and EQ-3 is not the weapon in hand; only the last
        // pair fits. The calls run from left to right, so that fitting pair is still in force for
        // the impact below.
        Assert.Equal((null, null, "电光"), (Worn(EventItem.IceEffect, "EQ-2"), Worn(EventItem.ElectricEffect, "EQ-3"), Worn(EventItem.ElectricEffect, "EQ-2")));

        int ends = 0;
        Assert.True(WorldBossActivityRewards.TryImpact(command, enemy, () => ends++));
        Host.Frames(60);
        Assert.Equal(1, ends);
        NetSession.ServerId = 1;
        Assert.False(WorldBossActivityRewards.TryImpact(command, enemy, () => ends++));
    }

    [Fact]
    public void An_effect_is_chosen_once_and_put_on_a_weapon_of_its_element()
    {
        using var game = TestGame.World();
        Save.warehouseList.AddRange([new("ea_wb_residue_electric", 1, false, 0, 0) { instanceId = "EQ-2" }, new("ea_wb_residue_gas", 1, false, 0, 0) { instanceId = "EQ-3" }]);
        LogIn();
        WorldBossCosmeticMenu.OpenSkins(() => { });
        Host.Frames(5);
        Assert.Equal(["815核爆（1）", "电光（0）", "冰冻（0）", "激光（0）", "返回"], ChoicePanel.instance.choiceList.Select(choice => choice.text));
        Choose(1);
        Choose(0);
        Choose(0);
        Assert.Contains("电光（未装备）", Told);
        Choose(0);
        // Two weapons lie in the warehouse, but a third row would mean that the one of the wrong
        // element was offered too.
        Assert.Equal(2, ChoicePanel.instance.choiceList.Count);
        Choose(0);
        Choose(0);
        Assert.Contains("电光（已装备）", Told);
        Assert.Equal("EQ-2", _energy.attackEffect!.weaponInstanceId);
    }
}
