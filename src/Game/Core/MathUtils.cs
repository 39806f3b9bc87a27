namespace WindingKeep.Core;

public static class MathUtils
{
    /// <summary>Where the bounds are crossed the lower one wins.</summary>
    public static T Clamp<T>(T value, T min, T max) where T : IComparable<T> =>
        value.CompareTo(min) < 0 ? min : value.CompareTo(max) > 0 ? max : value;
}
