// Everybody, this zone, and one alone. Lines come as they are written; the last ones are fetched when the window opens.
GameHotfix.Chat = {
    channels: [{ id: 1, name: "世界" }, { id: 2, name: "本地" }, { id: 5, name: "私聊" }],
    lines: { 1: [], 2: [], 5: [] },
    // How many came while another page was open.
    unseen: { 1: 0, 2: 0, 5: 0 },
    tab: 0, partner: "", news: 0, note: "",
    shownLines: 12, shownSigns: 80,

    // The tab is an index into channels, not a channel id: 2 is the private page, whose id is 5.
    // Without a partner, the tab and partner stay as they were.
    open(partner) {
        if (partner) [this.tab, this.partner] = [2, partner];
        // The menu's count goes to zero for all channels at once, while the other pages keep their
        // own unseen numbers.
        this.news = this.unseen[this.channels[this.tab].id] = 0;
        // The answer comes later through chatHistory, which draws again; until then the lines
        // already here are shown.
        Game.AskChatHistory(this.channels[this.tab].id);
        this.show();
    },

    show() {
        const isPrivate = this.channels[this.tab].id === 5;
        // Only the newest twelve lines are drawn. Names and content go through plain, so the only
        // colour tags are those added here.
        const text = this.lines[this.channels[this.tab].id].slice(-this.shownLines)
            .map(line => `<color=#e6c380>${this.plain(line.fromName)}${line.toName ? " → " + this.plain(line.toName) : ""}</color>　${this.plain(line.content)}`).join("\n");
        Game.ShowScreen(JSON.stringify({
            title: "聊天", tabs: this.channels.map(({ id, name }) => this.unseen[id] > 0 ? `${name} ${this.unseen[id]}` : name), tab: this.tab,
            text: [text || "还没有人说话。", this.note].filter(part => part).join("\n"),
            input: !isPrivate ? "说点什么，回车发送，Esc 结束" : this.partner ? `对${this.partner}说，回车发送` : "写给谁？先输入名字，回车",
            keys: isPrivate && this.partner ? ["A 打字", "X 换人"] : ["A 打字"],
        }), (what, at, text) => this.told(what, at, text));
    },

    // Handles one input from the window. Any input clears the last error note, and all but a
    // change of tab end in a redraw.
    told(what, at, text) {
        this.note = "";
        if (what === "tab") { this.tab = at; this.open(); return; }
        if (what === "X") this.partner = "";
        if (what === "say") {
            const channel = this.channels[this.tab].id;
            // On the private page with nobody chosen, the first text becomes the partner's name
            // and is not sent. The next text goes to that partner, until X clears the name.
            if (channel === 5 && !this.partner) this.partner = text.trim();
            else Game.SendChat(channel, text, this.partner);
        }
        this.show();
    },

    // Nobody colours the others' window.
    plain(text) { return (text ?? "").replaceAll("<", "＜").replaceAll(">", "＞"); },
    // Whoever walks on reads it at the upper edge, and all of a long one here. There it would cover what stands in an open window.
    take(line) {
        const isOpen = Game.GetScreenTitle() === "聊天";
        // A line for the page in view is not counted, since the redraw below shows it at once.
        if (!isOpen || line.channel !== this.channels[this.tab].id) this.unseen[line.channel]++;
        if (isOpen) { this.show(); return; }
        this.news++;
        const text = line.content.length > this.shownSigns ? line.content.slice(0, this.shownSigns) + "…" : line.content;
        if (!Game.GetScreenTitle()) Game.ShowTipLine(`${this.plain(line.fromName)}：${this.plain(text)}`, 0);
    },
};
// The line must be in its list before take runs, because take may redraw from that list.
GameHotfix.Events.chatLine = line => {
    GameHotfix.Chat.lines[line.channel]?.push(line);
    GameHotfix.Chat.take(line);
};
// The history replaces the list instead of adding to it, so lines that had already come one by one
// do not stand twice.
GameHotfix.Events.chatHistory = ({ channel, messages }) => {
    GameHotfix.Chat.lines[channel] = messages;
    if (Game.GetScreenTitle() === "聊天") GameHotfix.Chat.show();
};
// The reason stays under the lines until the next input or return clears it.
GameHotfix.Events.chatError = ({ reason }) => {
    GameHotfix.Chat.note = `<color=#e8705a>${reason}</color>`;
    if (Game.GetScreenTitle() === "聊天") GameHotfix.Chat.show();
};
GameHotfix.Returns["聊天"] = () => {
    GameHotfix.Chat.note = "";
    GameHotfix.Chat.open();
};
GameHotfix.Menu.push({
    name: "聊天", picture: "Image/UI/shuxing04", value: () => GameHotfix.Chat.news > 0 ? `${GameHotfix.Chat.news} 句新的` : "",
    text: "大家都在说什么。\n\n也可以只对一个人说。", open() { GameHotfix.Chat.open(); },
});
