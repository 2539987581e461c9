// Who travels and fights together. 26 tells who that is, 330 invites somebody by name, 331 answers him, 332 leaves.
GameHotfix.Team = {
    members: [], invitation: null, note: "", isNaming: false,

    // Shows what is known at once; the answer to 26 draws the screen again with the current
    // members. An invitation not yet answered is kept.
    open() {
        this.isNaming = false;
        this.note = "";
        GameHotfix.ask(300);                 // friends are invited without typing their names
        GameHotfix.ask(26);
        this.show();
    },

    // Friends who have lost each other read the way here.
    whereIs(member) {
        // The order of the checks matters: nearness first, then no place at all, then another
        // place, and a direction last, since coordinates compare within one place.
        if (member.inRange) return "在附近";
        if (!member.locId) return "不在线";
        const me = this.members.find(other => other.name === Game.GetPlayerName());
        // If the player is not among the members, me is undefined and this returns for any place,
        // so the lines below can use me.x.
        if (member.locId !== me?.locId) return `离得太远，在${member.locId}`;
        const [x, y] = [member.x - me.x, member.y - me.y];
        // The longer axis names the side: 5 across and -2 along gives east. On a tie north or
        // south wins, so 3 and -3 gives south.
        const side = Math.abs(x) > Math.abs(y) ? (x > 0 ? "东" : "西") : (y > 0 ? "北" : "南");
        return `离得太远，往${side} ${Math.round(member.distance)} 步`;
    },

    // Both show and told call this, and told finds the pressed row by its number. A new row
    // therefore needs its act here, and the order must depend on nothing but the stored state.
    rows() {
        const rows = this.members.map(member => ({
            name: member.name, value: !member.inRange ? member.locId || "不在线" : member.isLeader ? "队长" : "", head: member.name, note: this.whereIs(member),
            text: "队友遇敌时，\n附近的人会一起参战。",
        }));
        if (this.invitation) rows.push({ name: `${this.invitation.inviterName}的队伍`, value: "邀请你", head: "邀请", text: "一起走，一起打。", act: "answer" });
        if (this.members.length < 2) {
            const friends = GameHotfix.Friends.list.filter(friend => friend.type === 1 && friend.online === "在线").map(friend => friend.name);
            // The set drops a friend who also stands nearby, so he gets one row. Friends come
            // first and are labelled as such.
            for (const name of new Set([...friends, ...GameHotfix.Friends.here()]))
                rows.push({ name: `邀请${name}`, value: friends.includes(name) ? "好友" : "在这里", head: name, note: this.note, text: "一起走，一起打。", act: "invite", target: name });
            // This row has no target, which is how told knows to open the name input instead of
            // sending the invitation.
            rows.push({ name: "邀请…", value: "", head: "邀请", note: this.note, text: "知道名字就行。\n他得在线。\n\n一支队伍两个人。", act: "invite" });
        }
        if (this.members.length > 0) rows.push({ name: "离开队伍", value: "", head: "离开队伍", note: this.note, text: "各走各的路。", act: "leave" });
        return rows;
    },

    show() {
        Game.ShowScreen(JSON.stringify({
            title: "队伍", rows: this.rows(), keys: this.invitation ? ["A 选择", "X 谢绝"] : ["A 选择"], input: this.isNaming ? "他叫什么？回车" : "",
        }), (what, at, text) => this.told(what, at, text));
    },

    told(what, at, text) {
        const { act, target } = this.rows()[at] ?? {};
        if (what === "say") {
            // A blank name sends nothing, but the input closes all the same.
            if (text.trim()) GameHotfix.ask(330, { targetName: text });
            this.isNaming = false;
        }
        else if (what === "A" && act === "invite" && target) GameHotfix.ask(330, { targetName: target });
        else if (what === "A" && act === "invite") this.isNaming = true;
        else if (what === "A" && act === "leave") GameHotfix.ask(332);
        else if ((what === "A" || what === "X") && act === "answer") {
            GameHotfix.ask(331, { teamId: this.invitation.teamId, accept: what === "A" });
            // Dropped without waiting for the server, so that the row is gone at the next draw and
            // cannot be answered twice. It has to follow the request, which reads the team's id
            // from it.
            this.invitation = null;
        }
        this.show();
    },
};
GameHotfix.Replies[26] = (code, message, data) => {
    if (code === 0) {
        // An answer without members empties the list, whereas a failed one leaves the last known
        // team standing.
        GameHotfix.Team.members = data?.members ?? [];
        Game.NoteTeam(GameHotfix.Team.members.length);
    }
    if (Game.GetScreenTitle() === "队伍") GameHotfix.Team.show();
};
// The note is not drawn here. Asking 26 brings a reply that redraws the screen, and the note shows
// then.
GameHotfix.Replies[330] = (code, message) => {
    GameHotfix.Team.note = message;
    if (code === 0) Game.Tip("问过了，等他回答。");
    GameHotfix.ask(26);
};
GameHotfix.Replies[331] = GameHotfix.Replies[332] = (code, message) => {
    GameHotfix.Team.note = message;
    GameHotfix.ask(26);
};
GameHotfix.Pushes[9503] = news => {
    if (news.action === 1) {
        // One invitation is held at a time, so a newer one takes the place of the last.
        GameHotfix.Team.invitation = news;
        Game.Tip(`「${news.inviterName}」邀请你组队。\n按<key=Y>，在「队伍」里回答。`);
    }
    else if (news.text) Game.Tip(news.text);
    GameHotfix.ask(26);
};
GameHotfix.Menu.push({
    name: "队伍", picture: "Image/ActorHead/main2", value: () => GameHotfix.Team.invitation ? "有人邀请你" : GameHotfix.Team.members.length > 1 ? `${GameHotfix.Team.members.length} 人` : "",
    text: "和别人一起走，\n一起打。", open() { GameHotfix.Team.open(); },
});
