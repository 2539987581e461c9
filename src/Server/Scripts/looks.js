// What each member wears, and the hero's name.
GameHotfix.Looks = {
    tab: 0, isNaming: false, note: "",

    // The callback keeps the member and look lists of the screen it belongs to, so the row number
    // it receives points at what was drawn even though each redraw reads the lists again.
    show() {
        const members = Game.GetTeamDetailText().split("\n").map(line => line.split("\u0001")).filter(member => member[8] === "1");
        // The team may have shrunk since the last show: with two members left, a remembered tab 2
        // becomes 1.
        this.tab = Math.min(this.tab, members.length - 1);
        const looks = Game.GetSkinListText(members[this.tab][0]).trim().split("\n").map(line => line.split("\u0001"));
        Game.ShowScreen(JSON.stringify({
            title: "外观", tabs: members.map(member => member[1]), tab: this.tab, keys: looks.length > 1 ? ["A 穿上", "X 改名"] : ["X 改名"], input: this.isNaming ? "新的名字，回车" : "",
            rows: looks.map(([id, name, isOwned, isWorn]) => ({
                name, value: isWorn === "1" ? "穿着" : isOwned === "1" ? "" : "没有", head: name, note: this.note,
                picture: id === "" ? "Image/ActorHead/" + members[this.tab][0] : Game.GetSkinIconAddr(id),
                text: isOwned === "1" ? "别的猎人也看得见。" : "还没得到这一身。",
            })),
        }), (what, at, text) => {
            this.note = "";
            if (what === "tab") this.tab = at;
            if (what === "A") Game.SetActorSkin(members[this.tab][0], looks[at][0]);
            if (what === "X") this.isNaming = !this.isNaming;
            // The answer to a new name arrives later, so this branch redraws from its own
            // callback. An empty refusal closes the input and notes success; a refusal text is
            // shown and leaves the input open for another try.
            if (what === "say") Game.RenameHero(text, refusal => {
                [this.note, this.isNaming] = [refusal || "改好了", refusal !== ""];
                this.show();
            });
            else this.show();
        });
    },
};
GameHotfix.Menu.push({ name: "外观", picture: "Image/Item/ec_0003", text: "换个名字。", open() { GameHotfix.Looks.isNaming = false; GameHotfix.Looks.show(); } });
