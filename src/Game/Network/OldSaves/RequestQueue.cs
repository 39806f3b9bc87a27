using System.Text.RegularExpressions;

namespace WindingKeep.Network;

/// <summary>A request as text, to be sent later.</summary>
public sealed class RequestData
{
    public string functionName = "";
    public string requestData = "";
}

/// <summary>
/// Kept once what the server had not heard. Today every request is answered, or asked again to the letter, so nothing is put here by its
/// name: an old request among new ones would be refused.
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
        // Nobody who reads it may enter the account.
        World.Current.Log.Warning($"FUNC={request.functionName} - DATA={UpdateTokenInRequestData(request.requestData, "")}");
    }

    public bool TryDequeue(out RequestData? request) => _queue.TryDequeue(out request);

    /// <summary>In the name of whoever is signed in now.</summary>
    public static string UpdateTokenInRequestData(string request, string token) =>
        Gid().Replace(Token().Replace(request, _ => Json.Write(token)), UserInfo.Current.GID.ToString());

    [GeneratedRegex(@"(?<=""token""\s*:\s*)""(?:\\.|[^""\\])*""")]
    private static partial Regex Token();

    [GeneratedRegex(@"(?<=""GID""\s*:\s*)-?\d+")]
    private static partial Regex Gid();
}
