/*
 * Checks that a skin is laid over the pictures of its member, and that skins are filed under the
 * member they belong to. Skins enter through Register and DataUtil.RegisterActorSkin;
 * ActorSkinResolver then combines the skin chosen in the save with the member's own config. The
 * save must exist before a choice can be written to it.
 */
using static Vantor.Tests.core.Definitions;

namespace Vantor.Tests.core;

public class SkinTests
{
    /// <summary>
    /// An empty actorId leaves it to the id to tell the member: what stands before the underscore,
    /// so a_red belongs to a.
    /// </summary>
    static void Register(string id, string actorId = "", Sprite? head = null)
    {
        var skin = new Entity(id).Add<ActorSkinConfig>();
        (skin.id, skin.actorId, skin.headSprite) = (id, actorId, head);
        DataUtil.RegisterActorSkin(skin);
    }

    [Fact]
    public void What_a_skin_leaves_out_is_the_members_own()
    {
        using var game = TestGame.Bare();
        Sprite own = Picture("own"), walk = Picture("walk"), red = Picture("red"), blue = Picture("blue");
        DataUtil.actorConfigDic.Define("a", actor => (actor.spriteArrUp, actor.eyeSprite) = ([walk], own));
        SaveManager.instance = new(0);
        Assert.True(ActorSkinResolver.Of("a")!.IsDefaultSkin);

        Register("a_red", head: red);
        SaveManager.instance.savePlayer.actorSkinDic["a"] = "a_red";
        var look = ActorSkinResolver.Of("a")!;
        Assert.Equal((red, own, walk, false), (look.Head, look.Eye, look.Up.Single(), look.IsDefaultSkin));
        // The same object comes back as long as nothing has changed, so a look is not built anew
        // for each call.
        Assert.Same(look, ActorSkinResolver.Of("a"));

        Register("a_red", head: blue);          // content is applied again, with a new picture
        // Registering the id again must also drop the look built before, or the red head would
        // still show.
        Assert.Same(blue, ActorSkinResolver.HeadOf("a"));
        SaveManager.instance.savePlayer.actorSkinDic["a"] = "gone";
        Assert.True(ActorSkinResolver.Of("a")!.IsDefaultSkin);
    }

    [Fact]
    public void Each_member_has_a_list_of_skins()
    {
        using var game = TestGame.Bare();
        foreach (var (id, actorId) in new[] { ("a_red", ""), ("a_blue", ""), ("a_red", ""), ("xmas", "a"), ("_b", "") }) Register(id, actorId);
        // Nothing stands before the underscore of _b, so the whole id serves as its member.
        Assert.Equal(["a", "_b"], DataUtil.actorSkinsByActor.Keys);
        Assert.Equal(["a_blue", "a_red", "xmas"], DataUtil.actorSkinsByActor["a"].Select(skin => skin.id));
        // The second a_red has taken the place of the first in both tables, and the list holds it
        // only once.
        Assert.Same(DataUtil.actorSkinDic["a_red"], DataUtil.actorSkinsByActor["a"][1]);
    }
}
