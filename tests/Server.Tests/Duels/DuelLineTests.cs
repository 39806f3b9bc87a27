/*
 * Plays one duel between two complete games over the network, one of them through a Road that the
 * test can break. The duel room moves only when the local function Pass advances it, one usual
 * frame at a time, paced against the wall clock. The test goes from building to a wave, breaks the
 * line, waits for the reconnection and the next building phase, compares the boards and lets one
 * player resign.
 */
using WindingKeep.Players;

namespace WindingKeep.Server.Tests;

/// <summary>Two whole games that duel over the network.</summary>
public sealed class DuelLineTests : SharedTown
{
    /// <summary>How many times faster than real time the games run. Messages are no faster than usual.</summary>
    const double Haste = 12;

    /// <summary>
    /// PlayedGame.Battle is static, so the lookup has to run within In for the game that is meant.
    /// </summary>
    static PvpController Duel(PlayedGame game) => In(game, static () => (PvpController)PlayedGame.Battle.FindMode(BattleMode.PvP)!);

    static GetPVPBattleResultResponse? Result(PlayedGame game)
    {
        GetPVPBattleResultResponse? last = null;
        In(game, () =>
        {
            // Listens before it asks, so that the answer can't slip by; Until then lets the game
            // run until an answer has come.
            BattlePvpClient.Instance!.ResultCame += (answer, _) => last = answer;
            GameClient.Instance!.RequestGetLastPVPBattle();
            game.Until(() => last is not null);
        });
        return last;
    }

    [Fact]
    public void Two_games_find_each_other_go_on_after_the_line_broke_and_hear_who_has_won()
    {
        var room = Room;
        // Without a clock of its own the room stands still between the frames that Pass gives it.
        room.HasClock = false;
        using var road = new Road(Access("Mira"));
        var (mira, tomm) = (Play(road.Access, "Mira"), Play(Access("Tomm"), "Tomm"));
        PlayedGame[] both = [mira, tomm];
        foreach (var game in both)
            In(game, static () =>
            {
                GameClient.Instance!.RequestChoosePvPHero(0, static () => BattlePvpClient.Instance!.StartConnection());
                BattlePvpClient.Instance!.Heard += static (news, _) =>
                {
                    if (news == DuelNews.Connected) BattlePvpClient.Instance!.RequestFindBattle();
                };
            });
        Pass(() => both.All(static game => Duel(game).gameState == PVPSTATE.CHOOSETOWER));
        foreach (var game in both)
            In(game, () =>
            {
                ScriptedPlayer.Create("greedy", 1).Prepare();
                Duel(game).PressStart();
            });
        Pass(() => both.All(static game => Duel(game).gameState == PVPSTATE.INWAVE));
        // Counted before the break: only a higher number proves a new connection, since
        // ConnectionReady alone could still describe the old one.
        var before = road.ConnectionCount;
        road.Break();
        // At real speed: reconnecting can take long on a busy machine, and a player who is away for too long has lost.
        Pass(() => road.ConnectionCount > before && In(mira, static () => BattlePvpClient.Instance!.ConnectionReady), haste: 1);
        Pass(() => both.All(static game => Duel(game).gameState == PVPSTATE.CHOOSETOWER && Duel(game).battleTime > 5));
        // Each game draws its own board as mainfield and the opponent's as pvpTeam2Field, hence
        // the crosswise comparison.
        Assert.Equal(Towers(Duel(mira).mainfield), Towers(Duel(tomm).pvpTeam2Field));
        Assert.Equal(Towers(Duel(tomm).mainfield), Towers(Duel(mira).pvpTeam2Field));
        // Two empty boards would be equal too and prove nothing.
        Assert.NotEmpty(Towers(Duel(mira).mainfield));

        In(tomm, static () => BattlePvpClient.Instance!.RequestQuitBattle());
        Pass(() => both.All(static game => Duel(game).gameState == PVPSTATE.ENDGAME));
        Assert.Equal((PvpResult.WIN, PvpResult.LOSE), (Result(mira)!.result!.Result, Result(tomm)!.result!.Result));

        void Pass(Func<bool> isReached, double haste = Haste)
        {
            // With a haste of 12 a frame lasts a twelfth of its usual time on the wall clock, with
            // 1 the whole of it. The room advances by the full frame either way.
            var frame = Stopwatch.GetTimestamp();
            Until(() =>
            {
                while (Stopwatch.GetElapsedTime(frame).TotalSeconds * haste < Clock.UsualFrame) Thread.Yield();
                frame = Stopwatch.GetTimestamp();
                room.Advance(Clock.UsualFrame);
                return isReached();
            });
        }
    }

    /// <summary>
    /// Lists the towers in the order of board.blocks, so equal boards must also keep their cells in
    /// the same order.
    /// </summary>
    static string[] Towers(BattlefieldController board) =>
        [.. board.blocks.Where(static cell => cell._towerController is not null)
            .Select(static cell => $"{cell.postion} {cell._towerController!._infor.codeName} {cell._towerController._level}")];
}
