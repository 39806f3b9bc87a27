/*
 * Checks the bytes in which duel actions travel. Write and Read share the options of
 * PvPActionFormatter, and Tell turns an action into text for comparison. The first tests look at
 * the bare PvPAction: its seven places, arrays of other lengths, nil, and parcels of many actions.
 * The last takes the recorded messages through NetAction, which gives the numbers their meaning,
 * and back to the same bytes.
 */
using MessagePack;
using static WindingKeep.Duels.NetAction;

namespace WindingKeep.Server.Tests;

public class DuelWireTests
{
    /// <summary>
    /// 70000 needs more than 16 bits and 1L &lt;&lt; 40 more than 32, and iParams holds a negative
    /// number and one above a byte, so a number that is cut short on the way shows up. The null
    /// among the strings has to survive as well.
    /// </summary>
    static readonly PvPAction sample = new() { id = 70000, bTime = 1.5f, gid = 1L << 40, action = ENetAction.SPAWN_TOWER,
        iParams = [1, -2, 300], fParams = [0.25f], sParams = ["tower", null] };

    static byte[] Write(PvPAction action) => MessagePackSerializer.Serialize(action, PvPActionFormatter.Options);

    static PvPAction Read(byte[] bytes) => MessagePackSerializer.Deserialize<PvPAction>(bytes, PvPActionFormatter.Options);

    /// <summary>
    /// Arrays in C# equal only themselves, so two actions with the same content would differ after
    /// a round trip. As text, they are compared by what they hold.
    /// </summary>
    static string Tell(PvPAction action) => Json.Write(new object?[] { action.id, action.bTime, action.gid, action.action, action.iParams, action.fParams, action.sParams });

    [Fact]
    public void An_action_is_an_array_of_seven()
    {
        Assert.Equal(Tell(sample), Tell(Read(Write(sample))));
        // 97 opens an array of seven, 00 is the id, CA and four bytes are the float bTime, 00 is
        // the gid, 13 is action 19, and each C0 is an array that is null. A null keeps its place
        // instead of being left out.
        Assert.Equal("97-00-CA-00-00-00-00-00-13-C0-C0-C0", BitConverter.ToString(Write(PvpNetPackAction.RESERVED_ACT)));
    }

    [Fact]
    public void Older_and_newer_games_are_understood_and_nothing_is_not()
    {
        // The first byte grows from 0x97 to 0x99, and two more values follow: the number 1 and the
        // string "a". The reader has to step over both, whatever their type.
        var longer = Write(sample);
        longer[0] = 0x99;
        Assert.Equal(Tell(sample), Tell(Read([.. longer, 0x01, 0xA1, 0x61])));
        // 0x95 announces five values: id 5, bTime 0, gid 7, action 11 and iParams [3]. The two
        // arrays that are missing at the end must come out as null.
        var shorter = Read([0x95, 0x05, 0xCA, 0, 0, 0, 0, 0x07, 0x0B, 0x91, 0x03]);
        Assert.Equal((5, 7, ENetAction.CHANGE_STATE, 3), (shorter.id, shorter.gid, shorter.action, shorter.iParams![0]));
        Assert.Null(shorter.fParams ?? (object?)shorter.sParams);
        // The whole text of the exception is searched, not just its Message, because ToString also
        // includes inner exceptions.
        var none = Assert.Throws<MessagePackSerializationException>(static () => Read([0xC0]));
        Assert.Contains("typecode is null, struct not supported", none.ToString(), StringComparison.Ordinal);
    }

    /// <summary>An empty action is one byte on the wire, but would take fifty in memory.</summary>
    [Fact]
    public void A_parcel_of_countless_empty_actions_is_not_opened()
    {
        // 0x92 holds two actions, each an empty array, 0x90. In the parcel that is refused, 0xDD
        // is followed by the length 00 01 00 00, which is 65536, and that many actions really
        // follow, so it fails for their number and not for ending early.
        Assert.Equal(2, Open([0x92, 0x90, 0x90])!.Length);
        Assert.Null(Open([0xC0]));
        Assert.Throws<MessagePackSerializationException>(() => Open([0xDD, 0, 1, 0, 0, .. Enumerable.Repeat<byte>(0x90, 1 << 16)]));

        static PvPAction[]? Open(byte[] bytes) => MessagePackSerializer.Deserialize<PvPAction[]?>(bytes, PvPActionFormatter.Options);
    }

    /// <summary>Messages recorded in duels, and their meaning.</summary>
    public static TheoryData<string, NetAction> Recorded => new()
    {
        { "9702CA411DDD9BCD03EA049400050201C092A27B7DA0", new SpawnTower(0, new(5, 2), 1, "{}") },
        { "9700CA423A24F000049400060301C092A27B7DA25B5D", new SpawnTower(0, new(6, 3), 1, "{}", "[]") },
        { "9746CA42428BCCCD03E9059403060409C0C0", new SwapTower(new(3, 6), new(4, 9)) },
        { "9747CA42428BCCCD03E906950101030608C0C0", new MoveTower(new(1, 1), new(3, 6), 8) },
        { "9741CA423468E4CD03E9079406040301C0C0", new UpTower(new(6, 4), 3, 1) },
        { "9779CA42929882CD03E90896030604050901C091A25B5D", new MergeTower(new(3, 6), new(4, 5), 9, 1, "[]") },
        { "9700CA4182EE9A000993FF0102C0C0", new KillTower(KillTower.Any, new(1, 2)) },
        { "973DCA421D9AD8CD03E90A9101C091A25B5D", new UpdateItems(1, "[]") },
        { "97CD0231CA430BBAC4CD03E9119B05030A0C04070205060901C0C0", new SwapTowers([3, 10, 12, 4, 7], [2, 5, 6, 9, 1]) },
        { "97CD01A8CA42C968CACD03E91293010102C0C0", new TowerEffect(ENetTowerEFFType.VANISH, [2]) },
        { "9748CA42428BCCCD03E912940302080791CA40200000C0", new TowerEffect(ENetTowerEFFType.FROZEN, [8, 7], Seconds: 2.5f) },
        { "97CD0326CA4354B011CD03E9129404010901C0C0", new TowerEffect(ENetTowerEFFType.FROZEN_BY_TURN, [9], Waves: 1) },
        { "9749CA42428BCCCD03E90E9303060291CA3FC00000C0", new BlockBuff(new(3, 6), TypeStats.RANGE, 1.5f) },
        { "970CCA419AEEE7CD03E90095000101000292CA427C0000CA3F99999A91A94E6F726D616C426F74", new SpawnUnit("NormalBot", new(1, 1), BLOCKTYPE.GATE1, 2, 63, 1.2f) },
        { "97CD018BCA42C69C2ACD03E9009301001995CA41866666CA3FCCCCCDCA40DFCF74CA00000000CA4012183991A94E6F726D616C426F74",
            new SpawnUnitAt("NormalBot", new(6.994074f, 0, 2.2827284f), BLOCKTYPE.GATE1, 25, 16.8f, 1.6f) },
        { "97CCADCA42B4E5CECD03EA00940100140295CA42D20000CA3F4CCCCDCA40800000CA00000000CA4000000091A94A656C6C7946697368",
            new SpawnUnitAt("JellyFish", new(4, 0, 2), BLOCKTYPE.GATE1, 20, 105, 0.8f, Splits: 2) },
        { "9716CA41AB10F9CD03EA0192010494CA408D4BDBCA3F800000CA00000000CA3F99999AC0", new MoveUnit(1, 4, 4.4155097f, 1, 0, 1.2f) },
        { "9715CA41AAFFE8CD03EA0292010091CA3F800000C0", new KillUnit(1, IsThrough: false, 1) },
        { "971BCA41B3CCACCD03EA0392020193CA41700000CA41F00000CA40000000C0", new UnitEffect(2, ENetUnitEFFType.SLOW, 15, 30, 2) },
        { "97CCE7CA427C52B7CD03E903930B030091CA40400000C0", new StunUnit(11, IsByTower: false, 3) },
        { "97CCA5CA42B23B4ECD03EA03930E0400C0C0", new SplitUnit(14, 0) },
        { "97CCE8CA42F44FAACD03EA10921A02C0C0", new UnitActiveSkill(26, SkillBotState.VanSuc) },
        { "97CD0320CA437A8711CD03EA0B940C000307C091BB436865636B456E6447616D6520696E2077617665202D2074727565",
            new ChangeState(PVPSTATE.READYENDGAME, 0, 3, 7, "CheckEndGame in wave - true") },
        { "97CD031ECA437A84EFCD03EA0C920003C0C0", new ChangeBlood(0, 3) },
        { "97CD028DCA43632EEDCD03EA0D94020E0303C091AA5469646568756E746572", new DropUnit("Tidehunter", 2, 14, 3, 3) },
        { "9700CA000000000013C0C0C0", new Nothing(ENetAction.RESERVED) },
    };

    /// <summary>If a value moved to another position, two games of the same version would misunderstand each other without an error.</summary>
    [Theory]
    [MemberData(nameof(Recorded))]
    public void Every_action_keeps_its_places(string message, NetAction meaning)
    {
        // In the first row, 02 is the id, CD03EA the gid 1002 and 04 the action. 94 00 05 02 01
        // are the four iParams, which become 0, the cell (5, 2) and 1.
        var action = Read(Convert.FromHexString(message));
        Assert.Equal(Json.Write<object>(meaning), Json.Write<object>(NetAction.Read(action)!));
        // A meaning knows nothing of id, bTime and gid, so they are taken from the message. Then
        // every byte must match, in capitals, as ToHexString writes them.
        Assert.Equal(message, Convert.ToHexString(Write(meaning.Write() with { id = action.id, bTime = action.bTime, gid = action.gid })));
    }
}
