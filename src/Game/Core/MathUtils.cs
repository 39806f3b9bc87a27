namespace WindingKeep.Core;

public static class MathUtils
{
    /// <summary>When the bounds are crossed, a value below min becomes min and any other becomes max.</summary>
    public static T Clamp<T>(T value, T min, T max) where T : IComparable<T> =>
        value.CompareTo(min) < 0 ? min : value.CompareTo(max) > 0 ? max : value;
}
