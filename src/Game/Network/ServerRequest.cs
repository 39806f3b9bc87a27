using System.Net.Sockets;

namespace WindingKeep.Network;

/// <summary>
/// How an attempt to reach the server ended. A garbled answer may be that of a request which was carried out; one that was put off
/// will be as soon as what stands in its way is gone.
/// </summary>
enum Delivery { Answered, Refused, PutOff, Garbled, Disconnected, TimedOut }

/// <summary>The answer, none where the server had nothing to say, or what went wrong: for the log, and the name of a text for the player.</summary>
sealed record ServerAnswer<T>(Delivery Delivery, T? Value = null, string Failure = "", bool IsOffline = false, string? Reason = null) where T : class
{
    public string Question => Reason ?? (Delivery == Delivery.Garbled ? "NetworkError" : "TimeOutDisconnect");
}

/// <summary>One request in its sealed form. Sent again it is the same to the letter, so that the server can tell it from a new one.</summary>
sealed class ServerRequest<T>(string name, string text, TarvikAes cipher) where T : class
{
    KeyValuePair<string, string>[]? form;

    /// <summary>Seals, sends and reads on the thread that calls it; every failure comes back as an answer.</summary>
    public async Task<ServerAnswer<T>> Send(ServerConnection connection, int seconds)
    {
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        using var message = new HttpRequestMessage(HttpMethod.Post, connection.Address);
        message.Headers.ConnectionClose = true;
        try
        {
            message.Content = new FormUrlEncodedContent(form ??= Seal());
            using var answer = await connection.Http.SendAsync(message, limit.Token).ConfigureAwait(false);
            return Open(await answer.Content.ReadAsStringAsync(limit.Token).ConfigureAwait(false));
        }
        catch (OperationCanceledException)
        {
            return new(Delivery.TimedOut, Failure: "The server does not answer", IsOffline: !ServerConnection.WasReached(message));
        }
        catch (Exception broken) when (broken is HttpRequestException or IOException or SocketException)
        {
            var socket = SocketFailure(broken);
            return new(Delivery.Disconnected, Failure: socket is null ? broken.Message : $"HttpRequestError SocketErrorCode = {socket}", IsOffline: socket is not null);
        }
        // Whatever else goes wrong: somebody waits for an end.
        catch (Exception wrong)
        {
            return new(Delivery.Garbled, Failure: wrong.Message);
        }
    }

    /// <summary>A connection that breaks in the middle hides its reason a level deeper than one that never stood.</summary>
    static SocketError? SocketFailure(Exception? broken)
    {
        for (; broken is not null; broken = broken.InnerException)
            if (broken is SocketException { SocketErrorCode: not SocketError.Success } socket) return socket.SocketErrorCode;
        return null;
    }

    KeyValuePair<string, string>[] Seal()
    {
        var iv = TarvikAes.GenerateIV();
        return [new(name, ReadText.CompressString(text, iv, cipher)), new("iv", iv)];
    }

    ServerAnswer<T> Open(string body)
    {
        if (body.Length == 0) return new(Delivery.Answered);
        var fields = JsonSerializer.Deserialize<Dictionary<string, string>>(body) ?? [];
        if (fields.GetValueOrDefault("er") is { Length: > 0 } error)
            return fields.GetValueOrDefault("again") is { Length: > 0 } reason ? new(Delivery.PutOff, Failure: error, Reason: reason) : new(Delivery.Refused, Failure: error);
        if (fields.GetValueOrDefault("data") is not { Length: > 0 } data) return new(Delivery.Answered);
        return new(Delivery.Answered, Json.Read<T>(ReadText.DecompressString(data, fields.GetValueOrDefault("iv") ?? "", cipher)));
    }
}
