// Buys a tank for diamonds; the server answers 341 with what it has built, as often as it is asked.
GameHotfix.TankShopFeature = {
    id: "",
    Buy(order) {
        const [id, price] = order.split("|");
        this.id = id;
        GameHotfix.ask(341, { goods: id, price: Number(price) });
        return true;
    },
};
GameHotfix.Replies[341] = (code, message, data) => {
    const id = GameHotfix.TankShopFeature.id;
    if (code < 0) Game.CompleteDiamondTankPurchase(id, false, "购买结果待确认，请稍后重新打开图鉴。");
    else if (code > 0) Game.CompleteDiamondTankPurchase(id, false, message);
    else if (Game.ApplyDiamondTankPurchaseReceipt(id, JSON.stringify(data))) Game.CompleteDiamondTankPurchase(id, true, "");
    else Game.CompleteDiamondTankPurchase(id, false, "已购买，战车待同步，请重登后重新打开图鉴。");
};
GameHotfix.Menu.push({ name: "钻石战车", picture: "Image/TankLook/tank_ltcj", text: "三辆少见的战车，\n只收钻石。\n钻石去竞技场赢。", open() { Game.CloseScreen(); Game.OpenDiamondTankCatalog(""); } });
