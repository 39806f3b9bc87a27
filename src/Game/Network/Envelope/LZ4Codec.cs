using System.Buffers.Binary;
using Block = K4os.Compression.LZ4.LZ4Codec;

namespace WindingKeep.Network;

/// <summary>
/// Compresses bytes. The header holds two lengths: the original and the stored one. Bytes that don't shrink are stored as they
/// are.
/// </summary>
public static class LZ4Codec
{
    const int Header = 8;
    /// <summary>No block can unpack to more than this many times its size.</summary>
    const int MostGrowth = 255;

    /// <summary>More than any honest message holds. A header that promises more is refused before memory is reserved for it.</summary>
    public const int MostBytes = 64 << 20;

    public static byte[] Wrap(ReadOnlySpan<byte> input)
    {
        var block = new byte[Header + input.Length];
        var stored = input.Length == 0 ? 0 : Block.Encode(input, block.AsSpan(Header));
        if (stored <= 0 || stored >= input.Length)
        {
            stored = input.Length;
            input.CopyTo(block.AsSpan(Header));
        }
        BinaryPrimitives.WriteInt32LittleEndian(block, input.Length);
        BinaryPrimitives.WriteInt32LittleEndian(block.AsSpan(4), stored);
        return block[..(Header + stored)];
    }

    public static byte[] Unwrap(ReadOnlySpan<byte> input, int mostBytes = MostBytes)
    {
        if (input.Length < Header) throw new InvalidDataException("A packed message is too short");
        var length = BinaryPrimitives.ReadInt32LittleEndian(input);
        var stored = BinaryPrimitives.ReadInt32LittleEndian(input[4..]);
        if (length < 0 || length > mostBytes || stored < 0 || stored > input.Length - Header) throw new InvalidDataException("A packed message has wrong lengths");
        var block = input.Slice(Header, stored);
        if (stored >= length) return block.ToArray();
        if (length / MostGrowth > stored) throw new InvalidDataException("A packed message promises more than it holds");
        var unpacked = new byte[length];
        return Block.Decode(block, unpacked) == length ? unpacked : throw new InvalidDataException("A packed message is garbled");
    }
}
