// Adds a menu entry that closes the open screen, then opens the arena.
GameHotfix.Menu.push({ name: "竞技场", picture: "Image/Item/wb_title_final_hit", text: "和别的队伍打排位赛。\n输了也不丢东西。", open() { Game.CloseScreen(); Game.OpenArena(); } });
