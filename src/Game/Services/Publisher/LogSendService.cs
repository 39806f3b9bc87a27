namespace WindingKeep.Services;

/// <summary>
/// Sends records to the publisher in batches. The latest records are kept, also after the end of the game. A record leaves the
/// queue only when it has arrived: one that was refused or lost is sent again unchanged in the next batch. Without a publisher
/// nothing is sent.
/// </summary>
public sealed class LogSendService
{
    const int Limit = 100;
    const string Accepted = "Request processed successfully.";
    static readonly TimeSpan pause = TimeSpan.FromSeconds(15), timeout = TimeSpan.FromSeconds(60);

    static readonly WorldLocal<LogSendService> records = new(static () => new LogSendService("Request_Queue", "/event-log-v2"));
    static readonly WorldLocal<LogSendService> tests = new(static () => new LogSendService("Request_Queue_Test", "/event-log-v2", isTest: true));
    static readonly WorldLocal<LogSendService> analytics = new(static () => new LogSendService("Analytics_Queue", "/analytics"));
    static readonly WorldLocal<LogSendService> attribution = new(static () => new LogSendService("Attribution_Queue", "/attribution"));

    /// <summary>Each record is turned into text when the text is first needed, outside the game's thread.</summary>
    readonly KLimitQueue<Lazy<string>> waiting = new(Limit);
    /// <summary>Records that are being sent by themselves, without a batch, and haven't been answered yet.</summary>
    readonly KQueue<Lazy<string>> alone = new();
    /// <summary>These three are kept here because other threads can't look them up.</summary>
    readonly PublisherEntrance publisher = PublisherEntrance.Current;
    readonly KDataPool pool = KDataPool.Instance;
    readonly Log log = World.Current.Log;
    readonly string key, path;
    readonly bool isTest;
    volatile AnalyticConfig config = KorvanConfig.Instance<AnalyticConfig>();
    RepeatAction? flushing;

    LogSendService(string key, string path, bool isTest = false)
    {
        (this.key, this.path, this.isTest) = (key, path, isTest);
        foreach (var text in pool.GetOrDefault<string[]>(key) ?? []) waiting.Enqueue(new Lazy<string>(text));
        KorvanConfig.OnUpdateFromNet += () => config = KorvanConfig.Instance<AnalyticConfig>();
    }

    public static LogSendService Instance => records.Value;
    /// <summary>Sends all records a second time, to an address where their arrival can be tested.</summary>
    public static LogSendService Tests => tests.Value;
    public static LogSendService Analytics => analytics.Value;
    public static LogSendService Attribution => attribution.Value;

    public int Count => waiting.Count + alone.Count;

    string BatchUrl => isTest ? config.kCoreAnalyticTestingBatchUrl : publisher.Address + "/batch" + path;
    string SingleUrl => isTest ? config.kCoreAnalyticTestingSingleUrl : publisher.Address + path;

    /// <summary>Starts sending. Test records wait for the start of the services, because only then is it known whether a test is on.</summary>
    public void Begin()
    {
        if (flushing is not null || !publisher.HasAddress) return;
        flushing = new RepeatAction(isTest ? new WaitInit(FlushQueue) : new UnitAction(FlushQueue), pause);
        flushing.Schedule();
    }

    void FlushQueue()
    {
        if (isTest && !config.kCoreAnalyticTesting) return;
        var batch = waiting.ToArray();
        if (batch.Length == 0 || !config.kCoreAnalyticShouldNotSendLogToServer && !Post(BatchUrl, Write(batch), IsBatchAccepted)) return;
        waiting.Remove(batch);
        Remember();
    }

    public void Enqueue(PlainLog record)
    {
        waiting.Enqueue(TextOf(record, publisher.Address + path));
        Remember();
    }

    static Lazy<string> TextOf(PlainLog record, string url) => new(() => Json.Write(new DataWrapper(record, url)));

    /// <summary>
    /// Keeps all records that haven't arrived for the next start. Reads alone before waiting: a record may move to waiting in
    /// between, and would be missed in the other order.
    /// </summary>
    void Remember() => pool.Save(key, new Lazy<string>(() =>
    {
        var told = alone.ToArray();
        return Write(waiting.ToArray().Union(told));
    }));

    static string Write(IEnumerable<Lazy<string>> texts) => Json.Write(texts.Select(static text => text.Value).ToArray());

    /// <summary>Sends a record at once, for what is reported when the game is left. If it doesn't arrive, it goes with the next batch.</summary>
    public void SendNow(PlainLog record)
    {
        var (url, text) = (SingleUrl, TextOf(record, SingleUrl));
        SendNow([text], () => Post(url, text.Value, answer => IsAccepted(answer, record.Event)));
    }

    /// <summary>Sends several records at once, as a batch of their own.</summary>
    public void SendNow(IEnumerable<PlainLog> many)
    {
        var texts = many.Select(record => TextOf(record, publisher.Address + path)).ToArray();
        if (texts.Length > 0) SendNow(texts, () => Post(BatchUrl, Write(texts), IsBatchAccepted));
    }

    void SendNow(Lazy<string>[] texts, Func<bool> post)
    {
        var isOpen = flushing is not null && !config.kCoreAnalyticShouldNotSendLogToServer;
        (isOpen ? alone : waiting).EnqueueAll(texts);
        Remember();
        if (isOpen) KThreadService.Current.Run(new UnitAction(() =>
        {
            if (!post()) waiting.EnqueueAll(texts);
            foreach (var text in texts) alone.Remove(text);
            Remember();
        }));
    }

    bool Post(string url, string body, Func<string, bool> isAccepted)
    {
        var request = new HttpRequest(publisher.Http)
        {
            RequestType = HttpMethod.Post, URL = url, JsonBody = body, Timeout = timeout,
            HttpVersion = config.kCoreAnalyticTestHttpV2 ? System.Net.HttpVersion.Version20 : System.Net.HttpVersion.Version11,
        };
        return request.InvokeAndGet() is { Length: > 0 } answer && isAccepted(string.Concat(answer.Where(static sign => !char.IsControl(sign))));
    }

    bool IsAccepted(string answer, string what)
    {
        if (answer == Accepted) return true;
        log.Warning($"{what} has been sent failed with the response of: {answer}");
        return false;
    }

    /// <summary>
    /// Returns false for an answer that isn't the publisher's, like the login page of a hotel's network. Records that the
    /// publisher couldn't use count as accepted, because he doesn't want them again.
    /// </summary>
    bool IsBatchAccepted(string answer)
    {
        try
        {
            if (Json.Read<BatchProcessResponse>(answer) is not { successCount: not null } result) return false;
            foreach (var error in result.errors ?? []) log.Warning($"{error.data} has been sent failed with the response of: {error.exception}");
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
