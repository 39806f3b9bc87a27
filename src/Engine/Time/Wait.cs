namespace WindingKeep.Engine;

/// <summary>What a routine waits for. Even a wait of 0 seconds ends in the next step or frame at the earliest.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Step, EndOfFrame, Game, Real, Until, Routine }

    internal readonly Kind Awaited;
    internal readonly float Seconds;
    internal readonly object? Target;

    Wait(Kind kind, float seconds = 0, object? target = null)
    {
        Awaited = kind;
        Seconds = seconds;
        Target = target;
    }

    public static Wait Frame => new(Kind.Frame);
    public static Wait Step => new(Kind.Step);
    public static Wait EndOfFrame => new(Kind.EndOfFrame);
    public static Wait Game(float seconds) => new(Kind.Game, seconds);
    public static Wait Real(float seconds) => new(Kind.Real, seconds);
    /// <summary>Waits until a condition holds. It is checked at once, then every frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);
    /// <summary>Waits until another routine has ended. Doesn't wait when there is none.</summary>
    public static Wait For(Routine? routine) => new(Kind.Routine, 0, routine);
}
