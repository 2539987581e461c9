namespace Vantor.ContentTool;

/// <summary>Towns, ruins and caves as they stand on the map of the open world, by the map behind their gate.</summary>
static class Places
{
    const int Cell = 16;

    /// <summary>The gate lies below the third cell from the one that a place is put on, whatever sticks out to the left.</summary>
    const int Gate = 2;

    /// <param name="Wide">In cells; the gateway is in the middle.</param>
    /// <param name="High">In pixels, with all that rises above the covered cells.</param>
    /// <param name="Side">Room on both sides for what sticks out.</param>
    sealed record Place(int Wide, int High, Action<Canvas, double> Paint, int Side = 2);

    static readonly Dictionary<string, Place> All = new()
    {
        ["砂原"] = new(7, 94, Towns.Shayuan),
        ["麦塘"] = new(7, 84, Towns.Maitang),
        ["苇泊"] = new(7, 80, Towns.Weipo),
        ["村庄"] = new(7, 64, Towns.Village),
        ["岩渡C"] = new(7, 84, Towns.Yandu),
        ["乌岭"] = new(7, 98, Towns.Wuling),
        ["霜野"] = new(5, 84, Towns.Shuangye),
        ["Dovrin镇"] = new(7, 74, Towns.Dovrin),
        ["无歌村"] = new(7, 84, Towns.Wuge),
        ["猎人协会"] = new(7, 91, Landmarks.HunterHall),
        ["砂原南火山1F"] = new(7, 100, Landmarks.Volcano),
        ["白帆港C"] = new(7, 88, Landmarks.Harbour),
        ["林间小屋"] = new(5, 62, Landmarks.WoodHut, Side: 7),
        ["苇泊山小屋"] = new(5, 56, Landmarks.HillHut),
        ["回收工厂1F"] = new(7, 102, Landmarks.Factory, Side: 4),
        ["珊瑚村"] = new(5, 70, Landmarks.CoralVillage, Side: 4),
        ["乌岭矿坑"] = new(5, 84, Landmarks.Mine),
        ["光环大楼外部"] = new(5, 150, (canvas, foot) => Landmarks.HaloTower(canvas, foot, fallen: false)),
        ["光环大楼外部-毁坏"] = new(5, 56, (canvas, foot) => Landmarks.HaloTower(canvas, foot, fallen: true), Side: 4),
        ["旧军医院1F"] = new(7, 84, Landmarks.Hospital),
    };

    public static void Draw(Output output)
    {
        foreach (var (map, place) in All)
        {
            var canvas = new Canvas(place.Wide * Cell + 2 * place.Side, place.High + 1) { Origin = (place.Side, 0) };
            place.Paint(canvas, place.High);
            double pivot = place.Side + (place.Wide / 2 - Gate) * Cell + Cell / 2;
            output.Picture("Place/" + map, GroundShadow.Beside(canvas.Finish()), (pivot, place.High - Cell / 2));
        }
    }
}
