/*
 * Answers an interaction on one of three kinds of object, chosen by the text in kind. The statue
 * shows its words even without a client; the chest and the agent need one, and the player is told
 * to connect otherwise. The agent's questions go through Ask and Tell, while the chest also sets
 * its own visibility each frame from the client's state.
 */
namespace Vantor;

/// <summary>The statue, the agent and the gift chest on the square of the creators (共创者广场).</summary>
public sealed class CreatorSquareScene : Component, I_Event
{
    [Needed] public string kind = "";

    static WorldBossEpilogueClient? Client => WorldBossEpilogueClient.Current;

    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        if (kind == "statue") WorldBossEpilogueContent.Show(WorldBossEpilogueContent.Statue, WorldBossEpilogueContent.StatueSign);
        else if (Client is not { } client) WorldBossPreludeScene.Message("请先连接活动服务。");
        else if (kind == "chest") client.OpenChest();
        else Ask(client);
    }

    static void Ask(WorldBossEpilogueClient client)
    {
        List<(string, Action)> choices = [("关于共创者广场", () => Tell(WorldBossEpilogueContent.AboutSquare, null))];
        // Offered only between reading the letter and claiming the gift. FinishTalk is handed on
        // as the text's done callback, which the first choice does not have.
        if (client.State is { letterRead: true, giftClaimed: false }) choices.Add(("关于断章之影·" + WorldBossPhaseTwoQuest.BossName, () => Tell(WorldBossEpilogueContent.AboutBoss, client.FinishTalk)));
        WorldBossMenu.Show("有什么想问的？", [.. choices, ("返回", WorldBossMenu.Close)]);
    }

    static void Tell(string text, Action? done)
    {
        WorldBossMenu.Close();
        WorldBossEpilogueContent.Show(text, done: done);
    }

    /// <summary>The chest comes with the agent's talk and goes with the gift.</summary>
    protected override void FrameTick()
    {
        if (kind != "chest") return;
        // With no client or no state the pattern fails, so the chest is off. Image and box get the
        // same value, so a hidden chest has no active box.
        bool isThere = Client?.State is { agentTalked: true, giftClaimed: false };
        Entity.Need("Image").On = Need<BoxShape>().On = isThere;
    }
}
