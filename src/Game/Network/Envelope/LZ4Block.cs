using System.Buffers.Binary;

namespace WindingKeep.Network;

/// <summary>The block format of LZ4: runs of plain bytes, each followed by a copy of bytes that came before.</summary>
static class LZ4Block
{
    const int ShortestCopy = 4, LongestDistance = ushort.MaxValue;
    /// <summary>The format wants a block to end in plain bytes: no copy begins in the last 12 or reaches into the last 5.</summary>
    const int NoCopyBegins = 12, NoCopyReaches = 5;
    const int HashBits = 14;

    /// <summary>The length of the block, or 0 when it does not fit into the target.</summary>
    public static int Compress(ReadOnlySpan<byte> input, Span<byte> target)
    {
        var output = new Output(target);
        var seen = new int[1 << HashBits];
        int plain = 0, at = 0;
        while (at <= input.Length - NoCopyBegins)
        {
            var next = BinaryPrimitives.ReadUInt32LittleEndian(input[at..]);
            ref var place = ref seen[(next * 2654435761u) >> (32 - HashBits)];
            var before = place - 1;
            place = at + 1;
            if (before < 0 || at - before > LongestDistance || BinaryPrimitives.ReadUInt32LittleEndian(input[before..]) != next)
            {
                at++;
                continue;
            }
            var length = ShortestCopy + input[(at + ShortestCopy)..^NoCopyReaches].CommonPrefixLength(input[(before + ShortestCopy)..]);
            output.Write(input[plain..at], at - before, length);
            plain = at += length;
        }
        output.Write(input[plain..], 0, 0);
        return output.Fits ? output.Length : 0;
    }

    /// <summary>False when the block is garbled or does not fill the target exactly.</summary>
    public static bool Decompress(ReadOnlySpan<byte> block, Span<byte> target)
    {
        int at = 0, made = 0;
        while (at < block.Length)
        {
            var token = block[at++];
            if (!ReadLength(block, ref at, token >> 4, out var plain) || plain > block.Length - at || plain > target.Length - made) return false;
            block.Slice(at, plain).CopyTo(target[made..]);
            (at, made) = (at + plain, made + plain);
            if (at == block.Length) return made == target.Length;

            if (block.Length - at < 2) return false;
            var distance = BinaryPrimitives.ReadUInt16LittleEndian(block[at..]);
            at += 2;
            if (distance == 0 || distance > made || !ReadLength(block, ref at, token & 15, out var length) || length > target.Length - made - ShortestCopy) return false;
            // Byte by byte: a copy may reach into what it is just writing.
            for (var end = made + length + ShortestCopy; made < end; made++) target[made] = target[made - distance];
        }
        return false;
    }

    static bool ReadLength(ReadOnlySpan<byte> block, ref int at, int length, out int total)
    {
        total = length;
        if (length < 15) return true;
        while (at < block.Length)
        {
            var more = block[at++];
            total += more;
            if (more < 255) return true;
            if (total > LZ4Codec.MostBytes) return false;
        }
        return false;
    }

    ref struct Output(Span<byte> target)
    {
        readonly Span<byte> target = target;

        public int Length { get; private set; }
        public bool Fits { get; private set; } = true;

        /// <summary>Plain bytes and, but for the last run, a copy.</summary>
        public void Write(ReadOnlySpan<byte> plain, int distance, int copied)
        {
            var copy = copied - ShortestCopy;
            if (plain.Length + plain.Length / 255 + Math.Max(0, copy) / 255 + 5 > target.Length - Length) Fits = false;
            if (!Fits) return;
            target[Length++] = (byte)(Math.Min(plain.Length, 15) << 4 | Math.Clamp(copy, 0, 15));
            WriteLength(plain.Length);
            plain.CopyTo(target[Length..]);
            Length += plain.Length;
            if (copied == 0) return;
            BinaryPrimitives.WriteUInt16LittleEndian(target[Length..], (ushort)distance);
            Length += 2;
            WriteLength(copy);
        }

        void WriteLength(int length)
        {
            if (length < 15) return;
            for (length -= 15; length >= 255; length -= 255) target[Length++] = 255;
            target[Length++] = (byte)length;
        }
    }
}
