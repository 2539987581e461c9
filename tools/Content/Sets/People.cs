/*
 * Draws party members and then townspeople into the output's sheets. Both loops name their
 * pictures by the id in their table and use the same People/{id} names for walking, while the
 * portraits go to separate sheets, ActorHead and Portrait.
 */
namespace Vantor.ContentTool;

/// <summary>Everybody who walks, talks or fights on foot.</summary>
public static class People
{
    public static void Draw(Output output)
    {
        Sheet heads = output.Sheet("ActorHead", Output.Interface), eyes = output.Sheet("ActorEye", Output.Interface);
        foreach (var (id, member) in PartyMembers.All)
        {
            Picture head = member.Portrait();
            heads.Add(id, head);
            // Made from the head that has just gone into ActorHead, under the same id, so eyes and
            // face belong together.
            eyes.Add(id, PersonPortrait.EyeStrip(head));
            Sheet sheet = output.Sheet($"People/{id}");
            member.DrawWalking(sheet);
            sheet.Add("dead", member.Fallen());
            member.DrawInBattle(output.Sheet($"BattlePeople/{id}", Output.Battle));
        }

        Sheet portraits = output.Sheet("Portrait", Output.Interface);
        foreach (var (id, person) in Townspeople.All)
        {
            portraits.Add(id, person.Portrait());
            person.DrawWalking(output.Sheet($"People/{id}"));
            if (id == "文博") ShockMachine.Draw(output.Sheet($"People/{id}电击"), person);
        }
    }
}
