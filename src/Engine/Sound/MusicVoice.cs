namespace WindingKeep.Engine;

/// <summary>The one looping music: it begins when its piece is rendered, and fades in and out.</summary>
sealed class MusicVoice(SoundBank bank)
{
    string? name;
    SoundClip? clip;
    int place;
    float fade, fadePerSecond;

    public float Volume { get; set; } = 1;

    public void Start(string piece, float fadeSeconds)
    {
        if (name != piece) (clip, place, fade) = (null, 0, 0);
        name = piece;
        fadePerSecond = 1 / MathF.Max(fadeSeconds, 0.01f);
    }

    public void Stop(float fadeSeconds) => fadePerSecond = -1 / MathF.Max(fadeSeconds, 0.01f);

    public void Add(Span<float> buffer, float duck)
    {
        if (name is null || (clip ??= bank.FindMusic(name)) is not { } song) return;
        var step = fadePerSecond / Synth.Rate;
        for (var i = 0; i + 1 < buffer.Length; i += 2)
        {
            fade = Math.Clamp(fade + step, 0, 1);
            var gain = fade * Volume * duck;
            buffer[i] += song.Left[place] * gain;
            buffer[i + 1] += song.Right[place] * gain;
            if (++place == song.Length) place = 0;
        }
        if (fade <= 0 && fadePerSecond < 0) (name, clip) = (null, null);
    }
}
