using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>How the list of the wanted is emptied, and how the story begins again with the same party.</summary>
public static class Ending
{
    public const string LastBounty = "Wanted_0012";
    const string Hall = "猎人协会", Fax = "tt_0001";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>A party that has beaten everybody but one, and stands before him.</summary>
    public static void Begin()
    {
        WholeGame.BeginMadeUp(10);
        foreach (string id in DataUtil.wantedConfigDic.Keys.Where(id => id != LastBounty)) Save.OnKillWanted(id);
        Save.tanks[0].items.Add(new(Fax, 1, false, 0, 0));
        (Save.locId, Save.locX, Save.locY) = ("大地图", 83.5f, 203.5f);
    }

    public static void BeatTheLast() => Journey.Beat(LastBounty, () => Player.Use(LastBounty));

    /// <summary>The hunters' hall pays for all of them, and has somebody new.</summary>
    public static void CollectEverything()
    {
        Player.SendFax("大地图-猎人协会");
        Player.TravelTo(Hall);
        Player.Tell("VantorService", "领赏金！");
        Player.Tell("TEVERIN", "没事");
    }

    /// <summary>The program closes; whoever starts it again wakes up at home.</summary>
    public static void SignUpForMore()
    {
        Player.Ask("周目员", "下一周目", "下一周目");
        TestGame.Until(() => { TestGame.Tap(Key.A, Player.ReadingTime); return Host.ExitCode != null; });
    }
}
