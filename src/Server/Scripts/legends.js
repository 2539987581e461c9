// Takes apart all legends up to a star at once (一键分解). The player sees them ticked, and confirms.
GameHotfix.Requests.onekey_decompose = () => {
    const stars = [1, 2, 3, 4, 5];
    Game.Choose([...stars.map(star => `${star}星及以下`), "算了"].join("\n"), chosen => {
        if (chosen < stars.length) Game.OpenLegendDecompose(stars[chosen]);
    });
    return true;
};
