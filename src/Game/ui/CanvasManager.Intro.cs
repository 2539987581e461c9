using System.Globalization;

namespace Vantor;

/// <summary>The way into a battle: the encounter's pictures, and the cover under which a mate waits for the host's battle.</summary>
public sealed partial class CanvasManager
{
    /// <summary>The longest wait in black, in seconds.</summary>
    public const float MirrorEntryHoldSec = 25;
    /// <summary>Seconds that the pictures before the mask take at least.</summary>
    const float BossIntro = 1.634f, Intro = 0.7f;
    /// <summary>The mask comes down by its own height while the camera rises by the height of its view.</summary>
    const float MaskWay = 1120, CameraWay = 14;

    /// <summary>A cover runs; it has reached its last picture.</summary>
    bool _mirrorEntryRunning, _mirrorEntryCovered;
    Routine? _mirrorEntry;
    Image? _battleIntroFade;

    public bool MirrorEntryCovered => _mirrorEntryRunning && _mirrorEntryCovered;

    static Entity Camera => GameManager.instance.gameSceneCamera;

    // ---- the intro ----

    /// <param name="onFinsih">Shows the battle.</param>
    /// <param name="skipIntro">The player has seen it already: only its last picture is shown.</param>
    public void PlayBattleFlash(Entity? sceneObj, bool isBoss, Action onFinsih, bool skipIntro)
    {
        CancelMirrorEntryFx("真入场开始播遇敌演出");
        if (Entity.Shown) { StartRoutine(PlayIntro(isBoss, onFinsih, skipIntro)); return; }
        Log.Warning("[Canvas] 遇敌演出跳过：Canvas 未激活（直接开战，避免入场中断）");
        if (!skipIntro) RequestIntro(isBoss, Intro);
        try { onFinsih(); }
        catch (Exception error) { Log.Warning("[Canvas] 遇敌演出回调异常：" + error.Message); }
    }

    /// <summary>Downloaded code may draw an intro of its own.</summary>
    static bool RequestIntro(bool isBoss, float introTime) =>
        HotfixBridge.RequestUi("battleIntro", $"{{\"boss\":{(isBoss ? "true" : "false")},\"introTime\":{introTime.ToString("0.###", CultureInfo.InvariantCulture)}}}");

    IEnumerable<Wait> PlayIntro(bool isBoss, Action onFinsih, bool skipIntro)
    {
        if (skipIntro) Log.Info("[Canvas] 回房入场：跳过遇敌演出（保留进场过渡）");
        else yield return Wait.For(Darken(isBoss ? BossIntro : Intro, isBoss));

        ShowMask();
        var from = Camera.Position;
        if (skipIntro)
        {
            Slide(from, 1);
            Log.Info("[Canvas] 镜像入场：遇敌演出+拉屏**已在受邀时预演过** → 同一场不重播（直接写终态）");
        }
        else yield return Wait.For(SlideMask(from));
        onFinsih();
    }

    /// <summary>Lasts the intro's time, whoever draws it.</summary>
    IEnumerable<Wait> Darken(float introTime, bool isBoss)
    {
        const float first = 0.1f;
        float spent = 0;
        bool handled = RequestIntro(isBoss, introTime);
        if (handled)
        {
            // It has two frames to take the request.
            for (int i = 0; i < 2; i++)
            {
                yield return Wait.Frame;
                spent += GameTime.Delta;
            }
            handled = HotfixBridge.UiRequestTaken;
        }
        if (!handled)
        {
            float rest = MathF.Max(introTime * 0.65f - first, 0.15f);
            var overlay = GetBattleIntroFade();
            yield return Wait.For(FadeIntro(overlay, 0, 0.8f, first));
            yield return Wait.For(FadeIntro(overlay, 0.8f, 1, rest));
            spent += first + rest;
        }
        if (introTime > spent) yield return Wait.Seconds(introTime - spent);
    }

    /// <summary>The mask takes the overlay's place, and the camera is free to move.</summary>
    void ShowMask()
    {
        RenderMaskMenu();
        var backdrop = StartBattleMask!.Need("Backdrop").Need<Image>();
        backdrop.Sprite = Backdrops.Of(GameManager.instance.activeGameSceneId);
        backdrop.On = backdrop.Sprite != null;
        StartBattleMask.Show();
        ClearIntroFade();
        Camera.Need<CameraFollow>().On = false;
    }

    IEnumerable<Wait> SlideMask(Vector3 from)
    {
        for (float t = 0; t < 1; t += 2 * GameTime.Step)
        {
            Slide(from, t);
            yield return Wait.PhysicsStep;
        }
        Slide(from, 1);
    }

    void Slide(Vector3 from, float share)
    {
        StartBattleMask!.Need<Rect>().Place = new(0, (1 - share) * MaskWay);
        Camera.Position = from + new Vector3(0, share * CameraWay, 0);
    }

    // ---- the cover ----

    /// <summary>Plays the intro for a player who was invited to another one's battle, and waits in black until that begins.</summary>
    /// <param name="why">For the log, as in the next two.</param>
    public void PlayMirrorEntryFx(string why)
    {
        string? refusal =
            _mirrorEntryRunning ? "已经在演了"
            : !Entity.Shown ? "Canvas 未激活"
            : GameManager.GetInstance()?.BattleSceneBusy() != false ? "本机已在战斗里/正在进战斗"
            : !TeamBattleRemote.IsWorldReady() ? "游戏世界还没就绪"
            : null;
        if (refusal != null) Log.Info($"[Canvas] 预演入战演出跳过（{refusal}）：{why}");
        else _mirrorEntry = StartRoutine(PlayCover(why));
    }

    IEnumerable<Wait> PlayCover(string why)
    {
        _mirrorEntryRunning = true;
        double began = GameTime.Unscaled;
        var from = Camera.Position;
        var overlay = GetBattleIntroFade();
        yield return Wait.For(FadeIntro(overlay, 0, 0.8f, 0.1f));
        yield return Wait.For(FadeIntro(overlay, 0.8f, 1, 0.6f));
        ShowMask();
        yield return Wait.For(SlideMask(from));
        _mirrorEntryCovered = true;
        Log.Info($"[Canvas] 预演入战演出已就位（等主机 setup）：{why} [入战耗时] 演出用了 {GameTime.Unscaled - began:0.00}s");
        yield return Wait.For(FadeIntro(overlay, 0, 1, 0.25f));

        double heldSince = GameTime.Unscaled;
        while (WaitsForHost(GameTime.Unscaled - heldSince)) yield return Wait.Frame;
        _mirrorEntry = null;
        ClearMirrorEntryState();
        // The battle that begins goes on from these pictures.
        if (GameManager.instance.BattleSceneBusy()) yield break;
        Camera.Position = from;
        Camera.Need<CameraFollow>().On = true;
        StartBattleMask!.Hide();
        Log.Info($"[Canvas] 预演入战演出收尾（镜头+黑场+遮罩已还原），共 {GameTime.Unscaled - began:0.00}s");
    }

    static bool WaitsForHost(double held)
    {
        if (GameManager.instance.BattleSceneBusy()) Log.Info($"[Canvas] 预演让位：真入场已经开起来了，黑场等了 {held:0.00}s");
        else if (!TeamBattleClient.WorldMoveLocked) Log.Warning($"[Canvas] 预演收尾：邀请已作废（世界移动锁被解除 = 超时/TNoJoin/房间解散） → 还原世界镜头，黑场等了 {held:0.00}s");
        else if (held >= MirrorEntryHoldSec) Log.Warning($"[Canvas] 预演等主机 setup 超时（>{MirrorEntryHoldSec}s）→ 还原世界镜头（本场若还能进得去，走正常入场重播演出）");
        else return true;
        return false;
    }

    /// <summary>The mask and the camera stay as they are, for the battle that begins.</summary>
    public void CancelMirrorEntryFx(string why)
    {
        if (!_mirrorEntryRunning) return;
        StopMirrorEntry();
        Log.Info($"[Canvas] 预演入战演出让位（黑场已当场收掉）：{why}");
    }

    /// <summary>Nothing may stay black over the world.</summary>
    public void ResetEntryOverlay(string why)
    {
        if (!_mirrorEntryRunning && _battleIntroFade is not { Tint.A: > 0.001f }) return;
        StopMirrorEntry();
        Log.Warning($"[Canvas] 入场遗留画面已强制收掉（{why}）→ 黑场归零，避免回到世界后全屏黑");
    }

    void StopMirrorEntry()
    {
        _mirrorEntry?.Stop();
        _mirrorEntry = null;
        ClearMirrorEntryState();
    }

    void ClearMirrorEntryState()
    {
        _mirrorEntryRunning = _mirrorEntryCovered = false;
        ClearIntroFade();
    }

    // ---- the overlay ----

    /// <summary>A black picture over everything, clear at first.</summary>
    Image GetBattleIntroFade()
    {
        if (_battleIntroFade == null)
        {
            var overlay = Ui.Box(Entity, "BattleIntroFade");
            overlay.Index = Entity.ChildCount;
            _battleIntroFade = overlay.Add<Image>();
        }
        _battleIntroFade.Entity.Show();
        ClearIntroFade();
        return _battleIntroFade;
    }

    void ClearIntroFade() { if (_battleIntroFade != null) _battleIntroFade.Tint = Color.Black.With(0); }

    static IEnumerable<Wait> FadeIntro(Image img, float from, float to, float dur)
    {
        for (float t = 0; t < dur;)
        {
            t += GameTime.Delta;
            img.Tint = Color.Black.With(from + (to - from) * Math.Clamp(t / dur, 0, 1));
            yield return Wait.Frame;
        }
        img.Tint = Color.Black.With(to);
    }

    // ---- the party's bar on the mask ----

    void RenderMaskMenu()
    {
        if (StartBattleMask?.Find("BattleMenuPanel/Bottom") is not { } bar)
        {
            Log.Warning("[遇敌演出] 找不到 StartBattleMask/BattleMenuPanel/Bottom，跳过队伍条渲染");
            return;
        }
        foreach (var row in bar.Children) row.Hide();
        if (SaveManager.GetSavePlayer() is not { actors: { } party } save) return;
        GameManager.WarnIfDuplicateActors(save, "遇敌演出RenderMaskMenu");
        if (party.Count > bar.ChildCount) Log.Warning($"[遇敌演出] 队伍 {party.Count} 人 > 底栏 {bar.ChildCount} 行，多出的同伴本次不显示（[队伍]{GameManager.DumpActorIds(save)}）");
        foreach (var (member, row) in party.Zip(bar.Children.ToArray())) if (member != null) FillRow(row, member, save);
        if (bar.Children.ToArray().All(row => !row.On)) Log.Warning($"[遇敌演出] 队伍条一行都没渲染（队伍 {party.Count} 人）");
    }

    /// <summary>The upper value is the tank's SP, the lower one the member's HP, whatever the elements are called.</summary>
    static void FillRow(Entity row, ActorStat member, SavePlayer save)
    {
        var tank = string.IsNullOrEmpty(member.tankId) ? null : save.GetTankStatById(member.tankId);
        if (tank == null && !string.IsNullOrEmpty(member.tankId))
            Log.Warning($"[遇敌演出] 同伴 {member.id} 的 tankId={member.tankId} 在存档里找不到对应战车，按步行显示");
        row.Show();
        row.Need("Stat").Hide();
        Write("Name", HeadNamePlate.NameOf(save, member.id));
        row.Need("TitleHP").On = row.Need("ValueHP").On = tank != null;
        Write("TitleHP", "SP");
        Write("ValueHP", tank?.sp.ToString() ?? "");
        Write("TitleSP", "HP");
        Write("ValueSP", member.hp.ToString());

        void Write(string element, string text) => row.Need(element).Need<Text>().Content = text;
    }
}
