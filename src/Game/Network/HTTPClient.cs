namespace WindingKeep.Network;

/// <summary>Called when no answer will come any more. The text is for the log.</summary>
public delegate void OnErrorResponse(string responseErr, bool isNetworkError);

/// <summary>
/// Sends requests to the game server and brings the answers to the game's own thread. Every request ends in exactly one call of
/// either onResponse or onFail. When the server can't be reached, onFail waits until the player has given up. Only the requests
/// of a player who has logged out since end without a call.
/// </summary>
public abstract class HTTPClient : SingletonMono<GameClient>
{
    public const int REQUEST_TIME_OUT = 10;
    const int MoreTime = 10, MostTime = 30;

    sealed record Exchange<T>(ServerRequest<T> Request, Action<T?> OnResponse, OnErrorResponse? OnFail, bool ShowLoading, bool IgnoreError,
        int TimeOut, int Visit, bool IsLook, bool IsRepeated = false) where T : class;

    /// <summary>How long the end of the game waits for the last requests. A server whose disk was asleep or is busy takes seconds.</summary>
    static readonly TimeSpan longestGoodbye = TimeSpan.FromSeconds(5);

    /// <summary>Sends the requests one after the other, in the order in which the player made them.</summary>
    readonly SemaphoreSlim turns = new(1);
    /// <summary>A queue of their own for requests that the game makes by itself, so that the player never waits for them.</summary>
    readonly SemaphoreSlim lookTurns = new(1);
    ServerConnection? connection;
    TarvikAes? cipher;
    int shownLoadings, underway, questions, visit;

    /// <summary>True when there is a server to ask.</summary>
    public bool IsConnected => cipher is not null;

    /// <summary>The server's address without a path. The hubs for chat and duels are found there too.</summary>
    public string BaseURL => connection?.Address.GetLeftPart(UriPartial.Authority) ?? "";

    /// <summary>True while nothing answers at the server's address.</summary>
    public bool IsLastConnectTimeOut { get; private set; }

    /// <summary>True while an answer is awaited, or the player is asked whether to try again. Either shows whether the server is back.</summary>
    protected bool IsAsking => underway + questions > 0;

    /// <summary>
    /// True when the copy of the account may be out of date: an answer got lost, or a repeated request got the answer of its
    /// first attempt.
    /// </summary>
    protected bool IsOutdated { get; set; }

    public void Connect(string url, string key)
    {
        if (connection is { } before) _ = CloseAfterwards(before);
        (connection, cipher) = (new ServerConnection(url), new TarvikAes(key));
    }

    /// <summary>Closes the old connection once the requests that were made before have used it.</summary>
    async Task CloseAfterwards(ServerConnection before)
    {
        await turns.WaitAsync().ConfigureAwait(false);
        before.Dispose();
        turns.Release();
    }

    /// <summary>Drops the answers to all requests made until now: they must not reach the next player.</summary>
    protected void ForgetRequests() => (visit, questions) = (visit + 1, 0);

    /// <summary>Lets the requests get through that were sent just before the game ends.</summary>
    protected override void OnDestroy()
    {
        if (connection is null) return;
        turns.WaitAsync().Wait(longestGoodbye);
        connection.Dispose();
    }

    /// <summary>
    /// Sends a request. onResponse gets null for an empty answer. With ignoreError the player isn't told of failures. Pass isLook
    /// for a request that changes nothing on the server: it doesn't wait for the others.
    /// </summary>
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
        // What the player can put right, like a full disk, is shown even with ignoreError.
        if (!exchange.IgnoreError || answer.Delivery == Delivery.PutOff) PlayerNotices.Instance?.SayError(Localization.Get(answer.Reason ?? "NetworkError"));
        exchange.OnFail?.Invoke(answer.Failure, answer.IsOffline);
    }

    /// <summary>Asks the player whether to try again. Returns false in a game without an interface.</summary>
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
