/*
 * Runs the overlays above the cards. Details and NextDetails lead back and forth between a piece's
 * bonuses and a preview of its next level. Confirm lists price and food; its key starts Settle,
 * which waits for the server, redraws the cards through Show and then opens the outcome. Details
 * and outcomes share one scrolling list of stats, kept in _stats, _statRows and _firstStat. Each
 * step sets its own keys with Walk, and some set cancel too, so input always belongs to what is
 * open.
 */
namespace Vantor;

/// <summary>What opens above the cards: details, the question before an upgrade, and what came of it.</summary>
public sealed partial class EquipmentDevourWindow
{
    /// <summary>
    /// Two columns of 8 hold the largest meal: level 10 takes 5 portions, which is 15 pieces if
    /// none shares the affix.
    /// </summary>
    const int MostLines = 8, ManyStars = 6;
    const float LineHeight = 42;

    protected override void CloseModal()
    {
        base.CloseModal();
        // Without stats Scrolls answers false, so up and down no longer go to a closed list.
        _stats = [];
    }

    // ---- Details ----

    void Details(ItemInstance item, Action back)
    {
        // Whoever came from the item's own view only wants to read.
        bool isFromCard = back == Show;
        var box = OpenDetails($"{ItemName(item)}　{Rank(item)}", EquipmentDevourPresentation.Scope(item), EquipmentDevourPresentation.Stats(item, item.devourLevel, 0, step: false), back);
        // Without this return the preview would ask for a level beyond the last.
        if (!isFromCard || item.devourLevel >= EquipmentDevourRules.MaxLevel) return;
        var next = box.Need("Next");
        next.Show();
        Say(next, "Text", $"下一级 +{item.devourLevel + 1}");
        // Replaces the walk that OpenDetails has set, which knows just the way back.
        Walk([(next, () => NextDetails(item, back)), (box.Need("Back"), back)]);
    }

    /// <summary>
    /// Its way back opens Details again with the first caller's back, so leaving twice ends where
    /// the reader came from.
    /// </summary>
    void NextDetails(ItemInstance item, Action back) =>
        OpenDetails($"强化 +{item.devourLevel + 1}　属性预览", "", EquipmentDevourPresentation.Stats(item, item.devourLevel + 1, item.devourLevel, step: true), () => Details(item, back));

    Entity OpenDetails(string title, string scope, List<EquipmentDevourPresentation.Stat> stats, Action back)
    {
        var box = OpenModal("Details");
        cancel = back;
        Say(box, "Title", title);
        Say(box, "Scope", scope);
        box.Need("Next").Hide();
        ShowStats(box, stats);
        Walk([(box.Need("Back"), back)]);
        return box;
    }

    // ---- Rows of stats; up and down move them ----

    List<EquipmentDevourPresentation.Stat> _stats = [];
    /// <summary>
    /// Set together with _stats in ShowStats; Scrolls does not touch it while _stats is empty.
    /// </summary>
    Entity _statRows = null!;
    /// <summary>
    /// Index in _stats of the stat shown on the top row.
    /// </summary>
    int _firstStat;

    protected override bool Scrolls(int down)
    {
        if (_stats.Count == 0) return false;
        Scroll(down);
        return true;
    }

    void ShowStats(Entity box, List<EquipmentDevourPresentation.Stat> stats)
    {
        (_statRows, _stats, _firstStat) = (box.Need("Stats"), stats, 0);
        // A step of 0 moves nothing but fills the rows and sets the arrows.
        Scroll(0);
    }

    void Scroll(int step)
    {
        var rows = _statRows.Children.ToArray().Where(part => part.Name.StartsWith("Row", StringComparison.Ordinal)).ToArray();
        // How far the list can move: 10 stats on 7 rows leave 3, so the first stat runs from 0 to
        // 3. If all fit, it is pinned to 0, which also keeps the index below within the list.
        int hidden = Math.Max(0, _stats.Count - rows.Length);
        _firstStat = Math.Clamp(_firstStat + step, 0, hidden);
        for (int i = 0; i < rows.Length; i++)
        {
            rows[i].On = i < _stats.Count;
            if (!rows[i].On) continue;
            var stat = _stats[_firstStat + i];
            Say(rows[i], "Name", stat.Name);
            Say(rows[i], "Value", stat.Value);
            Say(rows[i], "Detail", stat.Detail);
        }
        (_statRows.Need("Up").On, _statRows.Need("Down").On) = (_firstStat > 0, _firstStat < hidden);
    }

    // ---- The question ----

    /// <param name="paid">With diamonds, so that it cannot fail.</param>
    void Confirm(bool paid)
    {
        var quote = EquipmentDevourRules.Cost(main!.devourLevel + 1);
        // A copy in reading order, full portions first. The same array is shown here and sent by
        // Settle, so what the player agrees to is what goes to the server.
        ItemInstance[] materials = [.. selected.OrderByDescending(item => EquipmentDevourRules.MaterialUnits(main, item)).ThenBy(item => item.affixStar)];
        var box = OpenModal("Modal");
        int lines = Math.Min(MostLines, materials.Length);
        // Grows with the left column alone, as the right one starts beside it: 3 pieces give 726,
        // and 8 or more give 936.
        box.Need<Rect>().Height = 600 + LineHeight * lines;
        Say(box, "Title", paid ? "确认钻石必成" : $"确认普通强化 · {quote.Success}%");
        Say(box, "Line", $"{ItemName(main)}　+{main.devourLevel} → +{quote.Level}");
        var (stones, diamonds) = EquipmentDevourRules.Wallet();
        Price(0, "金币", quote.Gold, Save.gold);
        Price(1, "破限石", quote.Stones, stones);
        Price(2, "因子", quote.Factors, Save.legend);
        // The normal way costs no diamonds; a price of 0 appears as a dash, yet what is held still
        // shows.
        Price(3, "钻石", paid ? quote.Diamonds : 0, diamonds);
        Say(box, "Eaten", $"将消耗 {materials.Length} 件材料");
        Say(box, "Left", string.Join('\n', materials.Take(MostLines).Select(Line)));
        Say(box, "Right", string.Join('\n', materials.Skip(MostLines).Select(Line)));
        Say(box, "Warning", paid ? "" : "失败会消耗本次材料和费用，主装备保留等级");
        Say(box, "Confirm/Text", "确认强化");
        Walk([(box.Need("Confirm"), () => Settle(paid, materials)), (box.Need("Cancel"), Show)]);
        // The cursor starts on the cancel key, so a hasty second press does not spend anything.
        MoveTo(0, 1);

        void Price(int cell, string label, int price, long held)
        {
            var cost = box.Need("Cost" + cell);
            Say(cost, "Label", label);
            Say(cost, "Price", price > 0 ? $"{price:N0}" : "—");
            Say(cost, "Held", $"持有 {held:N0}");
        }
        // Nobody should feed his treasures by mistake.
        static string Line(ItemInstance item)
        {
            string text = $"{ItemName(item)}　{Rank(item)}";
            // Coloured from 7 stars on, or when the piece has a level of its own that would be
            // lost.
            return item.affixStar > ManyStars || item.devourLevel > 0 ? StringUtil.GetColorText(text, "#FCD866") : text;
        }
    }

    /// <summary>Asks the server and waits; no button does anything meanwhile.</summary>
    async void Settle(bool paid, ItemInstance[] materials)
    {
        if (submitting) return;
        // The level is noted before the wait, because the upgrade may change it on this same piece
        // and Result needs both.
        var (eater, before) = (main!, main!.devourLevel);
        submitting = true;
        Say(Entity, "Modal/Box/Confirm/Text", "正在强化…");
        // An empty walk and no cancel leave nothing to press until the answer is here.
        Walk();
        cancel = null;
        var outcome = await EquipmentDevourOnline.UpgradeAsync(Save, eater, materials, paid);
        submitting = false;
        // The world may have ended meanwhile; the save has changed all the same.
        if (!IsOpen || instance != this) return;
        ClearSelection();
        page = 0;
        // Must follow ClearSelection, which empties it, and precede Show, which can put it in the
        // hint.
        message = outcome.Message;
        // The cards are redrawn first, as Show closes overlays and would take the outcome away if
        // it came later.
        Show();
        if (outcome.Ok) Result(eater, outcome.Success, before);
        else ShowOutcome("强化未完成", outcome.Message!, Palette.Rust6, []);
    }

    // ---- What came of it ----

    void Result(ItemInstance eater, bool success, int before)
    {
        var color = success ? OutcomeMotion.Won : OutcomeMotion.Lost;
        var done = ShowOutcome(success ? "强化成功" : "强化失败", success ? $"+{before} → +{eater.devourLevel}" : $"主装备保留 +{before}", color,
            success ? EquipmentDevourPresentation.Stats(eater, eater.devourLevel, before, step: true) : []);
        // Takes away the key that ShowOutcome has just set; it and cancel return when the motion
        // has ended, so the result cannot be skipped.
        Walk();
        cancel = null;
        StartRoutine(Entity.Need("Result").Need<OutcomeMotion>().Play(success), onEnd: () =>
        {
            Walk([(done, Show)]);
            cancel = Show;
        });
    }

    /// <summary>Gives the key that goes on.</summary>
    Entity ShowOutcome(string title, string line, Color color, List<EquipmentDevourPresentation.Stat> stats)
    {
        var box = OpenModal("Result");
        Say(box, "Title", title);
        Say(box, "Line", line);
        box.Need("Title").Need<Text>().Tint = color;
        // Without stats the rows would leave a gap, so the box shrinks to 404.
        box.Need<Rect>().Height = stats.Count > 0 ? ResultHeight : ResultHeight - 318;
        ShowStats(box, stats);
        var done = box.Need("Done");
        Walk([(done, Show)]);
        return done;
    }
}
