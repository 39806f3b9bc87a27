namespace WindingKeep.Engine;

/// <summary>Stereo samples.</summary>
public sealed class SoundClip(float[] left, float[] right)
{
    public SoundClip(int length) : this(new float[length], new float[length]) { }

    public float[] Left => left;
    public float[] Right => right;
    public int Length => left.Length;

    /// <summary>Adds another clip. What runs over the end is added at the start.</summary>
    public void Add(SoundClip clip, int at, float leftGain = 1, float rightGain = 1)
    {
        for (int done = 0; done < clip.Length;)
        {
            int start = (at + done) % Length, count = Math.Min(clip.Length - done, Length - start);
            Add(left.AsSpan(start, count), clip.Left.AsSpan(done, count), leftGain);
            Add(right.AsSpan(start, count), clip.Right.AsSpan(done, count), rightGain);
            done += count;
        }
    }

    static void Add(Span<float> to, ReadOnlySpan<float> from, float gain)
    {
        int i = 0, width = Vector<float>.Count;
        for (; i <= to.Length - width; i += width) (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * gain).CopyTo(to[i..]);
        for (; i < to.Length; i++) to[i] += from[i] * gain;
    }

    public float Peak() => Math.Max(1e-9f, Math.Max(left.Max(MathF.Abs), right.Max(MathF.Abs)));

    /// <summary>Returns the loudness in LUFS (ITU-R BS.1770, without gate) of the loudest stretch of this many seconds.</summary>
    public double Loudness(double seconds)
    {
        int hop = Synth.Rate / 20, window = Math.Max(1, (int)(seconds * 20));
        var energy = new double[Length / hop + 1 + window];
        foreach (float[] side in (float[][])[left, right])
        {
            var heard = (float[])side.Clone();
            Voice.Filter(heard, [1887], 0.707, high: 1.585f, band: 1.781f, low: 1);
            Voice.Filter(heard, [38], 0.5, high: 1);
            for (int i = 0; i * hop < Length; i++)
                foreach (float sample in heard.AsSpan(i * hop, Math.Min(hop, Length - i * hop))) energy[i] += sample * sample;
        }
        double sum = 0, most = 1e-12;
        for (int i = 0; i < energy.Length; i++) most = Math.Max(most, sum += energy[i] - (i < window ? 0 : energy[i - window]));
        return 10 * Math.Log10(most / (window * hop)) - 0.691;
    }

    /// <summary>Returns the clip without its inaudible end, during which the music would still be ducked.</summary>
    public SoundClip Trim()
    {
        var (end, floor) = (Length, Peak() / 1000);
        while (end > 1 && MathF.Max(MathF.Abs(left[end - 1]), MathF.Abs(right[end - 1])) < floor) end--;
        return new(left[..end], right[..end]);
    }

    /// <summary>Returns left and right samples in turn, in 16 bits.</summary>
    public short[] ToShorts()
    {
        var samples = new short[Length * 2];
        for (int i = 0; i < Length; i++) (samples[2 * i], samples[2 * i + 1]) = ((short)(left[i] * short.MaxValue), (short)(right[i] * short.MaxValue));
        return samples;
    }

    /// <summary>Brings the clip to a loudness in LUFS, but never its peak above -1 dB.</summary>
    public SoundClip Level(double loud, double seconds)
    {
        float gain = MathF.Min((float)Math.Pow(10, (loud - Loudness(seconds)) / 20), 0.89f / Peak());
        for (int i = 0; i < Length; i++) (left[i], right[i]) = (left[i] * gain, right[i] * gain);
        return this;
    }
}
