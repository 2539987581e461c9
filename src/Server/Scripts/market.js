// What players sell to each other. 310 lists it, 311 offers, 312 buys, 313 takes back, 314 lists one's own.
GameHotfix.Market = {
    tabs: ["购买", "出售", "我的货架"],
    buy: 0, sell: 1, own: 2, hours: 72, pageSize: 50,
    tab: 0, note: "", offers: [], goods: [], diamonds: "",
    // Why there is no list yet.
    fault: "",
    // The offer whose price the player has just been told.
    asked: 0,
    // The one that he has taken back last.
    back: 0,
    // What is being offered, while its price is typed.
    chosen: null, isForDiamonds: false,

    // Starts a tab from nothing. Replies and returns to the screen call fetch instead, which
    // leaves the tab, the note and a price already asked about as they are.
    open(tab) {
        [this.tab, this.note, this.chosen, this.offers, this.asked] = [tab, "", null, [], 0];
        this.fetch();
        this.show();
    },
    // The goods to sell come from the game at once, so that tab needs no waiting text and sends no
    // request. The other two tabs show the waiting text until a reply clears or replaces it.
    fetch(page = 1) {
        this.fault = this.tab === this.sell ? "" : "正在看货架……";
        if (this.tab === this.buy) GameHotfix.ask(310, { page, size: this.pageSize });
        // The diamonds are asked for with the first page, not again with each page that follows.
        if (this.tab === this.buy && page === 1) GameHotfix.ask(340);
        if (this.tab === this.own) GameHotfix.ask(314);
        this.goods = this.tab === this.sell ? JSON.parse(Game.GetGoods()) : [];
    },

    show() {
        const money = offer => `${offer.price} ${offer.currency === 1 ? "钻石" : "G"}`;
        const rows = this.tab === this.sell
            ? this.goods.map(thing => ({ name: thing.name, value: thing.num > 1 ? `×${thing.num}` : "", head: thing.name, picture: this.picture(thing.json), text: this.note || "选好以后写个价钱。\n\n卖掉的钱寄到邮箱。" }))
            : this.offers.map(offer => ({
                name: this.named(offer), value: money(offer), head: this.named(offer), picture: this.picture(offer.itemJson), ...this.about(offer.itemJson),
                text: [this.about(offer.itemJson).text, offer.id === this.asked ? `付 ${money(offer)}？\n再按一次就买下。` : `卖主　${offer.sellerName}\n${offer.expireAt}`,
                    offer.currency === 1 && this.tab === this.buy ? this.diamonds : "", this.note].filter(part => part).join("\n\n"),
            }));
        Game.ShowScreen(JSON.stringify({
            title: "集市", tabs: this.tabs, tab: this.tab, rows, purse: "金币", sum: String(Game.GetGold()),
            text: rows.length > 0 ? "" : this.note || this.fault || (this.tab === this.sell ? "没有能卖的东西。" : this.tab === this.own ? "你什么也没摆。" : "今天没有人摆摊。"),
            input: this.chosen ? `卖多少${this.isForDiamonds ? "钻石" : "金币"}？回车` : "",
            keys: rows.length === 0 ? [] : this.tab === this.sell ? ["A 收金币", "Y 收钻石"] : this.tab === this.own ? ["A 取回"] : ["A 买下"],
        }), (what, at, text) => this.told(what, at, text));
    },
    picture: json => "Image/Item/" + (/"id":"(\w+)"/.exec(json)?.[1] ?? ""),
    // A stack is sold as a whole.
    named(offer) {
        // Without a count the match gives undefined, Number makes that NaN, and NaN > 1 is false,
        // so the bare name is shown.
        const num = Number(/"num":(\d+)/.exec(offer.itemJson)?.[1]);
        return offer.itemName + (num > 1 ? ` ×${num}` : "");
    },
    // Its kind, and what it can do, two facts a line.
    about(json) {
        // The unwanted lines go first, because the kind is then found by its place: the first line
        // left is skipped, the second is the kind, and the rest are facts.
        const [, kind, ...facts] = Game.GetItemDetailText(json).trim().split("\n").filter(line => !/^(状态|持有|堆叠|售价|词缀)/.test(line));
        const pairs = [], isShort = fact => fact && fact.length < 9;
        // Two neighbours under nine characters share a line, and a short one before a long one
        // stands alone. The pairing ends at the first long or empty fact, and what is left gets a
        // line each, so the order of the facts is kept.
        while (isShort(facts[0])) pairs.push(facts.splice(0, isShort(facts[1]) ? 2 : 1).join("　"));
        return { note: kind.replace("类型：", ""), text: [...pairs, ...facts].join("\n") };
    },
    refresh() { if (Game.GetScreenTitle() === "集市") this.show(); },

    // Buying takes two presses on the same offer: the first stores its id in asked, which makes
    // show put the price as a question, and the second sends 312. Pressing on another offer moves
    // the question there. A lack of gold is caught here; for diamonds the server's refusal is
    // shown.
    told(what, at, text) {
        if (what === "tab") { this.open(at); return; }
        this.note = "";
        const offer = this.offers[at];
        if (what === "say") this.offer(Number(text));
        else if (this.tab === this.sell) [this.chosen, this.isForDiamonds] = [this.goods[at], what === "Y"];
        else if (this.tab === this.own && offer) {
            this.back = offer.id;
            GameHotfix.ask(313, { id: offer.id });
        }
        else if (offer && offer.currency === 0 && offer.price > Game.GetGold()) this.note = "金币不够";
        else if (offer && offer.id !== this.asked) this.asked = offer.id;
        else if (offer) {
            // Cleared before asking, so one more press puts the question again instead of sending
            // a second purchase.
            this.asked = 0;
            GameHotfix.ask(312, { id: offer.id });
        }
        this.show();
    },

    offer(price) {
        const thing = this.chosen;
        // Cleared before the price is checked, so a bad price also closes the input and the thing
        // has to be chosen again.
        this.chosen = null;
        // An empty input becomes 0, "12.5" is no integer and words become NaN; each of them ends
        // here.
        if (!Number.isInteger(price) || price < 1) { this.note = "价钱要写整数"; return; }
        GameHotfix.ask(311, { itemJson: thing.json, itemName: thing.name, price, currency: this.isForDiamonds ? 1 : 0, expireHours: this.hours });
    },
};
GameHotfix.Replies[310] = GameHotfix.Replies[314] = (code, message, data) => {
    const market = GameHotfix.Market;
    market.fault = code === 0 ? "" : message;
    if (code === 0) {
        const isLast = data.page >= data.pages;
        // Each page overwrites its own stretch: page 2 starts at index 50. The last page also cuts
        // off whatever lies behind it, so rows of an earlier, longer list do not linger.
        market.offers.splice((data.page - 1) * market.pageSize, isLast ? Infinity : market.pageSize, ...data.list);
        // Further pages are fetched one after another, and the chain stops when the player leaves
        // the buying tab.
        if (!isLast && market.tab === market.buy) market.fetch(data.page + 1);
    }
    market.refresh();
};
GameHotfix.Replies[340] = (code, message, data) => {
    GameHotfix.Market.diamonds = code === 0 ? `你有 ${data.diamond} 钻石` : "";
    GameHotfix.Market.refresh();
};
GameHotfix.Replies[311] = (code, message, data) => {
    const market = GameHotfix.Market;
    // The thing leaves the player when the server has accepted the offer, not before. GiveAway
    // gets a mark made from the offer's id, which the answer to 313 looks up again, so both must
    // spell it alike. A text it returns is shown in place of the success note.
    market.note = code < 0 ? "没等到回答，东西还在你手里。" : code > 0 ? message : Game.GiveAway(data.itemJson, "market_offer_" + data.id) || "摆上货架了。";
    market.fetch();
    market.refresh();
};
// What was bought comes as a mail, which is claimed right away. Its callback runs after the answer
// to 322 and replaces the note, while the list is fetched again in the meantime.
GameHotfix.Replies[312] = (code, message, data) => {
    const market = GameHotfix.Market;
    if (code !== 0) market.note = code < 0 ? "没等到回答。\n买到的话，东西在邮箱里。" : message;
    else GameHotfix.Mail.claim(data.id, hasIt => {
        market.note = hasIt ? "买到了。" : "东西在邮箱里，去领取吧";
        market.refresh();
    });
    market.fetch();
    market.refresh();
};
GameHotfix.Replies[313] = (code, message) => {
    // This reply is not given the offer's id, so told has kept it in back. A mark above zero for
    // that offer means that the thing comes back by mail.
    GameHotfix.Market.note = code === 0 ? Game.GetEventFlag("market_offer_" + GameHotfix.Market.back) > 0 ? "寄回邮箱了。" : "不卖了。" : code < 0 ? "没等到回答。\n取回的话，东西在邮箱里。" : message;
    GameHotfix.Market.fetch();
    GameHotfix.Market.refresh();
};
GameHotfix.Returns["集市"] = () => GameHotfix.Market.fetch();
GameHotfix.Pushes[9501] = () => { if (Game.GetScreenTitle() === "集市") GameHotfix.Market.fetch(); };
GameHotfix.Menu.push({ name: "集市", picture: "Image/Item/ghl_gold_bar", text: "别的猎人在卖什么。\n\n你也可以摆个摊。", open() { GameHotfix.Market.open(0); } });
