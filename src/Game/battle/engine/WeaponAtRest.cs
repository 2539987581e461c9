namespace Vantor;

/// <summary>
/// The first weapon of a member who stands and waits. Whoever has none shows his fists. An attack lays the weapon that it needs into the hands
/// instead, see <see cref="ActionUtil.PlayerHoldWeapon"/>.
/// </summary>
public sealed class WeaponAtRest : Component
{
    /// <summary>From the feet, in pixels of the art: where both hands meet, the forward hand of an aim, the raised one of a winner.</summary>
    public static readonly Vector2 Hands = new(-8, 19), Aiming = new(-11, 22), Raised = new(9, 31);

    Battler _owner = null!;
    SpriteRenderer _look = null!;

    /// <summary>Other looks bring their own weapon, and on a dog it lies out of sight.</summary>
    public static void Give(Battler owner, bool isInOwnLook)
    {
        // A unit that is used again may still carry the one of somebody else.
        owner.Entity.Find(nameof(WeaponAtRest))?.Destroy();
        if (!isInOwnLook || PictureOf(owner.actorStat!) is not { } picture) return;
        var held = owner.Entity.Add(new Entity(nameof(WeaponAtRest)) { Layer = owner.Entity.Layer, LocalPosition = new(Hands / picture.PixelsPerUnit, 0) });
        var rest = held.Add<WeaponAtRest>();
        (rest._owner, rest._look) = (owner, held.Add<SpriteRenderer>());
        rest._look.Sprite = picture;
        rest.Follow();
    }

    static Sprite? PictureOf(ActorStat member) =>
        DataUtil.TryGetActorConfig(member.id, out var config) && config.IsPeopleRace() && member.FirstWeapon is { } weapon
            ? PrefabUtil.GetBattleWeaponConfig(weapon.id)?.Get<SpriteRenderer>()?.Sprite : null;

    /// <summary>The same on a panel, where an image shows the member as he stands in battle.</summary>
    public static void Draw(Image member, ActorStat stat, Vector2 hand)
    {
        var held = member.Entity.Find(nameof(WeaponAtRest)) ?? Ui.Picture(member.Entity, nameof(WeaponAtRest), "TL", 0, 0, 0, 0).Entity;
        held.On = member.Sprite != null && PictureOf(stat) != null;
        if (!held.On) return;
        var (body, weapon) = (member.Sprite!, PictureOf(stat)!);
        float pixel = member.Entity.Need<Rect>().Size.X / body.Area.Width;
        var corner = Grip(body) + hand with { Y = -hand.Y } - Grip(weapon);
        held.Need<Image>().Sprite = weapon;
        Ui.Place(held, "TL", corner.X * pixel, -corner.Y * pixel, weapon.Area.Width * pixel, weapon.Area.Height * pixel);

        static Vector2 Grip(Sprite sprite) => new(sprite.Pivot.X * sprite.Area.Width, (1 - sprite.Pivot.Y) * sprite.Area.Height);
    }

    protected override void LateTick() => Follow();

    void Follow()
    {
        var body = _owner.spriteRenderer;
        _look.On = body is { On: true } && body.Sprite == _owner.battleArr.FirstOrDefault() && _owner.Entity.Find(ActionUtil.HeldWeapon)?.Shown != true;
        _look.Order = (body?.Order ?? 0) + 1;
    }
}
