namespace VantorNet;

/// <summary>Sound, speed and difficulty, for downloaded code.</summary>
public static partial class HotfixBridge
{
    // ---- Sound ----

    /// <summary>False for a name that is none.</summary>
    public static bool PlaySeByName(string presetName)
    {
        if (presetName == "" || AudioSEManager.GetInstance() is not { } sounds) return false;
        var clip = presetName switch
        {
            "ok" => sounds.okAC, "cancel" => sounds.cancelAC, "move" => sounds.moveAC, "tp" => sounds.tpAC, "updown" => sounds.updownAC, "qianyin" => sounds.qianyinAC,
            "battleStartBoss" => sounds.battleSeBoss, "battleStart" => sounds.battleSeEnemy, "enemyShow" => sounds.enemyShowAC, "enemyDead" => sounds.enemyDeadAC,
            "battleWin" => sounds.battleWinAC, "battleLose" => sounds.battleLoseAC, "escape" => sounds.escapeAC, "finishTask" => sounds.finishTaskAC,
            "levelup" => sounds.levelupAC, "inn" => sounds.innAC, "repair" => sounds.repairAC, "choujiang" => sounds.choujiangAC, "jointTeam" => sounds.jointTeamAC,
            "pao" => sounds.paoAC, "tpin" => sounds.tpinAC, "tpout" => sounds.tpoutAC, "tankMove" => sounds.tankMoveAC, "tankSecondWeapon" => sounds.tankSecondWeaponAC,
            _ => null,
        };
        if (clip == null) return Refuse("播音效失败：预设名不认识（有效值见 PlaySeByName 注释）：" + presetName);
        sounds.PlaySE(clip);
        return true;
    }
    public static void PlayUiOkSe() => PlaySeByName("ok");
    public static void PlayUiCancelSe() => PlaySeByName("cancel");

    /// <summary>The music of the world and of a battle.</summary>
    public static bool SetBgmPaused(bool paused)
    {
        AudioPlayer[] music = [.. new Component?[] { World, Fight }.Select(scene => scene?.Entity.Get<AudioPlayer>()).OfType<AudioPlayer>()];
        foreach (var player in music) player.Pause(paused);
        Log($"BGM {(paused ? "已暂停" : "已恢复")}（AudioPlayer 数={(music.Length > 0 ? "已处理" : "没找到")}）");
        return music.Length > 0;
    }
    /// <summary>Sound comes back at full volume, whatever the player has set: set that again afterwards.</summary>
    public static void SetAudioMute(bool mute)
    {
        Audio.Volume = mute ? 0 : 1;
        Log("游戏音频 " + (mute ? "已静音" : "已取消静音"));
    }

    // ---- What the save keeps ----

    /// <summary>Volume, speed, difficulty.</summary>
    public static string GetGameSettingText() => Live is { } save ? Record(save.gameVolume, save.gameSpeed, save.gameDifficulty) : "";

    /// <param name="level">0 off, 1 half, 2 full.</param>
    public static bool SetGameVolume(int level) => Set("音量", level, "0/1/2", save => save.gameVolume = level, () => GameManager.ApplyGameVolume(level));
    public static int GetFastestSpeed() => GameManager.FastestSpeed;
    /// <param name="level">0 to 2. One that has not been unlocked counts as 0.</param>
    public static bool SetGameSpeed(int level) => Set("速度", level, "0/1/2", save => save.gameSpeed = level, () => GameManager.ApplyGameSpeed(level), () => $"（timeScale={GameTime.Scale:0.##}）");
    /// <param name="level">0 easy to 3.</param>
    public static bool SetGameDifficulty(int level) => Set("难度", level, "0..3", save => save.gameDifficulty = level, () => { });

    /// <param name="levels">Such as "0..3".</param>
    static bool Set(string what, int level, string levels, Action<SavePlayer> keep, Action apply, Func<string>? effect = null) => Guard($"设置{what}失败", false, () =>
    {
        if (level < 0 || level > levels[^1] - '0') return Refuse($"设置{what}失败：档位只能是 {levels}，收到 {level}");
        if (Live is not { } save) return false;
        keep(save);
        apply();
        SaveManager.Save();
        Log($"{what}档已设为 {level}{effect?.Invoke()}");
        return true;
    });
}
