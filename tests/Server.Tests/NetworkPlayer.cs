/*
 * Plays a client that speaks the server's wire format. SignIn sends the device ID through Ask and
 * keeps the answer in Login, from which later calls take the GID and token, so sign in before
 * asking for anything that belongs to an account. Ask seals a request and opens the answer, while
 * the Post overloads send raw fields or a raw body for tests of malformed input.
 */
using System.Net.Http.Json;

namespace WindingKeep.Server.Tests;

/// <summary>A client that talks to a server as the game does: over the network, in sealed messages.</summary>
/// <param name="from">The address that a proxy before the server would report for this client.</param>
sealed class NetworkPlayer(string address, string folder, string from = "") : IDisposable
{
    readonly HttpClient http = new() { BaseAddress = new Uri(address), DefaultRequestHeaders = { { "X-Forwarded-For", from } } };
    readonly TarvikAes cipher = new(PayloadKey.Find(folder));

    public LoginResponse Login { get; private set; } = new();

    public long GID => Login.UInfo!.GID;

    public async Task<LoginResponse> SignIn(string device = "my device") => Login = await Ask<LoginResponse>("RequestLogin", new LoginRequest { DeviceID = device });

    /// <summary>
    /// Overwrites GID and token in the request it is given. Before a sign-in they are 0 and an
    /// empty text.
    /// </summary>
    public async Task<T> Ask<T>(string name, GIDRequest request)
    {
        (request.GID, request.token) = (Login.UInfo?.GID ?? 0, Login.Token ?? "");
        var iv = TarvikAes.GenerateIV();
        var answer = await Post((name, ReadText.CompressString(Json.Write<object>(request), iv, cipher)), ("iv", iv));
        // The answer must be sealed with an IV of its own, not the one just sent.
        Assert.NotEqual(iv, answer["iv"]);
        return Json.Read<T>(ReadText.DecompressString(answer["data"], answer["iv"], cipher))!;
    }

    public async Task<Dictionary<string, string>> Post(params (string Name, string Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(fields.Select(f => KeyValuePair.Create(f.Name, f.Value)));
        return await Post(form);
    }

    public async Task<Dictionary<string, string>> Post(string body, string contentType)
    {
        using var content = new StringContent(body);
        // StringContent sets a content type itself, so that one goes first. Adding without
        // validation lets even a malformed type reach the server.
        content.Headers.Remove("Content-Type");
        content.Headers.TryAddWithoutValidation("Content-Type", contentType);
        return await Post(content);
    }

    async Task<Dictionary<string, string>> Post(HttpContent form)
    {
        using var sent = await http.PostAsync(new Uri(ServerHost.Path, UriKind.Relative), form);
        return (await sent.Content.ReadFromJsonAsync<Dictionary<string, string>>())!;
    }

    public void Dispose() => http.Dispose();
}
