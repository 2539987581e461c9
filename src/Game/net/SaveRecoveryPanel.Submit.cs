/*
 * Checks the form, sends it to the account server and brings the states of the saves up to date.
 * SubmitAsync stops at the first complaint of Missing, connects, and goes on to SendClaim or
 * SendSave according to _claimMode. Both clear the form only after reply code 0, so a refused form
 * can be corrected and sent again. RefreshStatusAsync runs after a sent save and after each scan,
 * and writes the answers into the shared _saves.
 */
using System.Security.Cryptography;

namespace VantorNet;

/// <summary>What the server is asked.</summary>
public sealed partial class SaveRecoveryPanel
{
    /// <summary>
    /// Missing tests these from top to bottom and reports the first failure. A phone of 0 or 11
    /// characters passes and one of 10 does not; the password is measured with its outer spaces,
    /// the other inputs without them.
    /// </summary>
    const int ShortestContact = 3, ShortestPassword = 6, PhoneDigits = 11, ShortestName = 3;

    /// <summary>What is still missing in the form; none when it can be sent.</summary>
    string? Missing =>
        Read(_contactInput).Length < ShortestContact ? "请填写联系 QQ / 微信 / 手机，方便客服核对。"
        : _passwordInput.Content.Length < ShortestPassword ? "请设置新密码（至少 6 位）。"
        : Read(_phoneInput).Length is not (0 or PhoneDigits) ? "新手机号请填 11 位；不绑就留空。"
        : _claimMode ? Read(_claimUserInput).Length < ShortestName ? "请填写要认领的旧账号名（至少 3 位）。" : null
        : _chosen == null ? "请先在列表里点一个账号（一次只能选一个）。"
        : Read(_saveUserInput).Length < ShortestName ? "请填写登录账号名（至少 3 位，就是以前登录游戏用的账号名）。"
        : null;

    static string Read(TextField field) => field.Content.Trim();

    async void SubmitAsync()
    {
        // Holds until the whole submission is over, including the status query at the end of
        // SendSave.
        if (_busy) return;
        if (Missing is { } missing) { SetStatus(missing); return; }
        // Taken before the first await, because the player can pick another row while the
        // connection is being made.
        var chosen = _chosen;
        _busy = true;
        Ui.Usable(_submitBtn.Entity, false);
        try
        {
            if (NetManager.Instance is not { } net) SetStatus("网络未初始化。");
            else if (!await net.EnsureConnectedAsync()) SetStatus("连接账号服失败，请检查网络后重试。");
            else if (_claimMode) await SendClaim(net);
            else await SendSave(net, chosen!);
        }
        catch (Exception error) { SetStatus("提交失败：" + error.Message); }
        finally
        {
            _busy = false;
            // The panel may have been closed during the request, and then its button must not be
            // touched.
            if (this.Exists()) Ui.Usable(_submitBtn.Entity, true);
        }
    }

    async Task SendClaim(NetManager net)
    {
        // Kept in a local because ClearForm empties the input before the last message names the
        // account.
        string name = Read(_claimUserInput);
        SetStatus($"正在提交认领：{name} ...");
        var reply = await net.RequestAsync(111, new SaveRecoveryClaimReq
        {
            username = name, displayName = Read(_claimNameInput), newPassword = _passwordInput.Content, newPhone = Read(_phoneInput),
            contact = Read(_contactInput), note = Read(_noteInput), deviceId = "",
        }, 15000);
        if (reply.code != 0) { SetStatus("提交失败：" + reply.msg); return; }
        ClearForm();
        SetStatus($"已提交认领申请（账号 {name}）。等后台审核，通过后用新密码登录。");
    }

    async Task SendSave(NetManager net, LocalOnlineSave chosen)
    {
        SetStatus($"正在提交账号 {chosen.AccountId} ...");
        // Without a packed save nothing is sent, and the form stays filled.
        if (SaveCodec.Compress(CloudSaveSerializer.SerializeSave(chosen.Save!)) is not { } packed) { SetStatus("存档压缩失败，换个存档或联系客服。"); return; }
        var reply = await net.RequestAsync(110, new SaveRecoverySubmitReq
        {
            accountId = chosen.AccountId, username = Read(_saveUserInput), displayName = chosen.Name, level = chosen.Level, gold = chosen.Save!.gold,
            fileName = Path.GetFileName(chosen.Path), saveHash = Sha256File(chosen.Path), saveJson = packed,
            newPassword = _passwordInput.Content, newPhone = Read(_phoneInput), contact = Read(_contactInput), note = Read(_noteInput), deviceId = "",
        }, 20000);
        if (reply.code != 0) { SetStatus("提交失败：" + reply.msg); return; }
        (_chosen, chosen.Status) = (null, LocalOnlineSave.StPending);
        // Follows the marking as pending, so the sent save is neither chosen nor open to a second
        // submission while the server is asked for its state.
        ClearForm();
        // A server that decides at once says how.
        SetStatus(reply.Body<SaveRecoverySubmitResult>()?.message is { Length: > 0 } decided ? decided : $"已提交账号 {chosen.AccountId}，等后台审核。可以接着选下一个账号提交。");
        await RefreshStatusAsync();
    }

    /// <summary>Empty when the file is gone: the save itself travels anyway.</summary>
    static string Sha256File(string path)
    {
        try
        {
            // Sharing read and write lets the file be hashed even while another handle has it open
            // for writing.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return Convert.ToHexStringLower(SHA256.HashData(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return ""; }
    }

    void ClearForm()
    {
        // The claim inputs are emptied only in claim mode, so sending a save leaves a half-filled
        // claim as it was.
        foreach (var field in (TextField[])[_passwordInput, _phoneInput, _noteInput, _contactInput, _saveUserInput]) field.Content = "";
        if (_claimMode) (_claimUserInput.Content, _claimNameInput.Content) = ("", "");
    }

    /// <summary>Without an answer every save can be sent.</summary>
    async Task RefreshStatusAsync()
    {
        if (_saves.Count == 0 || NetManager.Instance is not { } net) return;
        try
        {
            if (!await net.EnsureConnectedAsync()) return;
            var reply = await net.RequestAsync(112, new SaveRecoveryStatusReq { accountIds = [.. _saves.Select(save => save.AccountId)], usernames = [] }, 12000);
            // Leaves the known states alone when the panel has been closed in the meantime or the
            // server refuses.
            if (!this.Exists() || reply.code != 0) return;
            foreach (var item in reply.Body<SaveRecoveryStatusResult>()?.items ?? [])
                if (_saves.Find(save => save.AccountId == item.accountId) is { } save)
                    (save.Status, save.Note) = (string.IsNullOrEmpty(item.status) ? LocalOnlineSave.StNone : item.status, item.note ?? "");
            // The answer may show that the chosen save is already pending or restored; it is
            // dropped so that Missing asks for another.
            if (_chosen is { CanBeSent: false }) _chosen = null;
            Refresh();
        }
        catch (Exception error) { Log.Warning("[存档恢复] 查询状态失败（不影响提交）：" + error.Message); }
    }
}
