namespace Vantor.Testing;

/// <summary>The world event with the hunter's own people and tanks. What he lacks for it he buys, and he buys it with what the shadows pay.</summary>
public static partial class WholeGame
{
    /// <summary>Contribution to the common bar that brings the first prize in gold.</summary>
    const int FirstPrize = 1500;
    /// <summary>The office says that it helps in the marsh.</summary>
    const string FireBottle = "hb_0004";

    public static void FollowTheRumour() => PlayTheEvent(EventJourney.FollowTheRumour);

    public static void HuntHisShadows() => PlayTheEvent(() =>
    {
        EventJourney.DigForTheTreasure();
        EventJourney.HuntShadows(untilEnergy: FirstPrize);
        ClaimTheFirstPrize();
        EventJourney.PickUpResidue();
        ArmAgainstEveryShield();
    });

    /// <summary>The cross asks for one, and not everybody has found any.</summary>
    public static void BringAShovel()
    {
        if (Save.GetHumanItemsHaveCount(WorldBossTreasure.Shovel) > 0) return;
        GoTo(0, 砂原.PeopleShop!);
        Outfitter.Buy(WorldBossTreasure.Shovel);
    }

    /// <summary>The hub has it; the gold comes by mail.</summary>
    static void ClaimTheFirstPrize()
    {
        Outfitter.OpenFromMenu("世界BOSS活动");
        TestServer.Until(() => WorldBossPanel.IsOpen);
        for (int tab = 0; tab < WorldBossPanel.PersonalTab; tab++) TestGame.Tap(Key.R, frames: 10);
        var prize = WorldBossPanel.instance.Entity.Need("Main/Personal/Tier0/Claim/Text").Need<Engine.Text>();
        TestServer.Until(() => prize.Content == "领取奖励");
        TestGame.Tap(Key.A, frames: 10);
        TestServer.Until(() => prize.Content == "已领取");
        Outfitter.Leave();
        Outfitter.OpenMail();
    }

    public static void BeatTheShadowHimself() => PlayTheEvent(() =>
    {
        Outfitter.MixesShells = true;
        EventJourney.BeatTheBoss();
    });

    public static void SayFarewell() => PlayTheEvent(EventJourney.SayFarewell);

    /// <summary>It happens in the old half of the world, where the doctor and the tunnels are.</summary>
    static void PlayTheEvent(Action stretch)
    {
        // The association's horn is no great gun, but nobody sells it who has heard of the shields.
        (Journey.IsFair, Outfitter.WantsEveryElement) = (true, true);
        try { stretch(); } finally { Journey.IsFair = false; }
    }

    /// <summary>Where the nearest town sells them, and a bed.</summary>
    public static void LoadShells(string shell)
    {
        (Outfitter.Shell, Outfitter.Advice) = (shell, shell == Burning ? FireBottle : null);
        Rest(1, 麦塘);
        GoTo(1, 麦塘.TankShop!);
        Outfitter.SellOldShells();
        var (land, town) = shell == Burning ? (1, 岩渡) : (2, 乌岭);
        Rest(land, town);
        Shop(land, town);
        if (shell == Burning) Rest(1, 麦塘);
    }

    /// <param name="enough">Of all HP and SP: then he needs no rest.</param>
    public static void RestBeforeTheMarsh(float enough = 0.5f)
    {
        if (!string.IsNullOrEmpty(Hero.tankId) && Save.actors.TrueForAll(member => member.hp >= member.GetHpMax() * enough) && Save.tanks.TrueForAll(tank => tank.sp >= tank.GetSpMax() * enough)) return;
        Rest(1, 麦塘);
    }

    static readonly (int Land, Town Town, string Shell)[] ShellTowns = [(2, 乌岭, Freezing), (1, 岩渡, Burning)];

    /// <summary>Each fight with him costs a load of shells, and nothing else breaks two of his shields as well.</summary>
    public static void RestockBeforeTheMarsh()
    {
        RestBeforeTheMarsh(enough: 1);
        if (!Outfitter.IsShortOfShells) return;
        BuyShells();
        Rest(1, 麦塘);
    }

    static void BuyShells()
    {
        foreach (var (land, town, shell) in ShellTowns)
        {
            Outfitter.Shell = shell;
            Rest(land, town);
            Shop(land, town);
        }
    }

    static readonly (int Land, string Map)[] Haunts = [(0, "砂原"), (0, World), (1, 麦塘.Yard), (1, World), (1, 苇泊.Yard), (1, 岩渡.Yard), (2, World), (2, 乌岭.Yard)];

    /// <summary>One place after the other, with a rest on the way for whoever needs it.</summary>
    public static void GoWhereShadowsStroll(int tries)
    {
        RestBeforeTheMarsh();
        var (land, map) = Haunts[tries % Haunts.Length];
        GoTo(land, map);
        // They come a moment after him.
        Engine.Host.Frames(60);
    }

    /// <summary>Six kinds of shield, and a weapon for each of them. The best guns and computers are sold across the river.</summary>
    static void ArmAgainstEveryShield()
    {
        Outfitter.MixesShells = true;
        Rest(2, 霜野);
        CrossTo(2);
        Player.SendFax(Dovrin.Gate!);
        Equip(Dovrin, Freezing);
        Player.TravelTo(World);
        Rest(2, 霜野);
        Shop(2, 霜野);
        BuyShells();
    }
}
