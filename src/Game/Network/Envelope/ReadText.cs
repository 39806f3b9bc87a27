using System.Text;
using System.Text.RegularExpressions;

namespace WindingKeep.Network;

/// <summary>Turns messages into the text that is sent: compressed, encrypted and in Base64. Without a cipher they aren't encrypted.</summary>
public static partial class ReadText
{
    public static string CompressString(string str, string iv, TarvikAes? cipher)
    {
        var packed = LZ4Codec.Wrap(Encoding.UTF8.GetBytes(str));
        if (cipher is null) return Convert.ToBase64String(packed);
        return cipher.EncryptBytes(packed, iv, out var sealedText) ? Convert.ToBase64String(sealedText!) : throw new InvalidDataException("Fail encrypt data");
    }

    /// <summary>Throws a <see cref="FormatException"/> or an <see cref="InvalidDataException"/> for anything that is wrong with the text.</summary>
    /// <param name="mostBytes">Messages that would unpack to more are refused beforehand.</param>
    public static string DecompressString(string compressedStr, string iv, TarvikAes? cipher, int mostBytes = LZ4Codec.MostBytes)
    {
        var packed = Convert.FromBase64String(compressedStr);
        if (cipher is not null && !cipher.DecryptBytes(packed, iv, out packed)) throw new InvalidDataException("Fail decrypt data");
        return Encoding.UTF8.GetString(LZ4Codec.Unwrap(packed, mostBytes));
    }

    public static bool IsBase64String(string s) => s.Trim() is var text && text.Length % 4 == 0 && Base64().IsMatch(text);

    [GeneratedRegex(@"^[a-zA-Z0-9\+/]*={0,3}\z")]
    private static partial Regex Base64();
}
