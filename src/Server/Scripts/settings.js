// Keys, sound, window and the rules of the game. A, left and right change a row.
GameHotfix.Settings = {
    tab: 0,
    buttons: [
        { id: "A", name: "确认", text: "说话、使用、选择，\n还有开炮。" }, { id: "B", name: "返回", text: "退一步。" },
        { id: "X", name: "菜单", text: "背包、装备、能力。" }, { id: "Y", name: "终端", text: "邮箱、队伍、集市。\n设置也在里面。" },
        { id: "L", name: "上一页", text: "在地图上：\n上车、下车。" }, { id: "R", name: "下一页", text: "在地图上：\n车上的传真。" },
    ],
    firstPadKey: 330,

    // Of each tab: its name, and rows with a value and what changes it by a step.
    tabs() {
        // The game gives the three levels as one text. They are read anew each time tabs is
        // called, so a redraw after a change shows the new values.
        const [volume, speed, difficulty] = Game.GetGameSettingText().split("\u0001").map(Number);
        const onOff = isOn => isOn ? "开" : "关";
        return [
            ["按键", [
                ...this.buttons.map(button => ({
                    name: button.name, value: Game.GetKeyName(Game.GetKey(button.id)), text: `${button.text}\n\n手柄的按钮也能换。`,
                    // The key arrives later through bind, which redraws the screen itself. The
                    // step is ignored here, as it is by the on and off rows.
                    change: () => Game.AskKey(button.name, key => this.bind(button.id, key)),
                })),
                { name: "恢复默认", value: "", text: "所有的键和按钮，\n回到一开始的样子。", change: () => Game.ResetAll() },
            ]],
            ["声音", [this.levels("音量", ["静音", "中等", "最大"], volume, "音乐和声响一起变。", level => Game.SetGameVolume(level))]],
            ["画面", [
                { name: "全屏", value: onOff(Game.GetFullscreen()), text: "随时按 F2 也行。", change: () => Game.SetFullscreen(!Game.GetFullscreen()) },
                {
                    name: "自适应窗口", value: onOff(Game.IsAdaptiveWindow()), text: "窗口的大小跟着屏幕走。\n\n关了就留着你拉的大小。",
                    change: () => Game.SetAdaptiveWindow(!Game.IsAdaptiveWindow()),
                },
            ]],
            ["模式", [
                this.levels("速度", ["普通", "快速", "高速"].slice(0, Game.GetFastestSpeed() + 1), speed, "走路和打仗都快。", level => Game.SetGameSpeed(level)),
                this.levels("难度", ["简单", "普通", "困难", "地狱"], difficulty, "越难，\n掉的东西越多。", level => Game.SetGameDifficulty(level)),
            ]],
        ];
    },
    // Steps wrap around at both ends: one back from level 0 of three is (0 - 1 + 3) % 3 = 2.
    // Adding the length keeps the remainder from going negative. A level without a name is shown
    // as the first one. The caller shortens the speed names to what the game allows, so the
    // wrapping stays within those.
    levels(name, names, level, text, set) {
        return { name, value: names[level] ?? names[0], text, change: step => set((level + step + names.length) % names.length) };
    },

    // Whoever had the key gets the old one, so that no button is left without any.
    bind(button, key) {
        if (key > 0) {
            // Keys and pad buttons arrive in one row of numbers. From 330 on they are pad buttons
            // counted from zero, so 335 is pad button 5, and the swap then stays among the pad's
            // buttons.
            const isPad = key >= this.firstPadKey, chosen = isPad ? key - this.firstPadKey : key;
            const get = isPad ? Game.GetPad : Game.GetKey, set = isPad ? Game.SetPad : Game.SetKey;
            // The four directions have no row of their own, yet they can hold the wanted key and
            // must take part in the swap.
            const other = ["Up", "Down", "Left", "Right", ...this.buttons.map(each => each.id)].find(id => id !== button && get(id) === chosen);
            // This has to come before the button gets its new key. If A has 10 and X has 11,
            // binding A to 11 gives X the 10; the other way round, X would read A's new 11 and
            // both would share it.
            if (other) set(other, get(button));
            set(button, chosen);
        }
        this.show();
    },

    // The rows are kept for the callback, so the row number meets the same change function that
    // was drawn. Only "less" steps back; any other key on a row steps forward.
    show() {
        const tabs = this.tabs(), rows = tabs[this.tab][1];
        Game.ShowScreen(JSON.stringify({
            title: "设置", tabs: tabs.map(([name]) => name), tab: this.tab, changes: this.tab > 0, keys: [this.tab === 0 ? "A 换一个键" : "A 换一个"],
            rows: rows.map(row => ({ name: row.name, value: row.value, head: row.name, note: row.value && `现在是 ${row.value}`, text: row.text })),
        }), (what, at) => {
            if (what === "tab") this.tab = at;
            else rows[at].change(what === "less" ? -1 : 1);
            this.show();
        });
    },
};
GameHotfix.Menu.push({ name: "设置", picture: "Image/Item/repair00", alone: true, text: "按键、声音、画面，\n还有游戏的快慢和难易。", open() { GameHotfix.Settings.show(); } });

// For whoever stands where no way leads out.
GameHotfix.Menu.push({
    name: "脱困", picture: "Image/Item/chanzi", alone: true, text: "卡住了，哪儿也去不了？\n\n回到这张地图的入口。", open() {
        Game.CloseScreen();
        Game.Choose("回到入口\n算了", chosen => {
            // The teleport is tried for the first choice alone, and the tip appears when it
            // reports failure. Calling it off does nothing.
            if (chosen === 0 && !Game.TeleportToMapSafePos()) Game.Tip("这里暂时无法脱困");
        });
    },
});
