/*
 * Runs the machines a player can use on the chapter's maps: vending machines, the sewer's pump
 * control, a jukebox and a teleporter. Talk picks the machine by source map and event number and
 * passes on the callback that ends the talk. Each machine opens a menu or panel and calls that
 * callback once the player is done with it. Vending machines and songs come from a data file that
 * is read once and kept.
 */
namespace Vantor;

/// <summary>Machines on the chapter's maps that answer whoever looks at them.</summary>
public static class SolanChapterFacilities
{
    const int SongsOfPage = 4;
    const string Song = "solan-jukebox-song", Sewer = "索岚镇下水道";

    static SolanFacilityData? data;
    /// <summary>
    /// Without the file the data is empty: no vending machine matches, and the jukebox offers only
    /// its way out.
    /// </summary>
    public static SolanFacilityData Data => data ??= DataFile.Read<SolanFacilityData>("SolanChapter/Facilities") ?? new();

    static GameManager World => GameManager.instance;

    /// <summary>False when the event is no machine.</summary>
    /// <param name="mid">The number of the source map.</param>
    public static bool Talk(DovrinTownMap map, int mid, int eid, Action finish)
    {
        // Vending machines from the data are tried before the fixed pairs below, so an entry for
        // the same map and event would win.
        if (Data.vending.Find(machine => (machine.map, machine.eventId) == (mid, eid)) is { } machine) new SolanVendingMachine(map, machine, finish).Open();
        else if ((mid, eid) == (169, 4)) Computer(map, finish);
        else if ((mid, eid) == (181, 5)) Music(0, finish);
        else if ((mid, eid) == (178, 2)) Teleport(finish);
        else return false;
        // True means that the machine has taken over finish; on false it has not been called, and
        // the caller must go on by itself.
        return true;
    }

    /// <summary>The control room lets the water out of the sewer, or in again.</summary>
    static void Computer(DovrinTownMap map, Action finish)
    {
        SolanChapterStory.Ask(map, ["控制室"], ("启动排水", () => Pump("pump")), ("停止排水", () => Pump("pump-off")), ("退出", finish));

        void Pump(string action) => SolanChapterClient.Act(map, action, done =>
        {
            // The map comes anew, in its other form.
            if (done) World.OnTP(Sewer, "pump-return", needFadeIn: true);
            // Runs whether or not the action was done, so a refusal also ends the talk. After a
            // success the map change has been asked for first.
            finish();
        });
    }

    static void Music(int page, Action finish)
    {
        var songs = Data.music;
        // Index runs before Skip, so each row keeps the song's number in the full list. Page 1
        // skips four songs and offers numbers 4 to 7.
        List<(string, Action)> rows = [.. songs.Index().Skip(page * SongsOfPage).Take(SongsOfPage).Select(song => (song.Item.name, (Action)(() => Play(song.Index))))];
        // Shown only if songs are left over: with eight songs page 0 has it (8 > 4), while page 1
        // does not (8 > 8 is false).
        if (songs.Count > (page + 1) * SongsOfPage) rows.Add(("下一页", () => Music(page + 1, finish)));
        if (page > 0) rows.Add(("上一页", () => Music(page - 1, finish)));
        rows.Add(("离开", finish));
        SolanChapterStory.Choose(rows);

        void Play(int song)
        {
            var player = World.Need<AudioPlayer>();
            (player.Clip, player.Loop) = (Clip.Get("Audio/Music/" + songs[song].clip), true);
            player.Play();
            // Stored counting from one: the first song is kept as 1. The progress is saved right
            // after, so the choice is part of it.
            EventHelper.UpdateEventStat(Song, song + 1);
            StoryRuntime.SaveProgress();
            // Opens the same page again after a choice; the talk ends only with the row for
            // leaving.
            Music(page, finish);
        }
    }

    static void Teleport(Action finish)
    {
        // After a choice the panel closes first, then the talk ends, and only then does the
        // journey begin.
        TeleportPanel.instance.Open(isTankTp: false, (_, locId, tpId) =>
        {
            TeleportPanel.instance.Close(isCancel: false);
            finish();
            World.OnTP(locId, tpId, needFadeIn: true);
        }, finish);
    }
}

/// <summary>The file SolanChapter/Facilities.</summary>
public sealed class SolanFacilityData
{
    /// <summary>
    /// Talk looks these up by map and eventId, and the first match wins.
    /// </summary>
    public List<SolanVendingData> vending = [];
    /// <summary>Of the jukebox.</summary>
    public List<SolanSong> music = [];
}

public sealed class SolanSong
{
    public string name = "";
    /// <summary>In Audio/Music.</summary>
    public string clip = "";
}
