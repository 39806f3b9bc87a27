using Microsoft.AspNetCore.SignalR;
using WindingKeep.Workbench;

namespace WindingKeep.Server.Tests;

public sealed class FarGameTests
{
    /// <summary>A connection whose messages all wait until <see cref="Hear"/> is called.</summary>
    sealed class DeafLine : ISingleClientProxy
    {
        readonly TaskCompletionSource ears = new();

        public int Boards { get; private set; }

        public void Hear() => ears.SetResult();

        public Task SendCoreAsync(string method, object?[] args, CancellationToken cancellationToken = default)
        {
            if (method == nameof(IPvPClient.OnSyncTowersOnBoard)) Boards++;
            return ears.Task;
        }

        public Task<T> InvokeCoreAsync<T>(string method, object?[] args, CancellationToken cancellationToken) => throw new NotSupportedException();
    }

    [Fact]
    public void A_line_is_given_up_when_what_waits_for_its_game_fills_the_memory()
    {
        var (line, isCut) = (new DeafLine(), false);
        var game = new FarGame(line, () => isCut = true);
        Say(3);
        line.Hear();
        Say(9);
        Assert.False(isCut);

        game = new FarGame(new DeafLine(), () => isCut = true);
        Say(5);
        Assert.True(isCut);

        void Say(int megabytes)
        {
            for (; megabytes > 0; megabytes--) game.OnUserSendPackAction("duel", 1, [new() { iParams = new int[1 << 18] }]);
        }
    }

    /// <summary>
    /// Two accomplices could fill the server's memory so: one shows boards, the other takes nothing. And an honest player whose line only
    /// falters must not be cut off by the opponent's boards, whether they are few and large or many and empty.
    /// </summary>
    [Theory]
    [InlineData(7, 8000)]
    [InlineData(4097, 0)]
    public void Boards_do_not_pile_up_without_end_for_a_game_that_takes_nothing(int cells, int letters)
    {
        using var pair = new DuelPair();
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        var line = new DeafLine();
        pair.Hall.ContinueBattle(DuelPair.Second, new FarGame(line, static () => Assert.Fail("Nobody can cut off an opponent")), "duel", 0);
        PvPAction[] board = [.. Enumerable.Repeat(new NetAction.KillTower(NetAction.KillTower.Any, new(1, 1)).Write() with { sParams = [new string('x', letters)] }, cells)];
        for (var times = 0; times < 90; times++) pair.Hall.SyncTowersOnBoard(DuelPair.First, "duel", board.Length, board);
        Assert.InRange(line.Boards, 1, 30);
        for (var times = 0; times < 4000; times++) pair.Hall.SyncTowersOnBoard(DuelPair.First, "duel", 0, []);
        // A game that reconnects all the time shows its board as often, and isn't punished for it.
        Assert.Equal((false, 0), (pair.IsOver, pair.Duel.A.Lies));
    }
}
