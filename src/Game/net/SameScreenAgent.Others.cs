/*
 * Keeps one RemoteAvatar per account for the other players on the current map. A push is decoded
 * by HandleScenePush and sorted by action in Take, while Show creates or updates the avatar. The
 * reporting half of the agent also calls Show for the players in its enter-scene reply, runs
 * TickOthers on each online frame, and calls ForgetOthers when offline or before it reports a
 * place anew.
 */
namespace Vantor;

/// <summary>The other players on the map, each with his party behind him.</summary>
public sealed partial class SameScreenAgent
{
    const int Here = 1, Moved = 2, Changed = 3, Gone = 4, Left = 5;

    readonly Dictionary<long, RemoteAvatar> _avatars = [];
    public IReadOnlyDictionary<long, RemoteAvatar> Avatars => _avatars;

    /// <summary>The server tells of somebody on the same map.</summary>
    public static void HandleScenePush(NetMsg push)
    {
        try { if (WireJson.Read<ScenePushMsg>(push.data) is { player: { } player } told) Instance?.Take(told.action, player); }
        catch (System.Text.Json.JsonException error) { Log.Warning("[SameScreen] 推送解析失败: " + error.Message); }
    }

    void Take(int action, ScenePlayerInfo player)
    {
        if (World is not { } world || player.locId != world.activeGameSceneId || player.accountId == NetSession.AccountId) return;
        switch (action)
        {
            // A step from an account without an avatar fails this guard and falls to the next
            // case, where Show creates one.
            case Moved when _avatars.TryGetValue(player.accountId, out var known): known.QueueMove(player); break;
            case Here or Moved or Changed: Show(player); break;
            case Gone: if (_avatars.Remove(player.accountId, out var gone)) gone.Destroy(); break;
            case Left:
                Show(player);
                _avatars.GetValueOrDefault(player.accountId)?.SayHeLeft();
                break;
        }
    }

    void Show(ScenePlayerInfo player)
    {
        if (World is not { teamFollowerPrefab: not null } world || player.accountId == NetSession.AccountId) return;
        // An entry whose avatar no longer exists is replaced under the same key.
        if (!_avatars.TryGetValue(player.accountId, out var avatar) || !avatar.Exists)
            avatar = _avatars[player.accountId] = new RemoteAvatar(world, new(player.x, player.y));
        avatar.Apply(player);
    }

    void TickOthers() { foreach (var avatar in _avatars.Values) if (avatar.Exists) avatar.Tick(!InBattle); }

    void ForgetOthers()
    {
        foreach (var avatar in _avatars.Values) avatar.Destroy();
        _avatars.Clear();
    }
}
