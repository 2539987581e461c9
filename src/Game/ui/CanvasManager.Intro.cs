namespace Vantor;

/// <summary>The way into a battle: the encounter's pictures, and the cover under which a mate waits for the host's battle.</summary>
public sealed partial class CanvasManager
{
    /// <summary>The longest wait in black, in seconds.</summary>
    public const float MirrorEntryHoldSec = 25;

    /// <summary>A cover runs; it has reached its last picture.</summary>
    bool _mirrorEntryRunning, _mirrorEntryCovered;
    Routine? _mirrorEntry;
    Image? _battleIntroFade;

    public bool MirrorEntryCovered => _mirrorEntryRunning && _mirrorEntryCovered;

    [NotBuilt] public void PlayBattleFlash(Entity? sceneObj, bool isBoss, Action onFinsih, bool skipIntro) => onFinsih();
    /// <param name="why">For the log, as in the next two.</param>
    [NotBuilt] public void PlayMirrorEntryFx(string why) { }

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
        _battleIntroFade.Tint = Color.Black.With(0);
        return _battleIntroFade;
    }

    static IEnumerable<Wait> FadeIntro(Image? img, float from, float to, float dur)
    {
        if (img == null) yield break;
        for (float t = 0; dur > 0.001f && t < dur;)
        {
            t += GameTime.Delta;
            img.Tint = Color.Black.With(from + (to - from) * Math.Clamp(t / dur, 0, 1));
            yield return Wait.Frame;
        }
        img.Tint = Color.Black.With(to);
    }

    /// <summary>Fills the party's bar on the mask.</summary>
    [NotBuilt] void RenderMaskMenu() { }

    void ClearMirrorEntryState()
    {
        _mirrorEntryRunning = _mirrorEntryCovered = false;
        if (_battleIntroFade != null) _battleIntroFade.Tint = Color.Black.With(0);
    }
}
