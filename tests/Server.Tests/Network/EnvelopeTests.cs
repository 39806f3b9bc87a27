/*
 * Checks how a text is packed, sealed and opened again, from the LZ4 bytes up to the Base64 that
 * travels. The bytes in packed were laid out by hand, so reading them doesn't depend on the
 * packer; the round trips then test packer and reader against each other. The remaining tests hand
 * over altered lengths, garbled blocks and unusable keys, and expect InvalidDataException or
 * ArgumentException.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace WindingKeep.Server.Tests;

public class EnvelopeTests
{
    /// <summary>
    /// Key bytes run from 1 to 16 and start bytes from 101 to 116. They share no value, so mixing
    /// up the two can't go unnoticed.
    /// </summary>
    static readonly byte[] key = [.. Enumerable.Range(1, 16).Select(i => (byte)i)];
    static readonly byte[] iv = [.. Enumerable.Range(101, 16).Select(i => (byte)i)];

    /// <summary>"abcd", then eight bytes copied from four back, then "efghi": put together by hand.</summary>
    static readonly byte[] packed = [17, 0, 0, 0, 13, 0, 0, 0, 0x44, .. "abcd"u8, 4, 0, 0x50, .. "efghi"u8];

    [Fact]
    public void A_message_put_together_by_hand_is_read()
    {
        using var aes = Aes.Create();
        aes.Key = key;
        var data = Convert.ToBase64String(aes.EncryptCbc(packed, iv));
        Assert.Equal("abcdabcdabcdefghi", ReadText.DecompressString(data, Convert.ToBase64String(iv), new TarvikAes(key)));
    }

    [Fact]
    public void Texts_of_all_sizes_come_back_and_repetition_shrinks()
    {
        var cipher = new TarvikAes(key);
        var random = new Random(5);
        // The sizes sit around the places where LZ4 changes its ways: 12 and 13 near the end rules
        // of a block, and 270 = 15 + 255, where a length needs one more byte.
        foreach (var size in (int[])[0, 1, 11, 12, 13, 17, 100, 270, 4000, 200_000])
            foreach (var letters in (int[])[1, 3, 60])
            {
                var text = string.Concat(Enumerable.Range(0, size).Select(_ => (char)(' ' + random.Next(letters))));
                var start = TarvikAes.GenerateIV();
                var sent = ReadText.CompressString(text, start, cipher);
                Assert.True(ReadText.IsBase64String(sent));
                Assert.Equal(text, ReadText.DecompressString(sent, start, cipher));
            }
        // A length grows by at most 255 per extra byte, so 100,000 equal bytes need about 392 of
        // them.
        Assert.InRange(LZ4Codec.Wrap(new byte[100_000]).Length, 8, 500);
        Assert.Equal(new byte[8], LZ4Codec.Wrap([]));
        // Random bytes don't shrink and are stored as they are: 8 + 100 = 108.
        Assert.Equal(108, LZ4Codec.Wrap(RandomNumberGenerator.GetBytes(100)).Length);
    }

    [Fact]
    public void Lengths_that_lie_are_refused()
    {
        // Only the pair (17, 13) fits these bytes. With 18 or 16 the block unpacks to another
        // length than it says, and the huge lengths must be refused though just 13 bytes follow.
        foreach (var (length, stored) in ((int, int)[])[(-1, 13), (17, -1), (17, 14), (18, 13), (16, 13), (int.MaxValue, 13), (60 << 20, 13)])
        {
            var lie = packed.ToArray();
            BinaryPrimitives.WriteInt32LittleEndian(lie, length);
            BinaryPrimitives.WriteInt32LittleEndian(lie.AsSpan(4), stored);
            Assert.Throws<InvalidDataException>(() => LZ4Codec.Unwrap(lie));
        }
        Assert.Throws<InvalidDataException>(() => LZ4Codec.Unwrap(packed.AsSpan(0, 7)));
    }

    [Fact]
    public void Garbled_blocks_do_no_harm()
    {
        var whole = LZ4Codec.Wrap(Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 300).Select(i => $"tower {i % 7}, "))));
        var random = new Random(7);
        for (var i = 0; i < 20_000; i++)
        {
            var garbled = whole.ToArray();
            // One to three bytes change, from index 8 on. The two lengths stay right, so the
            // damage reaches the unpacking itself.
            for (var n = random.Next(1, 4); n > 0; n--) garbled[random.Next(8, garbled.Length)] = (byte)random.Next(256);
            var wrong = Record.Exception(() => LZ4Codec.Unwrap(garbled));
            Assert.True(wrong is null or InvalidDataException, wrong?.ToString());
        }
    }

    [Fact]
    public void A_wrong_key_or_a_missing_start_is_said()
    {
        var start = TarvikAes.GenerateIV();
        var sent = ReadText.CompressString("hello", start, new TarvikAes(key));
        Assert.Throws<InvalidDataException>(() => ReadText.DecompressString(sent, "", new TarvikAes(key)));
        // The 13 bytes of header and text are padded to 16, which makes 24 Base64 characters.
        // Without the last four, 15 bytes remain, which is no whole AES block.
        Assert.Throws<InvalidDataException>(() => ReadText.DecompressString(sent[..^4], start, new TarvikAes(key)));
        Assert.Throws<ArgumentException>(() => new TarvikAes("c2hvcnQ="));
    }
}
