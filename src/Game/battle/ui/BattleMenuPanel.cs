/*
 * Runs the menu in which a party member picks an action, and holds the focus shared by the battle
 * panels. Active sets the unit, puts the cursor on the attack entry and takes focus; FrameTick
 * then turns presses into cursor moves, lists, target choice, mounting or escape. Whoever opens
 * another panel first gives the focus away, and the menu regains it through Active or a message
 * callback. RefreshDefaultAtk keeps battleCommand ready so that one press can attack. Init must
 * run before the rows are used, as it fills the arrays they are drawn from.
 */
namespace Vantor;

/// <summary>The battle menu: what a member does in this round, and how everybody is. It also knows which battle panel reads the buttons.</summary>
public sealed partial class BattleMenuPanel : BattlePanel
{
    /// <summary>
    /// The first six are positions among the children of Top, so their order must match the layout.
    /// MostRows is the length of both row arrays and the limit wherever rows are filled.
    /// </summary>
    const int Attack = 0, Updown = 1, Skill = 2, Ammo = 3, Assist = 4, Escape = 5, Entries = 6, MostRows = 8;
    /// <summary>
    /// Time between two toggles, so a full blink takes one second.
    /// </summary>
    const float BlinkSeconds = 0.5f;

    public static BattleMenuPanel instance = null!;
    public static BattleMenuPanel? GetInstance() => instance;

    /// <summary>
    /// The entity of the panel that reads the buttons, or null for none. BattlePanel.HasFocus
    /// compares against it, and TakeFocus and LeaveFocus write it.
    /// </summary>
    public Entity? activeUI;
    /// <summary>-1 while nobody chooses.</summary>
    public int cursorIndex = -1;
    /// <summary>
    /// The modulus for moving the cursor, so it must stay above zero.
    /// </summary>
    public int curPageMaxCount = Entries;
    /// <summary>Who chooses, and what the first entry would do.</summary>
    public Battler? battler;
    /// <summary>
    /// Recomputed only while the cursor is on the attack entry, and null when the unit has no
    /// attack at all. ChooseAttack handles both null and a command that cannot be used.
    /// </summary>
    public BattleCommand? battleCommand;
    /// <summary>The blinking marker in that unit's row.</summary>
    public Entity? currentFlag;
    /// <summary>Of each row. The member stays when its unit has fallen.</summary>
    public readonly ActorStat?[] actorStatArr = new ActorStat?[MostRows];
    public readonly Battler?[] battlerArr = new Battler?[MostRows];
    public float timer;

    Entity Top => Entity.Need("Top");
    Entity Bottom => Entity.Need("Bottom");

    protected override void Created() => instance = this;

    public bool IsUIEnable(Entity? uiobj) => activeUI == uiobj;

    /// <summary>
    /// Clears both arrays first, so no member of an earlier battle keeps a row when the party is
    /// smaller. Rows are made before RefreshBottom fills them.
    /// </summary>
    public void Init()
    {
        Array.Clear(battlerArr);
        Array.Clear(actorStatArr);
        foreach (var (row, unit) in OwnUnits.Take(MostRows).Index()) (battlerArr[row], actorStatArr[row]) = (unit, unit.actorStat);
        EnsureBottomRows();
        RefreshTop();
        RefreshBottom();
    }

    /// <summary>
    /// Evaluated anew at each use, so it follows units that join or leave and local control that
    /// changes.
    /// </summary>
    static IEnumerable<Battler> OwnUnits => Battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Player && TeamBattleClient.IsMyUnit(unit));

    /// <summary>Opens the menu for a unit.</summary>
    public void Active(Battler? battler) => Active(battler, false);
    /// <param name="serverDriven">The server has called for this unit, in a battle that is only watched.</param>
    public void Active(Battler? battler, bool serverDriven)
    {
        if (BattleManager.ViewerMode && !serverDriven)
        {
            Log.Info("[MB-MENU] 观众模式：本机不开菜单（等服务端 TurnStart 点名）单位=" + battler?.battlerName);
            return;
        }
        // Null is stored too, but the cursor, focus and marker are left as they were.
        if ((this.battler = battler) == null) return;
        RefreshCurrentBattler();
        // Cursor and focus are set before the refreshes: RefreshTop shows the cursor only with
        // focus, and RefreshDefaultAtk offers a command only on the attack entry.
        cursorIndex = Attack;
        TakeFocus();
        RefreshTop();
        RefreshDefaultAtk();
        RefershMenu();
    }
    /// <summary>For the same unit again.</summary>
    public void ReActive() => Active(battler);

    /// <summary>
    /// Rows past the eighth are dropped silently; index must not be negative. An existing entry is
    /// overwritten, for instance one left by a fallen member.
    /// </summary>
    public void OnAddBattlerPlayer(Battler battler, int index)
    {
        if (index >= MostRows) return;
        (battlerArr[index], actorStatArr[index]) = (battler, battler.actorStat);
        EnsureBottomRows();
        RefreshBottom();
    }

    // ---- Entries ----
    void RefreshTop()
    {
        foreach (var (index, entry) in Top.Children.ToArray().Index())
        {
            // The chosen entry shows the cursor while the menu has focus and turns red while
            // another panel has it. With cursorIndex at -1 none is chosen and all are black.
            bool isChosen = index == cursorIndex;
            entry.Need("Cursor").On = isChosen && HasFocus;
            entry.Need("Text").Need<Text>().Tint = isChosen && !HasFocus ? ConstantSet.selectedRed : Color.Black;
        }
    }

    /// <summary>Shells in a tank, tools on foot.</summary>
    public void RefershMenu() => Top.Child(Ammo)!.Need("Text").Need<Text>().Content = battler?.tankStat != null ? "炮弹" : "工具";

    /// <summary>
    /// cursorIndex is kept, so the entry stays marked in red and the player can see what the open
    /// panel belongs to.
    /// </summary>
    void GiveAway()
    {
        LeaveFocus();
        RefreshTop();
    }

    protected override void FrameTick()
    {
        // Before the focus check, so the marker goes on blinking while another panel reads the
        // buttons.
        if ((timer += GameTime.Delta) >= BlinkSeconds)
        {
            timer = 0;
            if (currentFlag != null) currentFlag.On = !currentFlag.On;
        }
        if (!HasFocus) return;
        // One chain, so at most one button acts in a frame, and cancel wins over confirm and the
        // arrows.
        if (Pad.bBtn.IsBattleClick()) { Sounds.OnCursorCancel(); OnPressB(); }
        else if (Pad.aBtn.IsBattleClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1);
        else if (Pad.arrowRightBtn.IsClick()) Move(1);
        else if (Pad.arrowUpBtn.IsClick() && cursorIndex == Attack)
        {
            Sounds.OnCursorMove();
            GiveAway();
            if (battleCommand != null) BattleCommandPanel.instance.Open(BattleCommandPanelType.Atk, battler!, null);
            else SayUnarmed();
        }
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        // Adding the count keeps the sum from going negative: from 0 one step left is (0 - 1 + 6)
        // % 6 = 5, and from 5 one step right is 12 % 6 = 0.
        cursorIndex = (cursorIndex + step + curPageMaxCount) % curPageMaxCount;
        RefreshTop();
        RefreshDefaultAtk();
    }

    /// <summary>
    /// Callers give the focus away first; the player's press closes the box and brings it back.
    /// RefreshTop must come after TakeFocus to show the cursor again.
    /// </summary>
    void SayUnarmed() => BattleMsgPanel.instance.Open("没有装备武器", true, () =>
    {
        BattleMsgPanel.instance.Close();
        TakeFocus();
        RefreshTop();
    }, true);

    /// <summary>Takes the last command back.</summary>
    void OnPressB() { if (Battle.CancelLastPlayerCommond() != null) Active(Battle.NextCommandBattler()); }

    void OnPressEnter()
    {
        switch (cursorIndex)
        {
            case Attack: ChooseAttack(); break;
            case Updown: ChangeUpdown(); break;
            case Skill: OpenList(BattleCommandPanelType.Skill); break;
            case Ammo: OpenList(battler!.tankStat != null ? BattleCommandPanelType.Ammo : BattleCommandPanelType.Item); break;
            case Assist: OpenList(BattleCommandPanelType.Other); break;
            case Escape:
                // The escape waits a step before it acts, so focus goes at once and no further
                // press can reach the menu meanwhile.
                GiveAway();
                StartRoutine(TryEscape());
                break;
        }
    }

    /// <summary>
    /// Giving away comes first, since it clears the focus and would undo any focus the opened panel
    /// takes.
    /// </summary>
    void OpenList(BattleCommandPanelType type)
    {
        GiveAway();
        BattleCommandPanel.instance.Open(type, battler!, null);
    }

    /// <summary>
    /// Three outcomes: no command shows the unarmed message, an unusable one is replaced by the
    /// first usable of the page, and if there is none the assist list opens. Otherwise the target
    /// panel opens with the units in the command's range.
    /// </summary>
    void ChooseAttack()
    {
        if (battleCommand == null) { GiveAway(); SayUnarmed(); return; }
        if (!battleCommand.CheckCanUse(false) && BattleCommand.PickFirstUsableCommand(battler!.GetBattleCommandPageAtk(0, 99).page) is { } usable)
        {
            Log.Info($"[TeamBattle] 默认攻击不可用 → 自动顺延到可用指令 {usable.originType} b={battler.battlerName}");
            battleCommand = usable;
        }
        else if (!battleCommand.CheckCanUse(false))
        {
            Log.Warning($"[TeamBattle] 没有可用武器（弹药耗尽/装备破坏）→ 自动落到「辅助」（防御/掩护） b={battler!.battlerName}");
            BattleMsgPanel.instance.OpenAuto("没有可用武器：弹药耗尽，已切到「辅助」（防御/掩护）", false, null, 1.5f, false);
            // Moved before OpenList, whose refresh then marks the assist entry and not the attack.
            cursorIndex = Assist;
            OpenList(BattleCommandPanelType.Other);
            return;
        }
        BattleCommandPanel.instance.RefreshDefaultAtk(null);
        GiveAway();
        BattleTargetPanel.instance.Open(Battle.GetCommandTargetChoices(battleCommand.user, battleCommand.originRange), battleCommand);
    }

    void ChangeUpdown()
    {
        var unit = battler!;
        // An online match switches at once and keeps the focus, whereas the normal way below waits
        // for a callback. With controls disabled, or on foot without a tank to mount, only a
        // notice appears.
        if (VantorArenaPreview.InOnlineMatch)
        {
            if (!VantorArenaPreview.ControlsEnabled) BattleMsgPanel.instance.OpenAuto("竞技场按登记阵容出战", true, null, 1.5f, false);
            else if (unit.tankStat == null && !unit.CanMountArenaTank) BattleMsgPanel.instance.OpenAuto("没有可乘坐的登记战车", true, null, 1.5f, false);
            else
            {
                unit.SetArenaMounted(unit.tankStat == null);
                Sounds.OnUpdownTank();
                // The default attack and the label of the ammo entry depend on tankStat, so the
                // menu is set up again after the change.
                ReActive();
                RefreshBottom();
            }
            return;
        }
        // A failed report is only logged; the change still happens on this machine.
        try { MirrorBattleProduct.SubmitTankChange(unit); }
        catch (Exception error) { Log.Warning("[Battle] 乘降上报战斗服失败（本机照旧）：" + error.Message); }
        // No input is read until the change has called back, where Active takes the focus again.
        GiveAway();
        unit.OnChangeUpdown(() =>
        {
            Active(unit);
            RefreshBottom();
            unit.RefreshTankMaoyanAnim();
        });
    }

    IEnumerable<Wait> TryEscape()
    {
        yield return Wait.PhysicsStep;
        // When Forfeit returns true the routine ends here, with no escape command queued and no
        // step to the next member.
        if (VantorArenaPreview.Forfeit(Battle)) yield break;
        var command = BattleCommand.NewForEscape(battler!);
        Battle.OnNewBattleCommand(battler!, command);
        OnCommandGetTarget(command, null);
    }

    // ---- The attack that one press gives ----
    public BattleCommand? GetDefatulBattleCommond() => battler!.GetBattleCommandPageAtk(0, 1).page.FirstOrDefault();

    /// <summary>
    /// Prefers the last attack if it suits the unit's present state, then the first of the attack
    /// page, then the first usable one. If none can be used, the unusable command stays and
    /// ChooseAttack deals with it.
    /// </summary>
    void RefreshDefaultAtk()
    {
        if (cursorIndex != Attack) { BattleCommandPanel.instance.RefreshDefaultAtk(null); return; }
        var command = battler!.GetLastAtkBattleCommand();
        // After mounting, a last HumanWeapon attack no longer suits and is passed over; on foot
        // the same holds for TankWeapon. No last command gives false as well.
        bool suits = command?.originType is { } kind && (battler.tankStat != null
            ? kind is BattleCommanType.TankWeapon or BattleCommanType.TankFeature or BattleCommanType.TankComputer
            : kind is BattleCommanType.HumanWeapon or BattleCommanType.HumanSkill or BattleCommanType.HumanItem);
        if (!suits) command = GetDefatulBattleCommond();
        // A null command skips this test, because null == false is not true.
        if (command?.CheckCanUse(false) == false && BattleCommand.PickFirstUsableCommand(battler.GetBattleCommandPageAtk(0, 99).page) is { } usable)
        {
            Log.Info($"[TeamBattle] 默认攻击格不可用{BattleCommand.UnusableTagOf(command)} → 顺延到 {usable.originType}");
            command = usable;
        }
        battleCommand = command;
        BattleCommandPanel.instance.RefreshDefaultAtk(command);
    }
}
