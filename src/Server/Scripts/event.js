// Adds a menu entry that closes the open screen, then opens the world boss.
GameHotfix.Menu.push({ name: "世界BOSS活动", picture: "Image/Item/wb_phase2_wanted", text: "断章之影在废土上游荡。\n大家一起讨伐它。", open() { Game.CloseScreen(); Game.OpenWorldBoss(); } });
