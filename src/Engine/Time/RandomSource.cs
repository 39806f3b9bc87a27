namespace WindingKeep.Engine;

/// <summary>A source of random numbers with a seed: the same seed and the same calls give the same results on every machine.</summary>
public sealed class RandomSource(ulong seed)
{
    ulong state = seed;

    /// <summary>The present place in the stream of numbers. Setting it back repeats the numbers from there.</summary>
    public ulong State
    {
        get => state;
        set => state = value;
    }

    public ulong NextBits()
    {
        var z = state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>Returns a whole number from 0 up to, not including, the bound.</summary>
    public int Next(int below) => below <= 1 ? 0 : (int)(((NextBits() >> 32) * (ulong)below) >> 32);

    /// <summary>Returns a whole number from low up to, not including, high.</summary>
    public int Range(int low, int high) => high <= low ? low : (int)(low + (long)(((NextBits() >> 32) * (ulong)((long)high - low)) >> 32));

    /// <summary>Returns a number from 0 to 1, both included.</summary>
    public float Float() => (NextBits() >> 40) / (float)((1 << 24) - 1);

    public float Range(float low, float high) => low + (high - low) * Float();

    public bool Chance(float probability) => Float() < probability;

    /// <summary>Returns one of several things. The chance of each is its rate, divided by the sum of all rates.</summary>
    public T Draw<T>(IReadOnlyList<T> things, Func<T, float> rate)
    {
        var draw = Float() * things.Sum(rate);
        return things.FirstOrDefault(thing => (draw -= rate(thing)) < 0, things[^1]);
    }

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = Next(i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
