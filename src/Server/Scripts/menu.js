// The hunters' terminal, behind the button Y on the map.
GameHotfix.Requests.menu = () => {
    const order = ["邮箱", "聊天", "好友", "队伍", "集市", "竞技场", "世界BOSS活动", "钻石战车", "外观", "设置", "脱困"];
    // The filter makes a new array, so sorting leaves the shared menu as it was. A name missing
    // from the order gets -1 and comes first. Offline, entries marked alone remain.
    const entries = GameHotfix.Menu.filter(entry => entry.alone || Game.IsOnline()).sort((one, other) => order.indexOf(one.name) - order.indexOf(other.name));
    const rows = entries.map(entry => {
        const value = GameHotfix.attempt(() => entry.value?.()) ?? "";
        return { name: entry.name, value, head: entry.name, note: value, text: entry.text, picture: entry.picture ?? "" };
    });
    Game.ShowScreen(JSON.stringify({ title: "猎人终端", isStart: true, rows, keys: ["A 打开"] }), (what, at) => { if (what === "A") entries[at].open(); });
    return true;
};
