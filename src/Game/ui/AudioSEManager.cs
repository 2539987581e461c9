namespace Vantor;

/// <summary>The sound effects, one call for each event. All share one player, and what is missing is silent.</summary>
public sealed class AudioSEManager : Component
{
    public static AudioSEManager instance = null!;
    public static AudioSEManager? GetInstance() => instance;

    public Clip? okAC, cancelAC, refuseAC, moveAC, tpAC, updownAC, qianyinAC, battleSeBoss, battleSeEnemy, enemyShowAC, enemyDeadAC, battleWinAC, battleLoseAC,
        escapeAC, finishTaskAC, levelupAC, innAC, repairAC, choujiangAC, jointTeamAC, paoAC, tpinAC, tpoutAC, tankMoveAC, tankSecondWeaponAC;
    public AudioPlayer audioSource = null!;

    protected override void Created() => instance = this;
    protected override void Started() => audioSource = Need<AudioPlayer>();

    /// <summary>Over whatever is playing.</summary>
    public void PlaySE(Clip? audioClip) { if (audioSource.Exists()) audioSource.PlayOnce(audioClip); }

    public void OnCursorOK() => PlaySE(okAC);
    public void OnCursorCancel() => PlaySE(cancelAC);
    /// <summary>The press has been confirmed a moment ago: that sound ends, so that no yes is heard before the no.</summary>
    public void OnRefuse()
    {
        if (audioSource.Exists()) audioSource.Stop();
        PlaySE(refuseAC);
    }
    public void OnCursorMove() => PlaySE(moveAC);
    public void OnPlayerTp() => PlaySE(tpAC);
    public void OnUpdownTank() => PlaySE(updownAC);
    /// <summary>A tank is hooked up (牵引).</summary>
    public void OnQianyin() => PlaySE(qianyinAC);
    public void OnBattleStart(bool isBoss) => PlaySE(isBoss ? battleSeBoss : battleSeEnemy);
    public void OnEnemyShow() => PlaySE(enemyShowAC);
    public void OnEnemyDead() => PlaySE(enemyDeadAC);
    public void OnEscape() => PlaySE(escapeAC);
    public void OnFinishTask() => PlaySE(finishTaskAC);
    public void OnLevelUp() => PlaySE(levelupAC);
    public void OnInn() => PlaySE(innAC);
    public void OnRepair() => PlaySE(repairAC);
    /// <summary>The lottery (抽奖).</summary>
    public void OnChoujiang() => PlaySE(choujiangAC);
    public void OnJoinTeam() => PlaySE(jointTeamAC);
    /// <summary>A cannon (炮) on the map.</summary>
    public void OnPao() => PlaySE(paoAC);
    public void OnTpIn() => PlaySE(tpinAC);
    public void OnTpOut() => PlaySE(tpoutAC);
    public void OnTankMove() => PlaySE(tankMoveAC);
    public void OnTankSecondWeapon() => PlaySE(tankSecondWeaponAC);

    /// <summary>Each clip has the name of its field.</summary>
    public static Entity Blueprint()
    {
        var sounds = new Entity(nameof(AudioSEManager));
        sounds.Add<AudioPlayer>();
        var manager = sounds.Add<AudioSEManager>();
        foreach (var field in typeof(AudioSEManager).GetFields())
            if (field.FieldType == typeof(Clip)) field.SetValue(manager, Clip.Get("Audio/SE/" + field.Name));
        return sounds;
    }
}
