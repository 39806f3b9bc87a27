using MessagePack;
using WindingKeep.Duels;

namespace WindingKeep.Server.Tests;

public class DuelWireTests
{
    static readonly PvPAction sample = new() { id = 70000, bTime = 1.5f, gid = 1L << 40, action = ENetAction.SPAWN_TOWER, iParams = [1, -2, 300], fParams = [0.25f], sParams = ["tower", null] };

    static byte[] Write(PvPAction action) => MessagePackSerializer.Serialize(action, PvPActionFormatter.Options);

    static PvPAction Read(byte[] bytes) => MessagePackSerializer.Deserialize<PvPAction>(bytes, PvPActionFormatter.Options);

    static string Tell(PvPAction action) => Json.Write(new object?[] { action.id, action.bTime, action.gid, action.action, action.iParams, action.fParams, action.sParams });

    [Fact]
    public void An_action_is_an_array_of_seven()
    {
        Assert.Equal(Tell(sample), Tell(Read(Write(sample))));
        Assert.Equal("97-00-CA-00-00-00-00-00-13-C0-C0-C0", BitConverter.ToString(Write(PvpNetPackAction.RESERVED_ACT)));
    }

    [Fact]
    public void Older_and_newer_games_are_understood_and_nothing_is_not()
    {
        var longer = Write(sample);
        longer[0] = 0x99;
        Assert.Equal(Tell(sample), Tell(Read([.. longer, 0x01, 0xA1, 0x61])));
        var shorter = Read([0x95, 0x05, 0xCA, 0, 0, 0, 0, 0x07, 0x0B, 0x91, 0x03]);
        Assert.Equal((5, 7, ENetAction.CHANGE_STATE, 3), (shorter.id, shorter.gid, shorter.action, shorter.iParams![0]));
        Assert.Null(shorter.fParams ?? (object?)shorter.sParams);
        var none = Assert.Throws<MessagePackSerializationException>(static () => Read([0xC0]));
        Assert.Contains("typecode is null, struct not supported", none.ToString(), StringComparison.Ordinal);
    }
}
