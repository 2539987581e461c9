// Short news at the upper edge. Not Game.Tip: that calls this function.
GameHotfix.TipFeature = {
    bad: /断开|失败|异常|无法|尚未|不能|暂时|错误/, good: /已重新|发现了|已发|胜利/,
    Show(text) { Game.ShowTipLine(text, this.bad.test(text) ? -1 : this.good.test(text) ? 1 : 0); },
};
