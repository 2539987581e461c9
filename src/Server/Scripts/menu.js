// The hunters' terminal, behind the button Y on the map.
GameHotfix.Requests.menu = () => {
    const entries = GameHotfix.Menu;
    const rows = entries.map(entry => ({ name: entry.name, value: entry.value?.() ?? "", head: entry.name, note: entry.value?.() ?? "", text: entry.text }));
    Game.ShowScreen(JSON.stringify({ title: "猎人终端", rows, keys: ["A 打开"] }), (what, at) => { if (what === "A") entries[at].open(); });
    return true;
};
