using Microsoft.AspNetCore.SignalR;

namespace WindingKeep.Server.Tests;

public sealed class FarGameTests
{
    /// <summary>A connection whose messages all wait until <see cref="Hear"/> is called.</summary>
    sealed class DeafLine : ISingleClientProxy
    {
        readonly TaskCompletionSource ears = new();

        public void Hear() => ears.SetResult();

        public Task SendCoreAsync(string method, object?[] args, CancellationToken cancellationToken = default) => ears.Task;

        public Task<T> InvokeCoreAsync<T>(string method, object?[] args, CancellationToken cancellationToken) => throw new NotSupportedException();
    }

    [Fact]
    public void A_line_is_given_up_when_its_game_takes_nothing_more()
    {
        var (line, isCut) = (new DeafLine(), false);
        var game = new FarGame(line, () => isCut = true);
        Say(100);
        line.Hear();
        Say(200);
        Assert.False(isCut);

        game = new FarGame(new DeafLine(), () => isCut = true);
        Say(101);
        Assert.True(isCut);

        void Say(int times)
        {
            for (; times > 0; times--) game.OnUserDisconnected(1);
        }
    }
}
