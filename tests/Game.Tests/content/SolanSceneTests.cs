/*
 * Runs short lists of event commands as scenes and checks where an actor ends up and when the
 * scene is over. Command, Route and Walk build the commands in the JSON form of event data. Play
 * adds an actor to the current map, hands it out for whichever id the scene asks for, and starts
 * the scene as a routine. It returns at once, so a test has to run frames before it looks.
 */
using System.Text.Json;
using Vantor.Testing;

namespace Vantor.Tests.content;

/// <summary>Scenes on the maps of 索岚, as events tell them.</summary>
public class SolanSceneTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static TestGame Town() => TestGame.World(() =>
    {
        PreviewSave.Begin();
        (Save.locId, Save.locX, Save.locY) = (SolanChapterAccess.Town, 10.5f, -20.5f);
    });

    /// <summary>
    /// Parameters of mixed types are turned into JSON elements one by one, as a command keeps a
    /// list of them.
    /// </summary>
    static WugeSourceCommand Command(int code, params object[] parameters) => new() { code = code, parameters = [.. parameters.Select(value => JsonSerializer.SerializeToElement(value))] };
    static WugeSourceCommand Route(params object[] steps) => Command(209, 0, new { list = steps });
    static object Walk(int code) => new { code, parameters = Array.Empty<int>() };

    static (Entity Actor, Func<bool> IsOver) Play(bool dialogue, params WugeSourceCommand[] commands)
    {
        var map = GameManager.instance.GetSceneActive()!.Need<DovrinTownMap>();
        var actor = map.Entity.Add(new Entity("ferryman") { LocalPosition = new(20.5f, -26.5f, 0) });
        bool isOver = false;
        var scenes = SolanChapterPresentation.For(map);
        scenes.StartRoutine(scenes.Play(new() { commands = [.. commands] }, _ => actor, dialogue), onEnd: () => isOver = true);
        return (actor, () => isOver);
    }

    [Fact]
    public void Somebody_walks_two_cells_and_is_gone()
    {
        using var game = Town();
        // With dialogue off the text is passed over, so no key is needed. The route goes down
        // twice, from -26.5 to -28.5, and then sets the opacity to 0.
        var (actor, isOver) = Play(false, Command(101, "nobody hears it"), Route(Walk(1), Walk(1), new { code = 42, parameters = new[] { 0 } }), Command(106, 10));
        Host.Frames(18);
        // After 18 frames the actor is past the first cell at -27.5 and on its way to, or at, the
        // second.
        Assert.InRange(actor.LocalPosition.Y, -28.5f, -27.6f);
        Host.Frames(6);
        // By frame 24 the walk and the fading are done, but the wait of command 106 still holds
        // the scene open.
        Assert.Equal((new(20.5f, -28.5f, 0), 0f, false), (actor.LocalPosition, actor.Need<SpriteRenderer>().Tint.A, isOver()));
        Host.Frames(18);                                       // a quarter of a second
        Assert.True(isOver());
    }

    [Theory] [InlineData("是")] [InlineData("否")]
    public void Whatever_one_answers_the_story_goes_one_way(string answer)
    {
        using var game = Town();
        // Both answers must run the first branch: one cell right by Walk(3), then one up by
        // Walk(4) after the branches, from (20.5, -26.5) to (21.5, -25.5). The two steps of the
        // second branch would have moved the actor elsewhere.
        var (actor, isOver) = Play(true, Command(101, "好吗？"), Command(102), Command(402, 0), Route(Walk(3)), Command(402, 1), Route(Walk(2), Walk(2)), Command(404), Route(Walk(4)));
        while (!ChoicePanel.instance.Entity.Shown) TestGame.Tap(Key.A, frames: 5);
        ChoicePanel.instance.choiceList.Find(row => row.text == answer)!.action();
        Host.Frames(40);
        Assert.Equal((new(21.5f, -25.5f, 0), true), (actor.LocalPosition, isOver()));
    }
}
