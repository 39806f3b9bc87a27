namespace WindingKeep.Engine;

/// <summary>Effects for a whole mix.</summary>
static class RoomEffect
{
    static readonly int[] Sizes = [683, 797, 929, 1087, 1237, 1429, 1637, 1867];

    /// <summary>Squeezes the loud parts together, which gives more punch at the same peak.</summary>
    public static void Drive(SoundClip clip, float amount)
    {
        float peak = clip.Peak(), whole = peak / MathF.Tanh(amount);
        foreach (float[] side in (float[][])[clip.Left, clip.Right])
            for (int i = 0; i < side.Length; i++) side[i] = whole * MathF.Tanh(amount * side[i] / peak);
    }

    /// <summary>
    /// Returns the echo of a small warm room: eight loops of unequal length feed each other. For looping music the echo
    /// starts with that of the music's end, and overwrites the clip it was given.
    /// </summary>
    public static SoundClip Room(SoundClip dry, double seconds, bool loop)
    {
        const int Ring = 2048;
        var loops = new float[Ring * 8];
        float[] keep = Array.ConvertAll(Sizes, size => (float)Math.Pow(10, -3 * size / (seconds * Synth.Rate))), soft = new float[8];
        var wet = loop ? dry : new SoundClip(dry.Length);
        for (int i = loop ? -Math.Min(dry.Length, (int)(seconds * Synth.Rate)) : 0; i < dry.Length; i++)
        {
            int at = i < 0 ? i + dry.Length : i;
            float sum = 0;
            for (int k = 0; k < 8; k++) sum += soft[k] += 0.4f * (loops[(i - Sizes[k] & Ring - 1) * 8 + k] - soft[k]);
            for (int k = 0; k < 8; k++) loops[(i & Ring - 1) * 8 + k] = (k % 2 == 0 ? dry.Left[at] : dry.Right[at]) + keep[k] * (soft[k] - sum / 4);
            if (i < 0) continue;
            wet.Left[i] = 0.35f * (soft[0] + soft[2] - soft[4] - soft[6]);
            wet.Right[i] = 0.35f * (soft[1] + soft[3] - soft[5] - soft[7]);
        }
        return wet;
    }
}
