using Jint.Native;

namespace VantorNet;

/// <summary>What the members wear over their own look (皮肤), and the hero's name, for downloaded code.</summary>
public static partial class HotfixBridge
{
    const string OwnLook = "default";

    /// <summary>The own look first: id, name, whether it is owned and worn.</summary>
    /// <param name="actorId">The first member when empty.</param>
    public static string GetSkinListText(string actorId) => Guard("取皮肤清单失败", "", () =>
    {
        string id = actorId != "" ? actorId : Hero?.id ?? "";
        if (Live is not { } save || id == "") return "";
        string worn = save.actorSkinDic.GetValueOrDefault(id) ?? "";
        return Record("", "原皮", true, worn == "") + "\n" + string.Concat((DataUtil.actorSkinsByActor.GetValueOrDefault(id) ?? []).Select(skin =>
            Record(skin.id, skin.skinName != "" ? skin.skinName : skin.id, save.ownedSkins.Contains(skin.id), skin.id == worn) + "\n"));
    });
    public static string GetSkinIconAddr(string skinId) => DataUtil.actorSkinDic.GetValueOrDefault(skinId)?.previewAddr ?? "";
    public static string GetOwnedSkinsText() => string.Join(',', Live?.ownedSkins ?? []);

    /// <summary>One that is owned, or the own look when the id is empty or "default".</summary>
    public static bool SetActorSkin(string actorId, string skinId) => Guard("换皮肤失败", false, () =>
    {
        if (Live is not { } save) return false;
        if (actorId == "") return Refuse("换皮肤失败：没给角色 id");
        string skin = skinId.Trim();
        if (skin == "" || skin.Equals(OwnLook, StringComparison.OrdinalIgnoreCase)) save.actorSkinDic.Remove(actorId);
        else if (!DataUtil.actorSkinDic.ContainsKey(skin)) return Refuse("换皮肤失败：没有这份皮肤 " + skin);
        else if (!save.ownedSkins.Contains(skin)) return Refuse("换皮肤失败：还没拥有 " + skin);
        else save.actorSkinDic[actorId] = skin;
        RefreshActorAppearance();
        SaveManager.Save();
        Log($"皮肤已切换：{actorId} → {(save.actorSkinDic.ContainsKey(actorId) ? skin : "原皮")}");
        return true;
    });

    public static bool GrantSkin(string skinId) => Guard("发皮肤失败", false, () =>
    {
        string skin = skinId.Trim();
        if (Live is not { } save || skin == "") return false;
        if (!DataUtil.actorSkinDic.ContainsKey(skin)) return Refuse("发皮肤失败：没有这份皮肤 " + skin);
        if (save.ownedSkins.Contains(skin)) return true;
        save.ownedSkins.Add(skin);
        SaveManager.Save();
        Log("已获得皮肤：" + skin);
        return true;
    });

    /// <summary>The party on the map changes at once. Other players see it with the next report.</summary>
    public static void RefreshActorAppearance()
    {
        ActorSkinResolver.ClearCache();
        SpriteUtil.headSpriteDic.Clear();
        World?.Leader?.UpdateWalkImage();
        foreach (var follower in World?.teamFollower ?? []) if (follower.Exists()) follower.Get<TeamFollowerControl>()?.UpdateWalkImage();
    }

    const int DisplayName = 11;

    /// <summary>The server says whether the name is free. The code is told why not, or nothing when the hero has it.</summary>
    public static async void RenameHero(string name, JsValue told)
    {
        if (HotfixBootstrap.Domain is not { } code || Live is not { } save || NetManager.Instance is not { } net) return;
        string wanted = name.Trim(), refusal = wanted.Length is < 1 or > SetDisplayNameReq.LongestName ? $"名字要有 1 到 {SetDisplayNameReq.LongestName} 个字" : "";
        if (refusal == "")
        {
            var reply = await net.RequestAsync(DisplayName, new SetDisplayNameReq { name = wanted }, PatienceForReplies);
            if (save != Live) return;
            refusal = reply.code == 0 ? "" : reply.msg;
            if (refusal == "") Guard("改名失败", () =>
            {
                save.nameDic[ActorStat.HeroId] = reply.Body<SetDisplayNameResult>()?.name ?? wanted;
                SaveManager.Save();
                HeadNamePlate.AssignLocalTeam();
            });
        }
        code.CallBack(told, refusal);
    }
}
