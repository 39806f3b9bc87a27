/*
 * Signs in to a running server with a sealed request that is a constant, and opens the answer with
 * an AES and LZ4 reader written out here. Since both sides of the game use the same packing code,
 * a mistake they share would pass their own round trips; here it would show. Open decrypts and
 * checks the lengths, Unpack expands the block, and Length reads the long counts within it.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace WindingKeep.Server.Tests;

/// <summary>Seals and opens messages by hand, without any of the game's own code for it.</summary>
public sealed class HandmadeRequestTests : FolderFixture
{
    const string Key = "AQIDBAUGBwgJCgsMDQ4PEA==", Iv = "ZWZnaGlqa2xtbm9wcXJzdA==";

    /// <summary>A sealed sign-in: {"DeviceID":"handhand...","GID":0,"token":"",...}. The device is "hand" twelve times, packed as one copy.</summary>
    const string SignIn =
        "zlsjr5vmEk0EizaYws7l6m+rnPEXJdBwMRlJXvJ8OGKWey3kLNm6VM/AnW8ift8dK99p9UnqZSAgWiIJ51zSvMhUqhxBmDX+qHunXJgZqQpb2p6ApKH9uyTE" +
        "+uEmKq4hYzBhqA4CjQ8BRsf/9nZ8w7eoCvqygIT+06yWLmNxdg9r1Em4NnVhlANNLH4Omh/f1bzva9qZpQPXalR+nVFBtw==";

    [Fact]
    public async Task The_server_reads_a_form_of_fixed_bytes_and_answers_in_kind()
    {
        // The key file must be there before the server is created, because SignIn can be opened
        // only with this key.
        await File.WriteAllTextAsync(Path.Combine(folder, "payload.key"), Key);
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0");
        await host.StartAsync();
        using var http = new HttpClient();
        // Base64 may contain plus signs, which a form reads as spaces, so both values are escaped.
        using var form = new StringContent($"RequestLogin={Uri.EscapeDataString(SignIn)}&iv={Uri.EscapeDataString(Iv)}", Encoding.ASCII, "application/x-www-form-urlencoded");
        using var sent = await http.PostAsync(new Uri(host.Urls.Single() + "/game/request"), form);
        using var answer = JsonDocument.Parse(await sent.Content.ReadAsStringAsync());

        // The answer is sealed with a start of its own, which comes along in the field iv.
        using var login = JsonDocument.Parse(Open(answer.RootElement.GetProperty("data").GetString()!, answer.RootElement.GetProperty("iv").GetString()!));
        Assert.Equal(0, login.RootElement.GetProperty("ErrorCode").GetInt32());
        Assert.True(login.RootElement.GetProperty("UInfo").GetProperty("GID").GetInt64() > 0);
        Assert.NotEmpty(login.RootElement.GetProperty("Token").GetString()!);
    }

    /// <summary>
    /// Eight bytes of lengths come before the text. If the stored length is below the full length
    /// the text is packed, and if they are equal it follows as it is.
    /// </summary>
    static string Open(string data, string iv)
    {
        using var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(Key);
        var packed = aes.DecryptCbc(Convert.FromBase64String(data), Convert.FromBase64String(iv));
        var (length, stored) = (BinaryPrimitives.ReadInt32LittleEndian(packed), BinaryPrimitives.ReadInt32LittleEndian(packed.AsSpan(4)));
        Assert.Equal(packed.Length - 8, stored);
        var text = stored < length ? Unpack(packed.AsSpan(8)) : packed[8..];
        Assert.Equal(length, text.Length);
        return Encoding.UTF8.GetString(text);
    }

    static byte[] Unpack(ReadOnlySpan<byte> block)
    {
        var text = new List<byte>();
        for (var at = 0; at < block.Length;)
        {
            var token = block[at++];
            for (var plain = Length(block, token >> 4, ref at); plain > 0; plain--) text.Add(block[at++]);
            // The last sequence has plain bytes only. Without this stop, a distance would be read
            // behind the end of the block.
            if (at == block.Length) break;
            var distance = block[at++] | block[at++] << 8;
            // Bytes are copied one by one because a copy may reach into what it has just written:
            // a distance of 4 and a count of 8 repeat the last four bytes twice. The list grows
            // with each byte, so the same distance moves along.
            for (var copied = Length(block, token & 15, ref at) + 4; copied > 0; copied--) text.Add(text[^distance]);
        }
        return [.. text];
    }

    /// <summary>
    /// A count below 15 is complete. At 15, further bytes are added until one is below 255: 15,
    /// 255, 0 gives 270, and 15, 25 gives 40, which with the 4 added by the caller is a copy of 44.
    /// </summary>
    static int Length(ReadOnlySpan<byte> block, int length, ref int at)
    {
        for (var more = length == 15 ? 255 : 0; more == 255; length += more) more = block[at++];
        return length;
    }
}
