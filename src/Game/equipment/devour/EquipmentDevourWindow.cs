namespace Vantor;

/// <summary>The window in which a piece of equipment devours others: first one chooses the piece, then what it eats.</summary>
public sealed partial class EquipmentDevourWindow : CardPanel
{
    public static EquipmentDevourWindow instance = null!;

    public static bool Available => EquipmentDevourOnline.Active;
    public static bool IsOpen => instance.Exists() && instance.Entity.Shown;

    /// <summary>The piece that devours; none while it is being chosen.</summary>
    ItemInstance? main;
    readonly HashSet<ItemInstance> selected = [];
    /// <summary>0 all, 1 for people, 2 for tanks.</summary>
    int category;
    string searchText = "";
    /// <summary>Lists only what has devoured before.</summary>
    bool enhancedOnly;
    int page;
    /// <summary>Stands in place of the progress until the selection changes.</summary>
    string? message;
    /// <summary>The server has not answered yet.</summary>
    bool submitting;

    Action? _onClose;
    Entity? _focusBefore;

    Entity Screen => Entity.Need("Panel");
    TextField SearchField => Screen.Need("Search/Name").Need<TextField>();

    /// <summary>Does nothing while it is not available.</summary>
    public static void Open(Action? onClose)
    {
        if (!Available || IsOpen) return;
        instance.Begin(onClose);
        EquipmentDevourOnline.Renew();
    }

    /// <summary>Shows what one piece has grown, and nothing else.</summary>
    public static void Inspect(ItemInstance item)
    {
        if (!Available || IsOpen) return;
        instance.Begin(null);
        instance.Screen.Hide();
        instance.Details(item, instance.Close);
    }

    void Begin(Action? onClose)
    {
        (_onClose, _focusBefore) = (onClose, MenuPanel.instance.activeUI);
        (category, searchText, enhancedOnly, SearchField.Content) = (0, "", false, "");
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        ChooseMain();
    }

    /// <summary>The server has told again what is true. After a lost answer the keys for the next upgrade wait for that.</summary>
    public static void OnStatus()
    {
        if (!IsOpen || instance.submitting) return;
        instance.message = null;
        if (!instance.Asks) instance.Show();
    }

    public void Close()
    {
        Entity.Hide();
        MenuPanel.instance.activeUI = _focusBefore;
        _onClose?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        SearchField.Changed += text =>
        {
            (searchText, page) = (text, 0);
            ShowTargets();
        };
        // The buttons of these directions walk over the cards first.
        foreach (var (arrow, step) in new[] { ("Page/Left", -1), ("Page/Right", 1) })
        {
            Screen.Need(arrow).Need<ClickPresses>().On = false;
            Screen.Need(arrow).Add<Button>().Clicked += () => TurnPage(step);
        }
    }

    /// <summary>While the player types, the letters are no buttons.</summary>
    protected override void FrameTick() { if (!SearchField.HasFocus) base.FrameTick(); }

    protected override void ReadMoreButtons()
    {
        if (Pad.xBtn.IsClick() && ItemAtCursor is { } item) { Sounds.OnCursorOK(); Details(item, Show); }
        else if (Pad.yBtn.IsClick() && main == null) SearchField.Focus();
        else if (Pad.yBtn.IsClick() && selected.Count > 0) { Sounds.OnCursorCancel(); ClearSelection(); Show(); }
        else if (main == null && (Pad.lBtn.IsClick() ? -1 : Pad.rBtn.IsClick() ? 1 : 0) is not 0 and var step)
        {
            Sounds.OnCursorMove();
            (category, page) = (Paging.Next(category, step, Categories.Length), 0);
            Show();
        }
    }
}
