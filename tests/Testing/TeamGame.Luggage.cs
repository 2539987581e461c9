using Vantor.Engine;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Testing;

/// <summary>What two players bring along whose mates see things of which their own game knows nothing.</summary>
public static partial class TeamGame
{
    public const string Skins = "skins";
    const string Family = "no6";

    public static readonly Dictionary<string, Action<string, SavePlayer>> Packs = new()
    {
        // Both drive the same kind of tank, and their cards are for it.
        [Skins] = (role, save) => save.tanks[0].dipanId = WorldBossVehicleSkins.Chassis(Family),
        // The guest's tanks are rented and have no armour left.
        ["rented"] = (role, save) =>
        {
            foreach (var tank in save.tanks.Where(tank => role == Guest && save.actors.Exists(driver => driver.tankId == tank.id))) (tank.isRent, tank.sp) = (true, 0);
        },
        // The guest has just begun.
        ["levels"] = (role, save) =>
        {
            if (role == Guest) for (int i = 0; i < save.actors.Count; i++) save.actors[i] = new(save.actors[i].id, 3);
            else Arm(save);
        },
    };

    /// <summary>One draw a day is free.</summary>
    static void DrawSkin(Caller line)
    {
        for (int day = 0; ; day++, GameTime.Advance(86_400))
        {
            line.Send(151, new { pool = "crimson", action = "lottery-draw", reqId = $"day{day}", count = 1, pay = 0, policyVersion = "1" });
            Answer drawn;
            do drawn = TestServer.Read(line); while (drawn.Op != 151);
            if (WireJson.Read<WbSkinLotteryState>(drawn.Body.ToString())!.inventory!.skins!.Any(card => card.family == Family)) return;
        }
    }

    static void WearSkin()
    {
        TestServer.Fetch();
        TestServer.Store();
        var card = TestServer.Ask(151, new WbVehicleSkinReq { action = "query" }).Body<WbVehicleSkins>()!.skins!.First(card => card.family == Family);
        var reply = TestServer.Ask(151, new WbVehicleSkinReq { action = "equip", reqId = "wear", skinId = card.id!, tankId = SaveManager.GetSavePlayer()!.tanks[0].id });
        WorldBossVehicleSkins.Accept(NetSession.AccountId, reply.Body<WbVehicleSkins>());
    }
}
