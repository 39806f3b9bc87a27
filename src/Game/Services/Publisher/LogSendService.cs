using System.Text.Json;

namespace WindingKeep.Services;

/// <summary>
/// Keeps the latest records, also over the end of the game, and brings them to the publisher in batches. One leaves the queue
/// only when it has arrived: what was refused or lost goes with the next batch, to the letter as it was. Without a publisher
/// nothing is sent.
/// </summary>
public sealed class LogSendService
{
    sealed record Delivery(HttpRequest Request, Lazy<string>[] Sent, Func<string, bool> IsAccepted);

    const int Limit = 100;
    const float SecondsBetween = 15;
    const string Accepted = "Request processed successfully.";
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(60);

    static readonly WorldLocal<LogSendService> records = new(static () => new LogSendService("Request_Queue", "/event-log-v2"));
    static readonly WorldLocal<LogSendService> tests = new(static () => new LogSendService("Request_Queue_Test", "/event-log-v2"));
    static readonly WorldLocal<LogSendService> analytics = new(static () => new LogSendService("Analytics_Queue", "/analytics"));
    static readonly WorldLocal<LogSendService> attribution = new(static () => new LogSendService("Attribution_Queue", "/attribution"));

    /// <summary>Each becomes a text when that is first needed, beside the game.</summary>
    readonly KLimitQueue<Lazy<string>> waiting = new(Limit);
    readonly List<Delivery> deliveries = [];
    readonly string key, path;
    bool hasBegun;

    LogSendService(string key, string path)
    {
        (this.key, this.path) = (key, path);
        foreach (var text in KDataPool.Instance.GetOrDefault<string[]>(key) ?? []) waiting.Enqueue(new Lazy<string>(text));
    }

    public static LogSendService Instance => records.Value;
    /// <summary>All records once more, for whoever tries out how they are received.</summary>
    public static LogSendService Tests => tests.Value;
    public static LogSendService Analytics => analytics.Value;
    public static LogSendService Attribution => attribution.Value;

    public int Count => waiting.Count;

    static AnalyticConfig Config => KorvanConfig.Instance<AnalyticConfig>();

    static string Address => PublisherEntrance.Current.Address;

    string BatchUrl => this == Tests ? Config.kCoreAnalyticTestingBatchUrl : Address + "/batch" + path;
    string SingleUrl => this == Tests ? Config.kCoreAnalyticTestingSingleUrl : Address + path;

    public void Begin()
    {
        if (hasBegun || !PublisherEntrance.Current.HasAddress) return;
        hasBegun = true;
        KGameObj.Host.StartRoutine(Flush());
    }

    public void Enqueue(PlainLog log) => Enqueue(log, Address + path);

    Lazy<string> Enqueue(PlainLog log, string url)
    {
        var text = new Lazy<string>(() => Json.Write(new DataWrapper(log, url)));
        waiting.Enqueue(text);
        Remember();
        return text;
    }

    void Remember()
    {
        var kept = waiting.ToArray();
        KDataPool.Instance.Save(key, new Lazy<string>(() => Write(kept)));
    }

    static string Write(Lazy<string>[] texts) => Json.Write(Array.ConvertAll(texts, static text => text.Value));

    IEnumerator<Wait> Flush()
    {
        while (true)
        {
            var batch = waiting.ToArray().Except(deliveries.SelectMany(static delivery => delivery.Sent)).ToArray();
            if (Config.kCoreAnalyticShouldNotSendLogToServer) Forget(batch);
            else if (batch.Length > 0)
            {
                yield return Wait.For(KGameObj.Host.StartRoutine(Follow(Post(BatchUrl, () => Write(batch), batch, IsBatchAccepted))));
            }
            yield return Wait.Real(SecondsBetween);
        }
    }

    Delivery Post(string url, Func<string> body, Lazy<string>[] sent, Func<string, bool> isAccepted)
    {
        var request = new HttpRequest(url, body) { Timeout = timeout, HttpVersion = Config.kCoreAnalyticTestHttpV2 ? System.Net.HttpVersion.Version20 : System.Net.HttpVersion.Version11 };
        var delivery = new Delivery(request.Invoke(), sent, isAccepted);
        deliveries.Add(delivery);
        return delivery;
    }

    void Settle(Delivery delivery)
    {
        if (!deliveries.Remove(delivery)) return;
        if (delivery.Request.Result is { Length: > 0 } answer && delivery.IsAccepted(string.Concat(answer.Where(static sign => !char.IsControl(sign))))) Forget(delivery.Sent);
    }

    void Forget(Lazy<string>[] gone)
    {
        if (gone.Length == 0) return;
        waiting.Remove(gone);
        Remember();
    }

    /// <summary>The page of a hotel's network is no answer. What the publisher could not use he doesn't want again.</summary>
    static bool IsBatchAccepted(string answer)
    {
        try
        {
            if (Json.Read<BatchProcessResponse>(answer) is not { successCount: not null } result) return false;
            foreach (var error in result.errors ?? []) World.Current.Log.Warning($"{error.data} has been sent failed with the response of: {error.exception}");
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>For what is told when the game is left. If it doesn't get through, it goes with the next batch.</summary>
    public void SendNow(PlainLog log)
    {
        var url = SingleUrl;
        var text = Enqueue(log, url);
        if (!hasBegun || Config.kCoreAnalyticShouldNotSendLogToServer) return;
        var delivery = Post(url, () => text.Value, [text], answer =>
        {
            if (answer == Accepted) return true;
            World.Current.Log.Warning($"{log.Event} has been sent failed with the response of: {answer}");
            return false;
        });
        KGameObj.Host.StartRoutine(Follow(delivery));
    }

    IEnumerator<Wait> Follow(Delivery delivery)
    {
        yield return Wait.Until(() => delivery.Request.IsOver);
        Settle(delivery);
    }

    /// <summary>What is under way when the game ends may still arrive.</summary>
    public static void SayGoodbye()
    {
        if (!PublisherEntrance.Current.HasAddress) return;
        var open = new[] { Instance, Tests, Analytics, Attribution }.SelectMany(static service => service.deliveries.Select(delivery => (service, delivery))).ToArray();
        HttpRequest.WaitFor(open.Select(static one => one.delivery.Request), PublisherEntrance.Current.LongestGoodbye);
        foreach (var (service, delivery) in open) service.Settle(delivery);
    }
}
