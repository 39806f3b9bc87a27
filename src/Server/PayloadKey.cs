using System.Security.Cryptography;

namespace WindingKeep.Server;

/// <summary>The key for the messages: from a setting, else one of its own, made once and kept where only the user can read it.</summary>
public static class PayloadKey
{
    public const string Setting = "WINDING_KEEP_PAYLOAD_KEY";

    public static string Find(string folder)
    {
        if (Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } given) return given;
        var file = new SafeFile(Path.Combine(folder, "payload.key"));
        if (file.Read(IsKey) is { } kept) return kept;
        var made = Convert.ToBase64String(RandomNumberGenerator.GetBytes(TarvikAes.KeyBytes));
        file.Write(made);
        return made;
    }

    static bool IsKey(string text) => Convert.TryFromBase64String(text, new byte[TarvikAes.KeyBytes], out var length) && length == TarvikAes.KeyBytes;
}
