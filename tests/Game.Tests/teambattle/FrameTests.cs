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
        string sent = WireJson.Write(new BattleFrameMsg { roomId = 1L << 40, type = 4, data = WireJson.Write(act), seq = 3, ts = 1.5f });
        Assert.Equal("""{"roomId":1099511627776,"type":4,"data":"{\"who\":\"7:hero\",\"kind\":\"HumanWeapon\",\"arg\":\"gun\",""" +
            """\"targets\":\"e:蚂蚁|e:\\\"大\\\"蚁\",\"times\":1,\"hole\":0,\"actObj\":\"\"}","seq":3,"ack":0,"ts":1.5}""", sent);
        Assert.Equal(act.targets, WireJson.Read<ActPayload>(WireJson.Read<BattleFrameMsg>(sent)!.data)!.targets);

        var brief = WireJson.Read<ActPayload>("""{"kind":"cmdOpen"}""")!;
        Assert.Equal(("", 1, ""), (brief.who, brief.times, brief.actObj));
        Assert.Contains("\"items\":[]", WireJson.Write(new EndPayload()));
    }
}
