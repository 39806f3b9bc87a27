using System.Security.Cryptography;

namespace WindingKeep.Network;

/// <summary>Encrypts messages with the key that client and server share.</summary>
public sealed class TarvikAes
{
    public const int KeyBytes = 16;

    readonly byte[] key;

    public TarvikAes(byte[] key) => this.key = key.Length == KeyBytes ? key : throw new ArgumentException($"The payload key must have {KeyBytes} bytes");

    public TarvikAes(string keyInBase64) : this(Convert.FromBase64String(keyInBase64)) { }

    public static string GenerateIV() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(KeyBytes));

    public bool EncryptBytes(byte[] input, string iv, out byte[]? encrypted) => Try(iv, (aes, start) => aes.EncryptCbc(input, start), input, out encrypted);

    public bool DecryptBytes(byte[] cipherData, string iv, out byte[]? decrypted) => Try(iv, (aes, start) => aes.DecryptCbc(cipherData, start), cipherData, out decrypted);

    bool Try(string iv, Func<Aes, byte[], byte[]> work, byte[] input, out byte[]? result)
    {
        result = null;
        if (input.Length == 0) return false;
        try
        {
            using var aes = Aes.Create();
            aes.Key = key;
            result = work(aes, Convert.FromBase64String(iv));
            return true;
        }
        catch (Exception wrong) when (wrong is CryptographicException or FormatException or ArgumentException)
        {
            return false;
        }
    }
}
