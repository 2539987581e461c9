/*
 * Keeps one name tag in the party, over the highest unit that another account owns. Refresh picks
 * the unit through FindNameTagUnit, removes tags that no longer fit and has CreateTag build a
 * missing one. The tag is a child of its unit, found again by TagName.
 */
namespace Vantor;

/// <summary>The name of another player over one of that player's units: the one that stands highest.</summary>
public static class BattleMateTag
{
    const string TagName = "MateNameTag";
    /// <summary>World units.</summary>
    const float TargetHeight = 0.38f, OverTank = 2.2f, OverPerson = 1.9f;
    const int TagOrder = 200;
    static readonly Color TagColor = new(1, 1, 0.35f);

    public static void Refresh(BattleManager? bm)
    {
        // Without a positive account number there is no telling whose units are foreign.
        if (!bm.Exists() || NetSession.AccountId < 1) return;
        var tagged = FindNameTagUnit(bm.battlers, NetSession.AccountId);
        var name = tagged == null ? "" : BattleUnitId.AccountDisplayName(TeamBattleClient.OwnerOf(tagged));
        foreach (var unit in bm.battlers.Where(IsOfParty))
        {
            var old = unit.Entity.Find(TagName);
            bool isTagged = unit == tagged && name != "";
            // A tag that is already right stays, so repeated calls do not rebuild it.
            if (isTagged && old?.Get<Text>()?.Content == name) continue;
            old?.Destroy();
            if (isTagged) CreateTag(unit, name);
        }
    }

    public static Battler? FindNameTagUnit(List<Battler> units, long myAccount)
    {
        var party = units.Where(IsOfParty).ToArray();
        // The arrays run parallel to party, so the index is valid there and not in units.
        int index = IndexOfNameTagUnit([.. party.Select(TeamBattleClient.OwnerOf)], [.. party.Select(unit => unit.Entity.Position.Y)], party.Length, myAccount);
        return index < 0 ? null : party[index];
    }

    /// <summary>The first of the highest that belongs to somebody else; -1 without one.</summary>
    public static int IndexOfNameTagUnit(long[] ownerAccounts, float[] posY, int count, long myAccountId)
    {
        int highest = -1;
        for (int i = 0; i < count; i++)
            if (ownerAccounts[i] != myAccountId && (highest < 0 || posY[i] > posY[highest])) highest = i;
        return highest;
    }

    static bool IsOfParty(Battler unit) => unit.Exists() && unit.battlerTeam == BattlerTeam.Player;

    /// <summary>
    /// Does not look for an older tag; Refresh destroys that first.
    /// </summary>
    public static void CreateTag(Battler unit, string name)
    {
        var tag = unit.Entity.Add(new Entity(TagName) { Layer = unit.Entity.Layer });
        tag.LocalPosition = new(0, unit.Entity.Find(TankModel.Name) != null ? OverTank : OverPerson, -0.1f);
        var text = tag.Add<Text>();
        // Tags stay off: the name is another player's.
        (text.Content, text.FontSize, text.Align, text.Wrap, text.Tags, text.Tint, text.Outline, text.OutlineWidth, text.Order) = (name, 10, Align.Center, false, false, TagColor, Palette.Ink, 1, TagOrder);
        // Measured after the text and font are set, as the scale depends on it: a drawn height of
        // 9.5 gives 0.38 / 9.5 = 0.04. Text with next to no height gets a fixed scale instead of a
        // division by zero.
        var (min, max) = text.Drawn;
        tag.Scale = new(max.Y - min.Y > 0.0001f ? TargetHeight / (max.Y - min.Y) : 0.045f);
    }
}
