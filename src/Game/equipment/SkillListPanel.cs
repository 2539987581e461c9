/*
 * Shows the skills of one member in pages of six and passes the chosen one on to be used or
 * amplified. Open sets the member and draws; RefreshList fetches the page, keeps page and cursor
 * within it, and RefreshCursor updates colours and description. list, curPageMaxCount and
 * cursorIndex belong together, as the buttons pick straight from list. While a message, a question
 * or a sub-panel is up this panel is without focus, and it reads the buttons again after GoOn or
 * ReOpen.
 */
namespace Vantor;

/// <summary>Whether a skill can be used on the map now.</summary>
public enum SkillRenderType { Normal, NotNow, TimesOut }

/// <summary>The special skills (特技) of a member: uses them on the map, and amplifies (增幅) them.</summary>
public sealed partial class SkillListPanel : PagedListPanel
{
    const int Rows = 6;
    const float DimAlpha = 0.25f;

    public static SkillListPanel instance = null!;

    public BtnAnim L = null!, R = null!;
    public ActorStat? actorStat;
    public int curActorIndex, teamCount;
    public List<(SkillInstance skill, SkillRenderType type)> list = [];

    public SkillAsidePanel? skillAsidePanel;
    public EnemyListPanel? enemyListPanel;
    public RepairListPanel? repairListPanel;

    /// <summary>
    /// The text box and both sub-lists are found among the children of this panel; a missing one
    /// leaves its field null.
    /// </summary>
    protected override void Created()
    {
        skillAsidePanel = Entity.Find("SkillAsidePanel")?.Get<SkillAsidePanel>();
        enemyListPanel = Entity.Find("EnemyListPanel")?.Get<EnemyListPanel>();
        repairListPanel = Entity.Find("RepairListPanel")?.Get<RepairListPanel>();
        base.Created();
    }

    public void Open(ActorStat actorStat)
    {
        var party = Save.actors;
        teamCount = party.Count;
        // A member who is not in the party is shown all the same, but curActorIndex keeps its
        // value, and L and R count from there.
        if (party.IndexOf(actorStat) is >= 0 and var index) curActorIndex = index;
        this.actorStat = actorStat;
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshAll();
    }

    /// <summary>For the member shown last.</summary>
    public void ReOpen() => Open(actorStat!);
    public void Close() => Entity.Hide();

    // ---- What it shows ----

    static SkillConfig? ConfigOf(SkillInstance skill) => DataUtil.TryGetSkillConfig(skill.id, out var config) ? config : null;
    static string NameOf(SkillInstance skill) => ConfigOf(skill)?.GetSkillName(skill.skillLevel) ?? StringUtil.GetNameById(skill.id);
    /// <summary>Below 0 the skill can be used without end.</summary>
    static int MostUses(SkillInstance skill) => ConfigOf(skill)?.useTimesMax[skill.skillLevel - 1] ?? -1;

    public (List<(SkillInstance skill, SkillRenderType type)> page, int pageMax) GetActorSkillList(int pageNum, int pageCount)
    {
        var (page, pages) = actorStat!.skills.Page(pageNum, pageCount);
        // The type is worked out here for the whole page, so drawing and UseSkill judge a skill
        // alike.
        return ([.. page.Select(skill => (skill, GetSkillRenderType(skill)))], pages);
    }

    public SkillRenderType GetSkillRenderType(SkillInstance skill)
    {
        // On the map only, or everywhere.
        if (ConfigOf(skill)?.GetSkillUseLimit() is not (1 or 3)) return SkillRenderType.NotNow;
        // With a maximum of 3 and 0 left the skill is TimesOut; with -1 and 0 left it stays
        // Normal.
        return MostUses(skill) >= 0 && skill.useTimesLeft <= 0 ? SkillRenderType.TimesOut : SkillRenderType.Normal;
    }

    public void RefreshAll()
    {
        RefreshTop();
        RefreshList();
    }

    void RefreshTop()
    {
        var top = Entity.Need("Main/Top");
        var config = DataUtil.TryGetActorConfig(actorStat!.id, out var known) ? known : null;
        top.Need("Actor").Need<Image>().Sprite = config?.eyeSprite;
        top.Need("Name").Need<Text>().Content = actorStat.GetActorName();
        top.Need("Prop").Need<Text>().Content = config?.GetPropName() ?? "";
    }

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshAll();
    /// <summary>
    /// Rows are the first children of the list, in order. Anything else under "Main/List", such as
    /// the page bar, has to be added after them.
    /// </summary>
    protected override Entity RowAt(int index) => Entity.Need("Main/List").Child(index)!;

    void RefreshList()
    {
        (list, pageMax) = GetActorSkillList(pageIndex, Rows);
        // Another member may have fewer pages.
        if (pageIndex >= pageMax) (list, pageMax) = GetActorSkillList(pageIndex = pageMax - 1, Rows);
        ShowRows(list, ShowSkill);
        KeepCursor();
        Entity.Need("Main/List/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    static void ShowSkill(Entity row, (SkillInstance skill, SkillRenderType type) entry)
    {
        // Children by position, as the Blueprint adds them: marker 0, icon 1, name 2, uses 3.
        var (skill, most) = (entry.skill, MostUses(entry.skill));
        row.Child(1)!.Need<Image>().Sprite = SpriteUtil.GetSkillIcon(ConfigOf(skill)?.type ?? skill.type);
        row.Child(2)!.Need<Text>().Content = NameOf(skill);
        var uses = row.Child(3)!.Need<Text>();
        (uses.Content, uses.Tint) = (most <= 0 ? "" : $"{skill.useTimesLeft}/{most}", Shade(entry.type));
    }

    static Color Shade(SkillRenderType type) => Color.White.With(type == SkillRenderType.Normal ? 1 : DimAlpha);

    public override void RefreshCursor()
    {
        for (int i = 0; i < curPageMaxCount; i++)
        {
            // With the focus the row shows its marker; without it the marker goes and the name
            // turns red, so the chosen skill can still be told while a message is up. The other
            // names return to their shade.
            RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;
            RowAt(i).Child(2)!.Need<Text>().Tint = i == cursorIndex && !HasFocus ? ConstantSet.selectedRed : Shade(list[i].type);
        }
        RefreshBottom();
    }

    void RefreshBottom()
    {
        // On an empty page this yields a default pair whose skill is null, and the description is
        // cleared.
        var skill = list.ElementAtOrDefault(cursorIndex).skill;
        Entity.Need("Main/Bottom").Need<Text>().Content = skill == null ? "" : ConfigOf(skill)?.Get<I_Description>()?.GetDescription(skill.skillLevel) ?? "";
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // A and Y need at least one row, because both index list with the cursor.
        if (curPageMaxCount > 0 && Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            // The focus goes before the skill runs, since what follows may hand it back or give it
            // to another panel.
            TakeFocus(false);
            UseSkill(list[cursorIndex]);
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); SkillPanel.instance.ReOpen(); }
        else if (Pad.lBtn.IsClick()) TurnMember(L, -1);
        else if (Pad.rBtn.IsClick()) TurnMember(R, 1);
        else if (curPageMaxCount > 0 && Pad.yBtn.IsClick())
        {
            Sounds.OnCursorOK();
            TakeFocus(false);
            // The type is not looked at: a skill that is used up or not for the map can still be
            // amplified.
            Amplify(list[cursorIndex].skill);
        }
        else ReadArrows();
    }

    void TurnMember(BtnAnim cap, int step)
    {
        cap.Active();
        Sounds.OnCursorOK();
        curActorIndex = Paging.Next(curActorIndex, step, teamCount);
        // Index and member change together. The page number is kept, and RefreshList lowers it if
        // this member has fewer pages.
        actorStat = Save.actors[curActorIndex];
        RefreshAll();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<SkillListPanel>();
        var main = Ui.BesideMenu(panel);
        var skills = panel.Need<SkillListPanel>();
        var top = Ui.Box(main, "Top", "T", 0, -28, 964, 96);
        (skills.L, skills.R) = (Ui.Cap(top, "L", "L", 0, 0), Ui.Cap(top, "R", "R", 0, 0));
        Ui.EyeStrip(top, "Actor", "L", 76, 0);
        Ui.Write(Ui.Box(top, "Name", "L", 290, 0, 300, 90), size: TextSize.Head);
        Ui.Write(Ui.Box(top, "Prop", "R", -90, 0, 240, 90), size: TextSize.Row, align: Align.Right, color: Palette.Sand6);

        var rows = Ui.Box(main, "List", "T", 0, -138, 964, 554);
        // Six rows of 78 at steps of 82 end at 82 * 5 + 78 = 488, just above the page bar at 502.
        // More rows need a new layout as well as a new count.
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(rows, i.ToString(), "TL", 0, -82 * i, 964, 78);
            Ui.Marker(row);
            Ui.Picture(row, "Icon", "L", 22, 0, 100, 50);
            Ui.ItemName(row, "Name", "L", 140, 0, 600, 78);
            Ui.Write(Ui.Box(row, "Uses", "R", -24, 0, 160, 78), size: TextSize.Row, align: Align.Right);
        }
        (skills.pageleft, skills.pageright) = Ui.Page(rows, "T", 0, -502, "P");
        Ui.Hints(main, "TR", -36, -646, "Y 增幅");

        var about = Ui.Inlay(Ui.Box(main, "Bottom", "T", 2, -720, 920, 144), "well", "S", -24, -14, -20, -8);
        Ui.Write(about, size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f).ShrinkTo = 0.75f;
        return panel;
    }
}
