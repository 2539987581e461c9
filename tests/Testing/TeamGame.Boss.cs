using System.Text.RegularExpressions;
using VantorNet;
using Xunit;

namespace Vantor.Testing;

/// <summary>Two players against the world boss.</summary>
public static partial class TeamGame
{
    public const string Boss = "boss";
    /// <summary>Against him too, but with <see cref="BossHunters"/> on both sides, who are there to win.</summary>
    public const string Hunt = "hunt";

    /// <summary>Everybody lives to the last round, and has weapons of all elements.</summary>
    static void Arm(SavePlayer save)
    {
        int element = 0;
        foreach (var member in save.actors)
        {
            member.hp = member.hpMax = 100_000;
            for (int i = 0; i < 3; i++) member.equiped[i] = Weapon(ItemType.HumanWeapon) ?? member.equiped[i];
        }
        foreach (var tank in save.tanks)
            foreach (var (_, slot, type) in TankGear.Holes(tank).ToArray()) tank.holes[slot] = Weapon(type) ?? tank.holes[slot];

        ItemInstance? Weapon(ItemType type)
        {
            var wanted = (AttackProperty)(element++ % 6 + 1);
            return DataUtil.itemDataDic.Values.Where(item => item.itemType == type && item.attackProperty == wanted).MaxBy(item => item.value) is { } best ? new(best.id, 1, false, 0, 0) : null;
        }
    }

    /// <summary>The server has counted what the players were told, and everybody has the chest of a fight that came to its end.</summary>
    static void CheckCount(TestServer server, string told)
    {
        var players = new[] { Host, Guest }.Select(name => TestServer.Ask(server.Enter(name).Line, 71, new { activityId = 1 })).ToArray();
        long counted = players.Sum(player => long.Parse(player["teamDamage"]));
        string chests = string.Join(' ', players.Select(player => player["chestCount"]));
        Console.WriteLine($"the server has counted {counted}, chests {chests}");
        if (Regex.Match(told, "两人有效伤害：([0-9,]+)　本次宝箱：([01])") is not { Success: true } end) return;
        Assert.Equal((end.Groups[1].Value, $"{end.Groups[2]} {end.Groups[2]}"), ($"{counted:N0}", chests));
    }

    static string Powers() => WorldBossBattle.Mechanics is { } powers
        ? $" boss {WorldBossBattle.StartData!.bossData!.curHp} round {powers.Round} shield {powers.Shield} {powers.Property} frozen [{string.Join(' ', powers.Frozen)}]" : "";

    static string Challenge()
    {
        var feature = WorldBossFeature.Instance!;
        Wait(() => feature.CanChallenge(inTeam: true));
        Engine.Host.Post(() => feature.Run(() => feature.Challenge(inTeam: true)));
        Wait(() => GameManager.instance.BattleSceneBusy() || feature.error != "");
        Assert.Equal("", feature.error);
        return "the world boss";
    }
}
