namespace WindingKeep.Engine;

public enum Wave { Sine, Triangle, Saw, Pluck, Noise }

/// <summary>A sound or an instrument. content/Sounds/SOUND.md explains the members of this and the next records.</summary>
public sealed record Recipe(Layer[] Layers, double Loud = -24, double Spread = 0, int Priority = 5, double Drive = 0, double[]? Room = null, double[]? Tunes = null);

public sealed record Layer(
    Wave Wave = Wave.Sine, string? Use = null, double Db = 0, double Pan = 0,
    string Notes = "x", double At = 0, double Step = 0.1, double Stretch = 1, double Fade = 0, double? Hold = null,
    double Tune = 0, double[]? Bend = null, double[]? Vibrato = null, double[]? Fm = null, double[]? Amp = null,
    double[]? Low = null, double[]? High = null, double[]? Band = null, double Q = 0.7);

public sealed record Track(string Use, double Db = 0, double Pan = 0, double Room = 0, string Low = "C3", double Tune = 0);
