using System.Net.Sockets;

namespace WindingKeep.Network;

/// <summary>
/// How an attempt to reach the server ended. After a garbled answer the request may have been carried out. A request that was put
/// off can be carried out as soon as the obstacle is gone, like a full disk.
/// </summary>
enum Delivery { Answered, Refused, PutOff, Garbled, Disconnected, TimedOut }

/// <summary>
/// The answer, which is null when the server had nothing to say, or what went wrong: Failure is for the log, Reason names a text
/// for the player.
/// </summary>
sealed record ServerAnswer<T>(Delivery Delivery, T? Value = null, string Failure = "", bool IsOffline = false, string? Reason = null) where T : class
{
    public string Question => Reason ?? (Delivery == Delivery.Garbled ? "NetworkError" : "TimeOutDisconnect");
}

/// <summary>One encrypted request. When it is sent again it is the same to the letter, so that the server can tell it from a new one.</summary>
sealed class ServerRequest<T>(string name, string text, TarvikAes cipher) where T : class
{
    KeyValuePair<string, string>[]? form;

    /// <summary>Encrypts, sends and reads on the calling thread. Never throws: every failure is returned as an answer.</summary>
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
        // The caller waits for an end, so any other failure is returned too.
        catch (Exception wrong)
        {
            return new(Delivery.Garbled, Failure: wrong.Message);
        }
    }

    /// <summary>
    /// Finds the socket error among the inner exceptions. It is a level deeper when a connection breaks than when none could be
    /// made.
    /// </summary>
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
