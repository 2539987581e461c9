/*
 * Brings a new person or tank into the party through a chain of callbacks, each step starting when
 * the one before has ended. A person passes two notices and a tune before AskName, and
 * OnNewHumanJoin then changes the save and sets up the party on the map again. A tank goes
 * straight to AskName and on to OnNewTank. The party data stays untouched until the name panel has
 * answered.
 */
namespace Vantor;

/// <summary>New members and new tanks: a notice, a tune, a name, and then they belong to the party.</summary>
public sealed partial class GameManager
{
    const float JoinTuneLength = 4.7f;

    /// <summary>Asks for the name.</summary>
    /// <param name="obj">The partner on the map, who goes away.</param>
    public void HandleNewHumanJoin(string actorId, Entity? obj, Action? onfinish)
    {
        Tell("新的伙伴加入了!", () =>
        {
            Music.Mute = true;
            AudioSEManager.instance.OnJoinTeam();
            StoryHelper.Wait(JoinTuneLength, () => Tell("请确认伙伴名字！", () =>
            {
                Music.Mute = false;
                obj?.Hide();
                AskName(actorId, name => OnNewHumanJoin(name, actorId, onfinish));
            }));
        });
    }

    /// <summary>The naming tune plays meanwhile, and the map's music comes back.</summary>
    void AskName(string id, Action<string> onNamed)
    {
        // Read before the naming tune replaces the clip, or there would be nothing to go back to.
        var before = Music.Clip;
        PlayMusic(newTankAC);
        GetnamePanel.instance.Open(id, name =>
        {
            GetnamePanel.instance.Close();
            PlayMusic(before);
            onNamed(name);
        });
    }

    void PlayMusic(Clip? clip)
    {
        Music.Clip = clip;
        Music.Play();
    }

    public void OnNewHumanJoin(string inputName, string actorId, Action? onfinish)
    {
        var save = Save;
        // A repeated join only skips the adding: name, order and onfinish still follow, so a
        // caller waiting for onfinish goes on.
        if (save.HasActor(actorId))
            Log.Warning($"[队伍] 重复发放同伴已拦下：actorId={actorId} 已在队伍里（队伍 {save.actors.Count} 人：{DumpActorIds(save)}）；本次跳过添加。请查剧情/任务是否被重复触发（重复做同一段剧情，或上一场战斗（全灭/闪退/断线）没走完收尾）。");
        else
        {
            // The first member's level is the ceiling: with that at 12, an initLevel of 20 gives
            // 12 and one of 5 gives 5. Without a config it is 12.
            int level = DataUtil.TryGetActorConfig(actorId, out var config) ? Math.Min(config.initLevel, save.actors[0].level) : save.actors[0].level;
            // Whoever was in the party before the new play-through comes back as he was.
            save.actors.Add(save.initActorStatDic?.GetValueOrDefault(actorId) ?? new ActorStat(actorId, level));
        }
        save.nameDic[actorId] = inputName;
        // Members without a config go last, and equal teamSort keeps the present order. The list
        // is a new one, and its first member may have changed.
        save.actors = [.. save.actors.OrderBy(member => DataUtil.TryGetActorConfig(member.id, out var known) ? known.teamSort : int.MaxValue)];
        WarnIfDuplicateActors(save, nameof(OnNewHumanJoin));
        // Makes leader and followers anew on the same spot, so that the changed party shows; null
        // keeps the facing.
        OnTPSameScene(player!.Position, null);
        onfinish?.Invoke();
    }

    /// <summary>Asks for the name.</summary>
    public void HandleNewTank(string newTankId) => AskName(newTankId, name => OnNewTank(name, newTankId));

    /// <summary>The tank is the party's under that name.</summary>
    public void OnNewTank(string inputName, string tankId)
    {
        var save = Save;
        save.nameDic[tankId] = inputName;
        if (save.GetTankStatById(tankId) is { } tank)
            foreach (var part in tank.holes.Concat(tank.computer).Concat(tank.engine)) if (part != null) save.OnTujianItem(part);
        ChangeBgmOnChangeGameScene(PrefabUtil.GetGameSceneObj(activeGameSceneId), restart: true);
    }

    /// <summary>For the log.</summary>
    public static string DumpActorIds(SavePlayer? save) => save?.actors == null ? "(无队伍)" : string.Join(",", save.actors.Select(actor => actor?.id ?? "?"));

    /// <summary>
    /// Only logs, and changes nothing in the save.
    /// </summary>
    public static void WarnIfDuplicateActors(SavePlayer? save, string where)
    {
        if (save?.actors == null) return;
        List<string> ids = [.. save.actors.Select(actor => actor?.id ?? "").Where(id => id != "")];
        // Ids a, b, a give "a x2".
        string twice = string.Join(",", ids.CountBy(id => id).Where(count => count.Value > 1).Select(count => $"{count.Key} x{count.Value}"));
        string unnamed = string.Join(",", ids.Where(id => string.IsNullOrEmpty(save.nameDic?.GetValueOrDefault(id))));
        if (twice == "" && unnamed == "") return;
        Log.Warning($"[存档体检] 队伍数据异常（来源 {where}）：队伍 {save.actors.Count} 人 [{DumpActorIds(save)}]" +
            (twice == "" ? "" : "；重复单位 id = " + twice) + (unnamed == "" ? "" : "；nameDic 里没名字的同伴 = " + unnamed) + "。遇敌演出/战斗可能报错");
    }
}
