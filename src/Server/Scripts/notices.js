// Somebody else has signed in to the account.
GameHotfix.Requests.kick = ({ reason }) => {
    Game.ShowKickNotice(reason);
    return true;
};

// The game plays its own way into a battle.
GameHotfix.Requests.battleIntro = () => Game.IsInBattle();
