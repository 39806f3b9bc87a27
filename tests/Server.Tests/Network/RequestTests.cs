/*
 * Sends a request from the game to a small web server that cuts the first connections, and follows
 * what the player is asked and which callback runs. Serve notes the bodies in bodies and counts
 * lost down, while the test plays the game until a dialog or a callback comes. The bodies show
 * afterwards how often the request was sent and whether it stayed the same.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace WindingKeep.Server.Tests;

/// <summary>Requests whose connection is cut, and the player's choice to send them again.</summary>
public sealed class RequestTests
{
    readonly List<string> bodies = [];
    int lost;

    /// <summary>Cuts the first connections, and answers later requests with nothing.</summary>
    async Task Serve(HttpContext http)
    {
        using var reader = new StreamReader(http.Request.Body);
        // The body is read before the cut, so lost requests are on record too.
        bodies.Add(await reader.ReadToEndAsync());
        if (lost-- > 0) http.Abort();
    }

    WebApplication Open()
    {
        var host = WebApplication.CreateSlimBuilder().Build();
        host.Urls.Add("http://127.0.0.1:0");
        host.MapPost("/request", Serve);
        // Started on a pool thread, so that the blocking wait can't hold up the work it waits for.
        Task.Run(() => host.StartAsync()).GetAwaiter().GetResult();
        return host;
    }

    /// <summary>
    /// In turn: one loss and a yes, then an answer; two losses, a yes and then a refusal; and a
    /// quiet request, which fails at the first loss without asking.
    /// </summary>
    [Theory]
    [InlineData(1, false, 0, 1, 0)]
    [InlineData(2, false, 1, 0, 1)]
    [InlineData(1, true, 0, 0, 1)]
    public void A_lost_request_is_sent_again_as_it_was_when_the_player_wants(int losses, bool isQuiet, int declined, int answers, int failures)
    {
        lost = losses;
        using var host = Open();
        using var game = new PlayedGame();
        var client = GameClient.Instance!;
        client.Connect(host.Urls.Single() + "/", TarvikAes.GenerateIV());
        var (answered, failed) = (0, 0);

        client.SendRequest<ExDataBase>("Ask", "{}", _ => answered++, showLoading: true, ignoreError: isQuiet, onFail: (_, _) => failed++);
        // Counts the remaining dialogs down. With two losses and declined at 1, the first dialog
        // gets a yes and the second is closed; with declined at 0 none is refused.
        for (var dialogs = isQuiet ? 0 : losses; dialogs > 0; dialogs--)
        {
            game.Until(() => PopupConfirm.Instance is not null);
            // While the player is being asked, the request has neither succeeded nor failed.
            Assert.Equal((0, 0), (answered, failed));
            Assert.Null(PopupNetworkLoading.Instance);
            if (dialogs == declined) PopupConfirm.Instance!.OnBackBtnClick();
            else PopupConfirm.Instance!.OnYesClick();
        }
        game.Until(() => answered + failed > 0);
        // Leaves time for a second callback, which would be one too many.
        game.Run(1);
        Assert.Equal((answers, failures), (answered, failed));
        Assert.Null(PopupNetworkLoading.Instance);
        Assert.Equal(isQuiet ? 1 : 2, bodies.Count);
        Assert.Single(bodies.Distinct());
    }
}
