using System.Text.RegularExpressions;

namespace WindingKeep.Network;

/// <summary>A request as text, to be sent later.</summary>
public sealed class RequestData
{
    public string functionName = "";
    public string requestData = "";
}

/// <summary>
/// Once kept the requests that the server had not received. Today every request is answered or sent again unchanged, so the
/// method that adds one by name does nothing: an old request among new ones would be refused.
/// </summary>
public sealed partial class RequestQueue
{
    readonly Queue<RequestData> _queue = [];

    public bool allowRequest = true;
    public bool hasError;

    public int Count => _queue.Count;

    public void Enqueue(string functionName, string requestData) { }

    public void Enqueue(RequestData request)
    {
        _queue.Enqueue(request);
        // Logged without the token, because a reader could sign in with it.
        World.Current.Log.Warning($"FUNC={request.functionName} - DATA={UpdateTokenInRequestData(request.requestData, "")}");
    }

    public bool TryDequeue(out RequestData? request) => _queue.TryDequeue(out request);

    /// <summary>Replaces the token, and the player's id by that of the player who is signed in now.</summary>
    public static string UpdateTokenInRequestData(string request, string token) =>
        Gid().Replace(Token().Replace(request, _ => Json.Write(token)), UserInfo.Current.GID.ToString());

    [GeneratedRegex(@"(?<=""token""\s*:\s*)""(?:\\.|[^""\\])*""")]
    private static partial Regex Token();

    [GeneratedRegex(@"(?<=""GID""\s*:\s*)-?\d+")]
    private static partial Regex Gid();
}
