namespace WindingKeep.Engine;

/// <summary>Renders one note of one layer: wave, filters, loudness curve.</summary>
static class Voice
{
    /// <summary>Samples between two updates of everything that changes over time.</summary>
    const int Block = 16;

    public static SoundClip Render(Layer layer, double pitch, double tune, double hold, int seed)
    {
        double[] amp = layer.Amp ?? [0.002, 0.2];
        var samples = new float[(int)(Synth.Rate * (amp is [_, _, _, var release] ? hold + release : amp[0] + amp[1])) + 1];
        if (layer.Wave == Wave.Noise) Noise(samples, (uint)seed);
        else if (layer.Wave == Wave.Pluck) Pluck(samples, Hertz(pitch), amp[1]);
        else Oscillate(samples, layer, pitch);
        // Filters follow the pitch half way.
        double shift = Math.Pow(2, tune / 24);
        if (layer.Low != null) Filter(samples, layer.Low, layer.Q, shift, low: 1);
        if (layer.High != null) Filter(samples, layer.High, layer.Q, shift, high: 1);
        if (layer.Band != null) Filter(samples, layer.Band, layer.Q, shift, band: (float)(1 / layer.Q));
        float from = 0;
        for (int start = 0; start < samples.Length; start += Block)
        {
            float to = Level(amp, hold, (start + Block) / (double)Synth.Rate), slope = (to - from) / Block;
            foreach (ref float sample in samples.AsSpan(start, Math.Min(Block, samples.Length - start))) sample *= from += slope;
            from = to;
        }
        return new(samples, samples);
    }

    static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>
    /// Returns the value of a curve like [800, 0.1, 200] (from 800 to 200 within 0.1 s, and so on) at a time. Hertz change in
    /// even ratios, semitones in even steps.
    /// </summary>
    static double At(double[] points, double time, bool ratio)
    {
        int i = 0;
        for (; i + 2 < points.Length && time >= points[i + 1]; i += 2) time -= points[i + 1];
        if (i + 2 >= points.Length) return points[i];
        double from = points[i], to = points[i + 2], part = time / points[i + 1];
        return ratio ? from * Math.Pow(to / from, part) : from + (to - from) * part;
    }

    /// <summary>Returns the loudness at a time: attack, decay and, for held notes, sustain and release.</summary>
    static float Level(double[] amp, double hold, double time)
    {
        double rise = Math.Min(1, time / amp[0]), fall = Fall((time - amp[0]) / amp[1]);
        if (amp is [_, _, var sustain, var release]) fall = (sustain + (1 - sustain) * fall) * Fall((time - hold) / release);
        return (float)(rise * rise * (3 - 2 * rise) * fall);
    }

    /// <summary>Falls from 1 to exactly 0, quickly at first, slowly at the end.</summary>
    static double Fall(double part) => part <= 0 ? 1 : part < 1 ? (1 - part) * (1 - part) * (1 - part) * (1 - part) : 0;

    static void Oscillate(float[] samples, Layer layer, double pitch)
    {
        float phase = 0, other = 0, step = 0, otherStep = 0, depth = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % Block == 0)
            {
                double time = i / (double)Synth.Rate, bend = layer.Bend == null ? 0 : At(layer.Bend, time, ratio: false);
                if (layer.Vibrato is [var speed, var width, .. var late]) bend += width * Math.Sin(Math.Tau * speed * time) * (late is [var slow] ? Math.Min(1, time / slow) : 1);
                step = (float)(Hertz(pitch + bend) / Synth.Rate);
                if (layer.Fm is [var ratio, var most, var fall]) (otherStep, depth) = (step * (float)ratio, (float)(most / Math.Tau * Fall(time / fall)));
            }
            samples[i] = layer.Wave switch { Wave.Triangle => Triangle(phase), Wave.Saw => Saw(phase, step), _ => Sine(phase + depth * Sine(other)) };
            (phase, other) = (phase + step, other + otherStep);
            (phase, other) = (phase - (int)phase, other - (int)other);
        }
    }

    // A full turn is 1. All waves begin at zero and rise.
    static float Triangle(float turns) => 1 - 4 * Math.Abs(turns + 0.25f - MathF.Floor(turns + 0.25f) - 0.5f);

    /// <summary>Calculates the sine as a power series of the triangle wave.</summary>
    static float Sine(float turns)
    {
        float x = Triangle(turns), square = x * x;
        return x * (1.5707963f - square * (0.6459641f - square * (0.0796926f - square * (0.0046818f - square * 0.00016f))));
    }

    /// <summary>A saw wave whose jump is rounded over two samples, because a sharp one would add false tones.</summary>
    static float Saw(float turns, float step)
    {
        float away = (turns - 0.5f) / step, bend = 1 - Math.Min(1, Math.Abs(away));
        return 2 * turns - (turns < 0.5f ? 0 : 2) + (away < 0 ? -bend * bend : bend * bend);
    }

    static void Noise(float[] samples, uint state)
    {
        for (int i = 0; i < samples.Length; i++) samples[i] = (int)(state = state * 1664525 + 1013904223) / 2147483648f;
    }

    /// <summary>A plucked string, pulled aside at a tenth of its length: the shape runs round in a loop and loses its edges.</summary>
    static void Pluck(float[] samples, double hertz, double decay)
    {
        double period = Synth.Rate / hertz - 1;
        int size = (int)(period - 0.2);
        float rest = (float)(period - size), tuning = (1 - rest) / (1 + rest), keep = (float)Math.Pow(10, -3 / (hertz * decay));
        var loop = new float[size];
        for (int i = 0; i < size; i++) loop[i] = 2 * Math.Min(i / (0.1f * size), (size - i) / (0.9f * size)) - 1;
        float last = 0, older = 0, lastSoft = 0, tuned = 0;
        for (int i = 0, place = 0; i < samples.Length; i++, place = place + 1 == size ? 0 : place + 1)
        {
            float now = samples[i] = loop[place], soft = keep * (now + 2 * last + older) / 4;
            loop[place] = tuned = tuning * (soft - tuned) + lastSoft;
            (older, last, lastSoft) = (last, now, soft);
        }
    }

    /// <summary>A second-order state-variable filter; the last three numbers say how much of each output is wanted.</summary>
    public static void Filter(float[] samples, double[] hertz, double q, double shift = 1, float low = 0, float band = 0, float high = 0)
    {
        float first = 0, second = 0, damp = (float)(1 / q), a = 0, b = 0, c = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i == 0 || hertz.Length > 1 && i % Block == 0)
            {
                float g = (float)Math.Tan(Math.PI * Math.Min(0.45, At(hertz, i / (double)Synth.Rate, ratio: true) * shift / Synth.Rate));
                a = 1 / (1 + g * (g + damp));
                b = g * a;
                c = g * b;
            }
            float rest = samples[i] - second, middle = a * first + b * rest, bottom = second + b * first + c * rest;
            samples[i] = low * bottom + band * middle + high * (samples[i] - damp * middle - bottom);
            (first, second) = (2 * middle - first, 2 * bottom - second);
        }
    }
}
