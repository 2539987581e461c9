/*
 * Checks how battle frames are written and how lost ones are repeated. WireJson puts a payload
 * into the frame as text, so it is read in two steps, and FrameRing numbers what was sent and
 * looks it up by ranges.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>What the host of a team battle tells reaches the others as it was said.</summary>
public sealed class FrameTests
{
    [Fact]
    public void A_frame_is_written_field_by_field_with_its_body_as_text()
    {
        var act = new ActPayload { who = "7:hero", kind = "HumanWeapon", arg = "gun", targets = "e:蚂蚁|e:\"大\"蚁" };
        // The room number needs more than 32 bits. The quotes in targets are escaped once in the
        // payload and again in the frame, and have to come back unchanged.
        string sent = WireJson.Write(new BattleFrameMsg { roomId = 1L << 40, type = 4, data = WireJson.Write(act), seq = 3, ts = 1.5f });
        Assert.Equal("""{"roomId":1099511627776,"type":4,"data":"{\"who\":\"7:hero\",\"kind\":\"HumanWeapon\",\"arg\":\"gun\",""" +
            """\"targets\":\"e:蚂蚁|e:\\\"大\\\"蚁\",\"times\":1,\"hole\":0,\"actObj\":\"\"}","seq":3,"ack":0,"ts":1.5}""", sent);
        Assert.Equal(act.targets, WireJson.Read<ActPayload>(WireJson.Read<BattleFrameMsg>(sent)!.data)!.targets);

        // Fields that are not sent keep the defaults of the payload, such as 1 for times.
        var brief = WireJson.Read<ActPayload>("""{"kind":"cmdOpen"}""")!;
        Assert.Equal(("", 1, ""), (brief.who, brief.times, brief.actObj));
        Assert.Contains("\"items\":[]", WireJson.Write(new EndPayload()));
    }

    [Fact]
    public void Whoever_missed_frames_gets_the_newest_again()
    {
        using var game = TestGame.World();
        var sent = new FrameRing();
        for (int number = 1; number <= 33; number++) Assert.Equal(number, sent.Add(6, $"hit {number}"));
        // Ranges are "from,to" with both ends included. Parts that are no pair of numbers, and a
        // range that runs backwards, give nothing and do not spoil the others.
        Assert.Equal(["hit 2", "hit 3", "hit 33"], sent.Missed("1,3|x,4|9|5,4|33,33").Select(frame => frame.d));    // 33 has taken the place of 1
        Assert.Empty(sent.Missed($"{int.MinValue},{int.MaxValue}|2,18"));       // too many
        Assert.Empty(sent.Missed($"{int.MaxValue},{int.MaxValue}"));
        // Three frames were repeated above, so of these eleven just 8 - 3 = 5 are given. A new
        // round restores the allowance and keeps the stored frames.
        Assert.Equal(5, sent.Missed("10,20").Count);                            // eight in a round
        sent.BeginRound();
        Assert.Single(sent.Missed("10,10"));
    }
}
