// Battles that players fight together. The game works off what it is told here after the call.
GameHotfix.Pushes[9402] = ({ action, roomId, text, member }) => {
    if (action === 1) Game.OnInvitedToBattle(roomId, member.accountId, member.name ?? "");
    else if (action === 2) Game.RequestAbort(roomId, text ?? "");
    else Game.Tip(text);
};
GameHotfix.Pushes[9403] = frame => Game.OnFrame(frame.type, frame.roomId, frame.data ?? "");
