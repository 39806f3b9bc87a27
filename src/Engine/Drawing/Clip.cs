namespace WindingKeep.Engine;

/// <summary>A motion of a picture's parts.</summary>
public sealed class Clip
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loops { get; init; }
    public (float Time, string Name)[] Events { get; init; } = [];
    /// <summary>The motion of the whole picture.</summary>
    internal Motion Whole { get; init; } = Motion.Still;
    /// <summary>The motion of each part, by the part's number; null where a part doesn't move.</summary>
    internal Motion?[] Parts { get; init; } = [];

    internal float Wrap(float time) => Loops ? (time % Length + Length) % Length : Math.Clamp(time, 0, Length);
}

/// <summary>The clips of one picture, by name.</summary>
public sealed class Clips(Dictionary<string, Clip> byName, string own = "")
{
    public static readonly Clips None = new([]);

    public IEnumerable<string> Names => byName.Keys;

    public Clip? Find(string? name) => name is null ? null : byName.GetValueOrDefault(name);

    /// <summary>
    /// The clip that plays when no other was asked for. For effects it is the one named like their drawing.
    /// Null when there is none.
    /// </summary>
    public Clip? Rest { get; } =
        byName.GetValueOrDefault("idle") ?? byName.GetValueOrDefault("walk") ?? byName.GetValueOrDefault("fly") ?? byName.GetValueOrDefault(own);
}

/// <summary>The motion of one part: a curve for each value that changes.</summary>
sealed class Motion
{
    public static readonly Motion Still = new();

    public Curve? X, Y, Degrees, Scale, ScaleX, ScaleY, Opacity;

    public Pose At(Clip clip, float time)
    {
        time = clip.Wrap(time);
        var scale = Scale?.At(time) ?? 1;
        return new Pose
        {
            X = X?.At(time) ?? 0,
            Y = Y?.At(time) ?? 0,
            Degrees = Degrees?.At(time) ?? 0,
            ScaleX = scale * (ScaleX?.At(time) ?? 1),
            ScaleY = scale * (ScaleY?.At(time) ?? 1),
            Opacity = Opacity?.At(time) ?? 1,
        };
    }
}

enum KeyEase : byte { Sine, Linear, In, Out, Back, Step }

readonly record struct ClipKey(float Time, float Value, KeyEase Ease);

/// <summary>A value over time. The easing of a key applies from that key to the next one.</summary>
sealed class Curve(ClipKey[] keys)
{
    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 0; i + 1 < keys.Length; i++)
        {
            var (from, to) = (keys[i], keys[i + 1]);
            if (time >= to.Time) continue;
            return from.Value + (to.Value - from.Value) * Share(from.Ease, (time - from.Time) / (to.Time - from.Time));
        }
        return keys[^1].Value;
    }

    static float Share(KeyEase ease, float t) => ease switch
    {
        KeyEase.Linear => t,
        KeyEase.In => t * t,
        KeyEase.Out => 1 - (1 - t) * (1 - t),
        KeyEase.Back => Ease.OutBack.At(t),
        KeyEase.Step => 0,
        _ => Ease.InOutSine.At(t),
    };
}
