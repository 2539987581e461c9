// Who knows whom. 300 lists them, 301 asks somebody by name, 302 answers or ends it.
GameHotfix.Friends = {
    list: [], strangers: [], note: "", isNaming: false,
    // The one whom another press removes.
    asked: 0,
    ties: ["", "", "想和你做朋友", "还没回答"],

    // Starts without a pending removal or an old note. The known list is shown at once, and the
    // reply to 300 draws it again.
    open() {
        this.isNaming = false;
        this.note = "";
        this.asked = 0;
        GameHotfix.ask(300);
        this.show();
    },

    // Whoever stands on the same map need not be named.
    here() { return Game.GetPlayersHereText().split("\n").filter(name => name); },

    // Rows stand in a fixed order that told relies on: friends, then strangers on this map, then
    // the row for typing a name.
    show() {
        const rows = this.list.map(friend => ({
            name: friend.name, value: friend.type === 1 ? friend.online : this.ties[friend.type], head: friend.name, note: friend.online,
            text: friend.account === this.asked ? "再按一次就删除。" : friend.type === 1 ? "一起赶过路的人。\n\n他在线的时候，\n你们可以私聊。" : friend.type === 2 ? "他想和你做朋友。" : "等他回答。",
        }));
        // Kept in a field because told must look up the same names that were drawn, even if the
        // players here have changed since.
        this.strangers = this.here().filter(name => !this.list.some(friend => friend.name === name));
        for (const name of this.strangers) rows.push({ name: `加${name}`, value: "在这里", head: name, note: this.note, text: "问他要不要做朋友。" });
        rows.push({ name: "加好友…", value: "", head: "加好友", note: this.note, text: "知道名字就行。\n他得在线。" });
        Game.ShowScreen(JSON.stringify({
            title: "好友", rows, keys: this.list.length > 0 ? ["A 选择", "Y 删除"] : ["A 选择"], input: this.isNaming ? "他叫什么？回车" : "",
        }), (what, at, text) => this.told(what, at, text));
    },

    told(what, at, text) {
        // With two friends and one stranger, row 2 is strangers[0], and row 3 is neither, which
        // means the typing row. isSure has to be read before the next line clears asked.
        const friend = this.list[at], stranger = this.strangers[at - this.list.length], isSure = friend?.account === this.asked;
        // Any other input therefore cancels a pending removal; only two presses of Y in a row on
        // the same friend carry it out.
        this.asked = 0;
        if (what === "say") {
            GameHotfix.ask(301, { name: text });
            this.isNaming = false;
        }
        else if (what === "A" && stranger) GameHotfix.ask(301, { name: stranger });
        else if (what === "A" && !friend) this.isNaming = true;
        else if (what === "A" && friend.type === 1) { GameHotfix.Chat.open(friend.name); return; }
        else if (what === "A" && friend.type === 2) this.answer(friend, 1);
        else if (what === "Y" && friend && !isSure) this.asked = friend.account;
        else if (what === "Y" && friend) this.answer(friend, 3);
        this.show();
    },

    // Action 1 accepts a request. Action 3 ends the tie, and Y sends it for unanswered requests as
    // well as for friends.
    answer(friend, action) { GameHotfix.ask(302, { account: friend.account, action }); },
};
// A failed reply keeps the old list. The window is redrawn only if it is the one open, so a late
// reply does not cover another screen.
GameHotfix.Replies[300] = (code, message, data) => {
    if (code === 0) GameHotfix.Friends.list = data?.friends ?? [];
    if (Game.GetScreenTitle() === "好友") GameHotfix.Friends.show();
};
// Both replies fetch the list again, and that reply's redraw is what brings the note into view.
// Success clears an older message.
GameHotfix.Replies[301] = GameHotfix.Replies[302] = (code, message) => {
    GameHotfix.Friends.note = code === 0 ? "" : message;
    GameHotfix.ask(300);
};
// Nothing is drawn here; the window appears renewed when the reply to 300 comes.
GameHotfix.Returns["好友"] = () => GameHotfix.ask(300);
GameHotfix.Pushes[9500] = news => {
    if (news.text) Game.Tip(news.text);
    GameHotfix.ask(300);
};
GameHotfix.Menu.push({
    name: "好友", picture: "Image/Item/wb_commemorative_card", value: () => {
        // Counts type 2, those who wait for this player's answer, in the list last fetched; before
        // the first reply to 300 it is zero.
        const asking = GameHotfix.Friends.list.filter(friend => friend.type === 2).length;
        return asking > 0 ? `${asking} 人想认识你` : "";
    },
    text: "认识的人，\n还有想认识你的人。", open() { GameHotfix.Friends.open(); },
});
