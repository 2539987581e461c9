// Money from sales, and whatever else comes by mail. 320 lists it, 322 tells what one brings, 323 the same for all of them.
GameHotfix.Mail = {
    pageSize: 50,
    list: [], unclaimed: 0, note: "",
    // Who waits for the answers to 322, in their order.
    waiting: [],

    open() {
        this.note = "";
        this.fetch();
        this.show();
    },
    fetch() { GameHotfix.ask(320, { page: 1, size: this.pageSize }); },

    show() {
        const open = this.list.filter(mail => !mail.claimed), done = this.list.filter(mail => mail.claimed);
        this.shown = [...open, ...done];
        Game.ShowScreen(JSON.stringify({
            title: "邮箱",
            rows: this.shown.map(mail => ({
                name: mail.title, value: mail.claimed ? "领过了" : "", head: mail.title, note: mail.createdAt,
                text: [mail.rewardText.replaceAll("，", "\n").replace("要付", mail.claimed ? "付了" : "要付"), this.note].filter(part => part).join("\n\n"),
            })),
            text: this.shown.length === 0 ? this.note || "还没有邮件。\n\n卖东西的钱会寄到这里。" : "",
            keys: this.shown.length === 0 ? [] : ["A 领取", "Y 全部领取"],
        }), (what, at) => this.told(what, at));
    },
    refresh() { if (Game.GetScreenTitle() === "邮箱") this.show(); },

    told(what, at) {
        this.note = "";
        const mail = this.shown[at];
        if (what === "A" && mail && !mail.claimed) this.claim(mail.id, () => { });
        if (what === "Y") GameHotfix.ask(323, { page: 1, size: this.pageSize });
    },

    claim(id, done) {
        this.waiting.push(done);
        GameHotfix.ask(322, { id });
    },

    // Into the save. What cannot be paid stays for later.
    take(mails) {
        this.note = Game.TakeMails(`[${mails.map(mail => mail.rewardJson).join()}]`);
        this.mark();
        return this.note === "";
    },

    // The server calls a mail done when the save has arrived there; the player has it already.
    mark() {
        for (const mail of this.list) mail.claimed ||= Game.GetEventFlag(JSON.parse(mail.rewardJson).mark) > 0;
        this.unclaimed = this.list.filter(mail => !mail.claimed).length;
    },
};
GameHotfix.Replies[320] = (code, message, data) => {
    if (code !== 0) GameHotfix.Mail.note = message;
    else {
        GameHotfix.Mail.list = data.list;
        GameHotfix.Mail.mark();
    }
    GameHotfix.Mail.refresh();
};
GameHotfix.Replies[322] = (code, message, data) => {
    const done = GameHotfix.Mail.waiting.shift();
    if (code !== 0) GameHotfix.Mail.note = message;
    const hasIt = code === 0 && GameHotfix.Mail.take(data.claimed);
    GameHotfix.Mail.refresh();
    done?.(hasIt);
};
GameHotfix.Replies[323] = (code, message, data) => {
    if (code === 0) {
        GameHotfix.Mail.take(data.claimed);
        // There may be more than the list could hold.
        GameHotfix.Mail.fetch();
    }
    else GameHotfix.Mail.note = message;
    GameHotfix.Mail.refresh();
};
GameHotfix.Pushes[9502] = news => {
    // What somebody buys at the market he has at once.
    if (news.title !== "买到的东西") Game.Tip("有你的信。\n按<key=Y>，在「邮箱」里领。");
    GameHotfix.Mail.fetch();
};
GameHotfix.Returns["邮箱"] = () => GameHotfix.Mail.open();
GameHotfix.MailFeature = { Claim(id, done) { GameHotfix.Mail.claim(id, done); } };
GameHotfix.Menu.push({
    name: "邮箱", picture: "Image/Item/wb_association_letter", value: () => GameHotfix.Mail.unclaimed > 0 ? `${GameHotfix.Mail.unclaimed} 封没领` : "",
    text: "卖东西的钱，\n还有寄给你的东西。", open() { GameHotfix.Mail.open(); },
});
