namespace WindingKeep.Engine;

/// <summary>
/// The one looping piece of music. It begins as soon as the piece is rendered, and fades in and out. After a break the same
/// piece goes on where it was, so that a player who comes and goes doesn't always hear its beginning.
/// </summary>
sealed class MusicVoice(SoundBank bank)
{
    string? name;
    short[]? samples;
    int place;
    float fade, fadePerSecond;

    public float Volume { get; set; } = 1;

    public void Start(string piece, float fadeSeconds)
    {
        if (name != piece) (samples, place, fade) = (null, 0, 0);
        name = piece;
        fadePerSecond = 1 / MathF.Max(fadeSeconds, 0.01f);
    }

    public void Stop(float fadeSeconds) => fadePerSecond = -1 / MathF.Max(fadeSeconds, 0.01f);

    /// <summary>Adds the music to a buffer. Over its length, the volume moves from one ducking factor to the other.</summary>
    public void Add(Span<float> buffer, float duckedFrom, float duckedTo)
    {
        if (name is null || fade <= 0 && fadePerSecond <= 0 || (samples ??= bank.FindMusic(name)) is not { } song) return;
        var (step, duck, duckStep) = (fadePerSecond / Synth.Rate, duckedFrom, (duckedTo - duckedFrom) * 2 / buffer.Length);
        for (var i = 0; i + 1 < buffer.Length; i += 2)
        {
            fade = Math.Clamp(fade + step, 0, 1);
            var gain = fade * Volume * (duck += duckStep) / short.MaxValue;
            buffer[i] += song[place] * gain;
            buffer[i + 1] += song[place + 1] * gain;
            if ((place += 2) == song.Length) place = 0;
        }
    }
}
