using System.Security.Cryptography;

namespace WindingKeep.Server;

/// <summary>
/// The key that encrypts messages between game and server. It comes from the environment, else it is made once and stored where only the
/// user can read it.
/// </summary>
public static class PayloadKey
{
    public const string Setting = "WINDING_KEEP_PAYLOAD_KEY";

    /// <exception cref="InvalidDataException">The setting is no key.</exception>
    public static string Find(string folder)
    {
        if (Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } given)
            return IsKey(given) ? given : throw new InvalidDataException($"{Setting} must be {TarvikAes.KeyBytes} bytes in Base64");
        var file = new SafeFile(Path.Combine(folder, "payload.key"));
        if (file.Read(IsKey) is { } kept) return kept;
        var made = Convert.ToBase64String(RandomNumberGenerator.GetBytes(TarvikAes.KeyBytes));
        file.Write(made);
        return made;
    }

    static bool IsKey(string text) => Convert.TryFromBase64String(text, new byte[TarvikAes.KeyBytes], out var length) && length == TarvikAes.KeyBytes;
}
