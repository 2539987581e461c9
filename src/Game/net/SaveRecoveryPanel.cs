/*
 * Runs the recovery form: scanning local saves, choosing one, switching between the two ways, and
 * moving a cursor by pad, mouse or keyboard. Open builds the tree, sets the mode and scans; from
 * then on FrameTick and the click handlers change _cursor, _chosen and _claimMode, and Refresh
 * redraws from them. The cursor is one running index, first over the saves and then over Stops.
 * Code that changes this state must call Refresh afterwards, or the rows and markers show the old
 * one.
 */
namespace VantorNet;

/// <summary>Asks for a lost account: with a save that lies on this computer, or by its name alone. Both ways share the lower half of the form.</summary>
public sealed partial class SaveRecoveryPanel : Panel
{
    static SaveRecoveryPanel? _instance;

    TextField _saveUserInput = null!, _contactInput = null!, _passwordInput = null!, _phoneInput = null!, _noteInput = null!, _claimUserInput = null!, _claimNameInput = null!;
    Button _submitBtn = null!, _refreshBtn = null!, _closeBtn = null!;
    Entity _modes = null!, _listBox = null!, _claimRoot = null!;
    Text _status = null!;

    List<LocalOnlineSave> _saves = [];
    /// <summary>
    /// One of the objects in _saves, compared by ==. ScanSaves resets it because it replaces the
    /// whole list.
    /// </summary>
    LocalOnlineSave? _chosen;
    bool _claimMode;
    /// <summary>A request is under way.</summary>
    bool _busy;
    /// <summary>Over the saves, then over <see cref="Stops"/>.</summary>
    int _cursor;
    /// <summary>The save in the uppermost row.</summary>
    int _first;

    public static SaveRecoveryPanel? GetInstance() => _instance;
    /// <summary>The form below it reads no buttons.</summary>
    public static bool IsOpen => _instance.Exists();

    /// <summary>
    /// The mode is set before the scan, so the result of the scan is the message that stays on
    /// screen.
    /// </summary>
    public static void Open()
    {
        if (IsOpen) return;
        var panel = Scenes.Enter(Blueprint());
        panel.Show();
        _instance = panel.Need<SaveRecoveryPanel>();
        _instance.SetMode(claim: false);
        _instance.ScanSaves();
    }

    void Close()
    {
        // Cleared first, so IsOpen is already false while the entity is being destroyed.
        _instance = null;
        Entity.Destroy();
    }

    protected override void Started()
    {
        _submitBtn.Clicked += SubmitAsync;
        _refreshBtn.Clicked += ScanSaves;
        _closeBtn.Clicked += Close;
        for (int i = 0; i < RowCount; i++)
        {
            // A copy for each pass: the handlers would otherwise share i and see its final value,
            // 4.
            int row = i;
            // A row on screen is not a fixed save: with _first at 2, a click on row 1 chooses
            // _saves[3]. Rows past the end of the list are turned off in Refresh.
            _listBox.Child(i)!.Need<Button>().Clicked += () => Toggle(_saves[_cursor = _first + row]);
        }
        for (int i = 0; i < 2; i++)
        {
            bool claim = i == 1;
            _modes.Need("Title" + i).Need<Text>().Catches = true;
            _modes.Need("Title" + i).Add<Button>().Clicked += () => SetMode(claim);
        }
        foreach (var field in Entity.GetAll<TextField>())
        {
            field.Finished += _ => GoOn(1);
            field.Passed += GoOn;
        }

        // Leaving one input leads on to the next. If the cursor lands on a key or a row, nothing
        // is focused and the pad takes over again in FrameTick.
        void GoOn(int by)
        {
            Move(by);
            Chosen?.Get<TextField>()?.Focus();
        }
    }

    // ---- The two ways ----

    void SetMode(bool claim)
    {
        _claimMode = claim;
        for (int i = 0; i < 2; i++)
        {
            // Reads as (i == 1) == claim: without claim, tab 0 is shown, and with it tab 1.
            bool isShown = i == 1 == claim;
            _modes.Child(i)!.On = isShown;
            _modes.Need("Title" + i).Need<Text>().Tint = isShown ? ConstantSet.selectedRed : Color.Black;
        }
        (_listBox.On, _saveUserInput.Entity.On, _refreshBtn.Entity.On, _claimRoot.On) = (!claim, !claim, !claim, claim);
        _submitBtn.Entity.Need("Text").Need<Text>().Content = claim ? "提交认领申请" : "提交这一个存档";
        // The old index would mean another place, since both Rows and Stops depend on the mode.
        // The chosen save survives the switch.
        _cursor = 0;
        Refresh();
        SetStatus(claim ? "认领模式：填旧账号名 + 新密码即可，不需要存档。" : _saves.Count > 0 ? "选中一个账号后填表提交。" : "没有找到本地存档。没有存档可以切到「认领账号」。");
    }

    void SetStatus(string text) => _status.Content = text;

    // ---- The saves of this computer ----

    void ScanSaves()
    {
        (_saves, _chosen, _cursor) = (LocalOnlineSave.Scan(out string? error), null, 0);
        Refresh();
        SetStatus(error != null ? "扫描本地存档失败：" + error
            : _saves.Count > 0 ? $"扫描到 {_saves.Count} 份本地存档，点一行选中后提交。"
            : "没有找到本地存档 —— 可以切到「没有存档·认领账号」。");
        // Not awaited: the list is usable at once, and the states appear when the answer comes.
        // The method logs its own failures.
        _ = RefreshStatusAsync();
    }

    /// <summary>At most one is chosen.</summary>
    void Toggle(LocalOnlineSave save)
    {
        // A save that could not be read is listed but can't be chosen, so _chosen has a Save for
        // SendSave to pack.
        if (save.Save == null) return;
        if (!save.CanBeSent) SetStatus($"账号 {save.AccountId} {(save.Status == LocalOnlineSave.StPending ? "已经提交过了，正在等后台审核。" : "已经恢复过了，不能再提交。")}");
        else if (_chosen == save) _chosen = null;
        else
        {
            _chosen = save;
            string refused = save is { Status: LocalOnlineSave.StRejected, Note.Length: > 0 } ? $"（上次被拒：{save.Note}）" : "";
            SetStatus($"已选中账号 {save.AccountId}（{save.Name}）{refused}，填好下面表单再提交。");
        }
        Refresh();
    }

    void Refresh()
    {
        // Scrolls just far enough to keep the cursor visible. With the cursor on 5 and _first at
        // 0, the bounds are 2 and 5, so rows 2 to 5 are shown. While the cursor is in the form the
        // list stays where it is.
        if (_cursor < Rows) _first = Math.Clamp(_first, Math.Max(0, _cursor - RowCount + 1), _cursor);
        _listBox.Need("Empty").On = _saves.Count == 0;
        for (int i = 0; i < RowCount; i++)
        {
            var row = _listBox.Child(i)!;
            row.On = _first + i < _saves.Count;
            if (row.On) Fill(row, _saves[_first + i]);
            row.Need("Cursor").On = _first + i == _cursor && !_claimMode;
        }
        // Stops without a marker of their own are passed over.
        foreach (var (i, stop) in Stops.Index()) if (stop.Find("Cursor") is { } marker) marker.On = Rows + i == _cursor;
    }

    void Fill(Entity row, LocalOnlineSave save)
    {
        var (state, color) = save.Status switch
        {
            LocalOnlineSave.StPending => ("待审核", Palette.Rust6),
            LocalOnlineSave.StApproved => ("已恢复", Palette.Acid2),
            LocalOnlineSave.StRejected => ("已拒·可重提", Palette.Rust5),
            _ => ("", Color.White),
        };
        bool isRead = save.Save != null;
        var tick = row.Need("Tick").Need<Image>();
        // No box is drawn for a save that can't be picked: one unread, pending or restored.
        tick.On = isRead && (save.CanBeSent || save == _chosen);
        tick.Sprite = Sprite.Need(save == _chosen ? "Image/UI/tick_picked" : "Image/UI/tick_open");
        Write("Name", save.Name, isRead ? Color.White : Palette.Off);
        Write("Level", isRead ? "LV" + save.Level : "");
        Write("Gold", isRead ? save.Save!.gold + "G" : "");
        Write("Account", "账号 " + save.AccountId);
        Write("Time", isRead ? $"{save.Time:MM-dd HH:mm}" : "");
        Write("State", state, color);

        // Rows are reused as the list scrolls. A null tint keeps the colour the row has, so a
        // colour that depends on the save must be passed each time.
        void Write(string name, string content, Color? tint = null)
        {
            var text = row.Need(name).Need<Text>();
            text.Content = content;
            if (tint is { } chosen) text.Tint = chosen;
        }
    }

    // ---- The cursor walks over rows, fields and keys alike ----

    int Rows => _claimMode ? 0 : _saves.Count;
    /// <summary>
    /// The order here is the order in which the cursor walks, and hidden inputs are left out. With
    /// 6 saves, indices 0 to 5 are rows, 6 is the contact, 11 the submit key and 13 the close key.
    /// </summary>
    Entity[] Stops => _claimMode
        ? [_claimUserInput.Entity, _claimNameInput.Entity, _contactInput.Entity, _passwordInput.Entity, _phoneInput.Entity, _noteInput.Entity, _submitBtn.Entity, _closeBtn.Entity]
        : [_contactInput.Entity, _saveUserInput.Entity, _passwordInput.Entity, _phoneInput.Entity, _noteInput.Entity, _submitBtn.Entity, _refreshBtn.Entity, _closeBtn.Entity];

    /// <summary>None on a row.</summary>
    Entity? Chosen => _cursor < Rows ? null : Stops[_cursor - Rows];

    /// <summary>
    /// While an input has the focus, the cursor is moved to it and the pad is not read, so typing
    /// can't close the panel or switch the mode.
    /// </summary>
    protected override void FrameTick()
    {
        if (Array.FindIndex(Stops, stop => stop.Get<TextField>() is { HasFocus: true }) is >= 0 and var typing)
        {
            // It may have been clicked.
            if (_cursor != Rows + typing) { _cursor = Rows + typing; Refresh(); }
            return;
        }
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); }
        else if (Pad.lBtn.IsClick() || Pad.rBtn.IsClick()) { Sounds.OnCursorMove(); SetMode(!_claimMode); }
        else if (Pad.arrowDownBtn.IsClick() || Pad.arrowRightBtn.IsClick()) Move(1);
        else if (Pad.arrowUpBtn.IsClick() || Pad.arrowLeftBtn.IsClick()) Move(-1);
        else if (Pad.aBtn.IsClick()) Press();
    }

    void Move(int by)
    {
        Sounds.OnCursorMove();
        // The range covers rows and stops together, so one step down from the last save reaches
        // the first input.
        _cursor = Paging.Next(_cursor, by, Rows + Stops.Length);
        Refresh();
    }

    void Press()
    {
        Sounds.OnCursorOK();
        // Without a stop the cursor is on a row, so it indexes _saves directly.
        if (Chosen is not { } stop) Toggle(_saves[_cursor]);
        else if (stop.Get<TextField>() is { } field) field.Focus();
        else stop.Need<Button>().Click();
    }
}
