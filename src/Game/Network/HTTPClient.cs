namespace WindingKeep.Network;

/// <summary>No answer will come any more. The text is for the log.</summary>
public delegate void OnErrorResponse(string responseErr, bool isNetworkError);

/// <summary>
/// Sends requests to the game server and brings the answers to the game's own thread. Every request ends in exactly one of
/// its two continuations; when the server cannot be reached, not before the player has given up. Only what a player asked who
/// has left since ends without a word.
/// </summary>
public abstract class HTTPClient : SingletonMono<GameClient>
{
    public const int REQUEST_TIME_OUT = 10;
    const int MoreTime = 10, MostTime = 30;

    sealed record Exchange<T>(ServerRequest<T> Request, Action<T?> OnResponse, OnErrorResponse? OnFail, bool ShowLoading, bool IgnoreError,
        int TimeOut, int Visit, bool IsLook, bool IsRepeated = false) where T : class;

    /// <summary>A disk that was asleep or is busy keeps the server for seconds.</summary>
    static readonly TimeSpan longestGoodbye = TimeSpan.FromSeconds(5);

    /// <summary>The server hears one request after the other, as the player made them.</summary>
    readonly SemaphoreSlim turns = new(1);
    /// <summary>What the game looks up by itself keeps no player waiting.</summary>
    readonly SemaphoreSlim lookTurns = new(1);
    ServerConnection? connection;
    TarvikAes? cipher;
    int shownLoadings, underway, questions, visit;

    /// <summary>Has a server to ask.</summary>
    public bool IsConnected => cipher is not null;

    /// <summary>Where the server is found, without a path. Whatever listens beside the requests is there too.</summary>
    public string BaseURL => connection?.Address.GetLeftPart(UriPartial.Authority) ?? "";

    /// <summary>Nobody answers at the server's address.</summary>
    public bool IsLastConnectTimeOut { get; private set; }

    /// <summary>An answer is awaited, or whether to ask again. It will tell by itself whether the server is back.</summary>
    protected bool IsAsking => underway + questions > 0;

    /// <summary>The account may be another one by now: an answer got lost, or is the same as when it was asked for first.</summary>
    protected bool IsOutdated { get; set; }

    public void Connect(string url, string key)
    {
        if (connection is { } before) _ = CloseAfterwards(before);
        (connection, cipher) = (new ServerConnection(url), new TarvikAes(key));
    }

    /// <summary>What was asked by the old way still goes by it.</summary>
    async Task CloseAfterwards(ServerConnection before)
    {
        await turns.WaitAsync().ConfigureAwait(false);
        before.Dispose();
        turns.Release();
    }

    /// <summary>Answers to what was asked until now must not reach the next player.</summary>
    protected void ForgetRequests() => (visit, questions) = (visit + 1, 0);

    /// <summary>What was just sent when the game ends still gets through.</summary>
    protected override void OnDestroy()
    {
        if (connection is null) return;
        turns.WaitAsync().Wait(longestGoodbye);
        connection.Dispose();
    }

    /// <summary>An answer without content is none. With errors ignored the player hears of no failure. A look changes nothing, so that it may be heard out of turn.</summary>
    public void SendRequest<T>(string funcName, string data, Action<T?> onResponse, bool showLoading = false, bool ignoreError = false,
        OnErrorResponse? onFail = null, int customTimeOut = 0, bool isLook = false) where T : class
    {
        if (!IsConnected) throw new InvalidOperationException("The game has no server to ask");
        var seconds = customTimeOut > 0 ? customTimeOut : REQUEST_TIME_OUT;
        Send(new Exchange<T>(new ServerRequest<T>(funcName, data, cipher!), onResponse, onFail, showLoading, ignoreError, seconds, visit, isLook), seconds);
    }

    void Send<T>(Exchange<T> exchange, int seconds) where T : class
    {
        if (exchange.ShowLoading)
        {
            shownLoadings++;
            PlayerNotices.Instance?.ShowWaiting(true);
        }
        if (!exchange.IsLook) underway++;
        var (world, way, queue) = (World, connection!, exchange.IsLook ? lookTurns : turns);
        var turn = queue.WaitAsync();
        _ = Task.Run(async () =>
        {
            await turn.ConfigureAwait(false);
            var answer = await exchange.Request.Send(way, seconds).ConfigureAwait(false);
            queue.Release();
            world.Enqueue(() => OnRequestFinish(exchange, answer, seconds));
        });
    }

    void OnRequestFinish<T>(Exchange<T> exchange, ServerAnswer<T> answer, int seconds) where T : class
    {
        if (this == null) return;
        if (!exchange.IsLook) underway--;
        if (exchange.ShowLoading && --shownLoadings == 0) PlayerNotices.Instance?.ShowWaiting(false);
        IsLastConnectTimeOut |= answer.IsOffline;
        try
        {
            if (exchange.Visit != visit) return;
            IsOutdated |= exchange.IsRepeated;
            if (answer.Delivery == Delivery.Answered) exchange.OnResponse(answer.Value);
            else Fail(exchange, answer, seconds);
        }
        finally
        {
            if (answer.Delivery is Delivery.Answered or Delivery.Refused or Delivery.PutOff or Delivery.Garbled) IsLastConnectTimeOut = false;
        }
    }

    void Fail<T>(Exchange<T> exchange, ServerAnswer<T> answer, int seconds) where T : class
    {
        World.Log.Note($"A request failed: {answer.Failure}");
        if (!exchange.IgnoreError && answer.Delivery != Delivery.Refused && OnRequestNetworkError(exchange, answer, seconds)) return;
        // What the player can change is said also when the game goes on without an answer.
        if (!exchange.IgnoreError || answer.Delivery == Delivery.PutOff) PlayerNotices.Instance?.SayError(Localization.Get(answer.Reason ?? "NetworkError"));
        exchange.OnFail?.Invoke(answer.Failure, answer.IsOffline);
    }

    /// <summary>False in a game without an interface.</summary>
    bool OnRequestNetworkError<T>(Exchange<T> exchange, ServerAnswer<T> answer, int seconds) where T : class
    {
        if (PlayerNotices.Instance is not { } player) return false;
        questions++;
        player.AskToRetry(Localization.Get(answer.Question),
            () =>
            {
                if (exchange.Visit == visit) questions--;
                Send(exchange with { IsRepeated = true },
                    answer.Delivery == Delivery.TimedOut ? Math.Max(exchange.TimeOut, Math.Min(exchange.TimeOut + MoreTime, MostTime)) : seconds);
            },
            () =>
            {
                if (exchange.Visit != visit) return;
                questions--;
                exchange.OnFail?.Invoke(answer.Failure, answer.IsOffline);
            });
        return true;
    }
}
