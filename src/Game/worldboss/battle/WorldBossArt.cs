namespace Vantor;

/// <summary>The boss's pictures. A sequence is a run of sprites of one sheet: "shield_fire/idle0", "shield_fire/idle1" and so on.</summary>
public static class WorldBossArt
{
    const string Folder = "Image/WorldBoss/";
    const float FrameSeconds = 0.08f;

    static readonly Dictionary<string, Sprite[]> _sequences = [];

    public static float Seconds(string name, float frame = FrameSeconds) => Frames(name).Length * frame;

    /// <summary>Past its end a sequence holds its last frame, or begins again.</summary>
    public static Sprite At(string name, double seconds, bool loop = false, float frame = FrameSeconds)
    {
        var frames = Frames(name);
        int index = (int)(Math.Max(0, seconds) / frame);
        return frames[loop ? index % frames.Length : Math.Min(index, frames.Length - 1)];
    }

    static Sprite[] Frames(string name)
    {
        if (_sequences.TryGetValue(name, out var known)) return known;
        List<Sprite> frames = [Sprite.Need(Folder + name + 0)];
        while (Sprite.Get(Folder + name + frames.Count) is { } next) frames.Add(next);
        return _sequences[name] = [.. frames];
    }

    /// <summary>An enemy in the boss's shape, known by its id from now on.</summary>
    public static EnemyConfig MakeEnemy(string id, WbRemnantNumbers numbers, params Entity[] actions)
    {
        var template = new Entity(id) { On = false };
        var config = template.Add<EnemyConfig>();
        (config.id, config.level, config.hpMax, config.atk, config.def, config.speed) = (id, numbers.level, numbers.hp, numbers.atk, numbers.def, numbers.speed);
        (config.hit, config.miss, config.missRate, config.baojiRate, config.exp, config.gold) = (numbers.hit, numbers.miss, numbers.missRate, numbers.criticalRate, numbers.exp, numbers.gold);
        (config.isBoss, config.commandTimers, config.enemyActionObj, config.spriteArr) = (true, actions.Length, [.. actions], [At("boss/body", 0)]);
        foreach (var action in actions) template.Add(action);
        template.Add<SpriteRenderer>().Sprite = config.spriteArr[0];
        var (box, middle) = (template.Add<BoxShape>(), new Vector2(0, WorldBossAppearance.Size.Y / 2));
        (box.Size, box.Offset) = (WorldBossAppearance.Size, middle);
        template.Add(new Entity("centerpos") { LocalPosition = new(middle, 0) });
        return DataUtil.enemyConfigDic[id] = config;
    }

    /// <summary>A picture over a unit. Copies of the unit bring theirs along.</summary>
    public static SpriteRenderer Layer(Entity unit, string name, int above)
    {
        var layer = (unit.Find(name) ?? unit.Add(new Entity(name))).GetOrAdd<SpriteRenderer>();
        if (unit.Get<SpriteRenderer>() is { } body) (layer.DrawLayer, layer.Order) = (body.DrawLayer, body.Order + above);
        return layer;
    }
}
