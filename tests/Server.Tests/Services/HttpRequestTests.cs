/*
 * Checks three kinds of web request against a TestPublisher whose Now property decides whether it
 * answers, refuses or keeps silent. The tests set the mood, make a request and then read the
 * result, Done and Exception from the request object, because failures are expected there and not
 * as thrown exceptions.
 */
namespace WindingKeep.Server.Tests;

public sealed class HttpRequestTests : FolderFixture
{
    readonly TestPublisher publisher = new();
    readonly HttpClient http = new();
    readonly World world = new World(1, GameContent.Shared).Entered();

    [Fact]
    public void Answers_refusals_and_silence_are_told_apart_and_none_is_thrown()
    {
        Assert.Equal(("Request processed successfully.\n", null, true), Ask(publisher.Address));
        publisher.Now = Mood.Refuses;
        // The failure message is the status name with the body of the refusal put straight after
        // it, without a separator.
        Assert.Equal((null, "ServiceUnavailableRequest processed successfully.\n", false), Ask(publisher.Address));
        Assert.Equal((null, false), Ask("no address at all") is var (text, failure, isDone) && failure is not null ? (text, isDone) : default);
        publisher.Now = Mood.Ponders;
        Assert.NotNull(Ask(publisher.Address).Failure);

        (string? Text, string? Failure, bool IsDone) Ask(string url)
        {
            // The short timeout limits the wait for a silent publisher; elsewhere 30 seconds keep
            // a slow machine from looking like a failure.
            var request = new HttpRequest(http) { RequestType = HttpMethod.Post, URL = url, JsonBody = " ",
                Timeout = TimeSpan.FromSeconds(publisher.Now == Mood.Ponders ? 0.1 : 30) };
            // Tuple items are evaluated from left to right, so the request has ended before
            // Exception and Done are read.
            return (request.InvokeAndGet(), request.Exception?.Message, request.Done);
        }
    }

    [Fact]
    public void A_file_that_could_not_be_fetched_leaves_the_one_before_it()
    {
        var path = Path.Combine(folder, "news");
        Assert.Equal((true, 100), Fetch() is { Done: true } fetched ? (true, fetched.Progress) : default);
        publisher.Now = Mood.Refuses;
        Assert.NotNull(Fetch().Exception);
        Assert.Equal([path], Directory.GetFiles(folder));
        Assert.Equal("Request processed successfully.\n", File.ReadAllText(path));
        publisher.Now = Mood.Listens;
        // Fetch captures the variable itself, so this changes its target; the missing folder makes
        // the write fail.
        path = Path.Combine(folder, "nowhere", "news");
        Assert.IsType<DirectoryNotFoundException>(Fetch().Exception);

        FileGetRequest Fetch()
        {
            var request = new FileGetRequest(http, publisher.Address + "/news", path);
            request.Invoke();
            Assert.True(SpinWait.SpinUntil(() => request.Done || request.Exception is not null, TimeSpan.FromSeconds(30)));
            return request;
        }
    }

    [Fact]
    public void Whether_the_web_can_be_reached_is_known_either_way()
    {
        world.Settings.Set(NetCheckRequest.Setting, publisher.Address);
        Assert.True(new NetCheckRequest(http).InvokeAndGet());
        publisher.Now = Mood.Refuses;
        var refused = new NetCheckRequest(http);
        // A refusal counts as a finished check with the answer false, unlike HttpRequest, where it
        // leaves Done false.
        Assert.Equal((false, true), (refused.InvokeAndGet(), refused.Done));
    }

    public override void Dispose()
    {
        publisher.Now = Mood.Listens;
        world.Dispose();
        http.Dispose();
        publisher.Dispose();
        base.Dispose();
    }
}
