namespace VantorNet;

/// <summary>While the server decides about something in the save, no ordinary upload may overtake that.</summary>
public static partial class CloudSaveManager
{
    const int HashLetters = 64;

    /// <summary>The operation under way; 0 for none.</summary>
    static long _operationLease;
    static long _operationSequence;

    /// <summary>Gives the number with which to end it, or 0 while something else is under way.</summary>
    public static long TryBeginOperationCheckpoint() => VerifiedIncomeClient.HasUnconfirmedReceipt ? 0 : TryBeginIncomeReceiptCheckpoint();

    /// <summary>The same for whoever settles that receipt.</summary>
    public static long TryBeginIncomeReceiptCheckpoint()
    {
        if (_pushing || EquipmentGrantClient.HasPendingFinancialGrant) return 0;
        (_pushing, _pushingGeneration) = (true, _sessionGeneration);
        return _operationLease = ++_operationSequence;
    }

    public static void EndOperationCheckpoint(long lease)
    {
        if (lease == 0 || lease != _operationLease) return;
        (_operationLease, _pushing) = (0, false);
        (_committedMailHash, _preparedMail, _verifiedMailStamp) = (null, null, 0);
    }

    /// <summary>Stores the save at once, whatever it holds. False when the server has not confirmed it, or something else is under way.</summary>
    public static Task<bool> PushVerifiedIncomeCheckpointAsync() =>
        _pushing || HoldsBack || !_mayPush || Line is not { } line || SaveManager.GetSavePlayer() is not { } save || !IsLive(save) ? Task.FromResult(false) : Push(line, save);

    /// <summary>Stores the save within an operation, and gives the server's hash of it; none when it was not stored.</summary>
    public static async Task<string?> SaveEquipmentDevourCheckpointAsync(SavePlayer save, NetManager manager)
    {
        if (VerifiedIncomeClient.HasUnconfirmedReceipt || _operationLease == 0 || !manager.Connected || !_mayPush || !IsLive(save)) return null;
        var isSame = NetSession.Same();
        var upload = Prepare(save);
        var reply = await manager.RequestAsync(StoreOp, upload.Request, RequestMs);
        if (!isSame() || reply.code != 0) return null;
        string hash = Adopt(reply, upload);
        return hash.Length == HashLetters ? hash : null;
    }

    static bool IsLive(SavePlayer save) => save == SaveManager.GetSavePlayer() && SaveManager.SaveBelongsToCurrentAccount();
}
