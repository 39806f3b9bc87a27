namespace WindingKeep.Engine;

/// <summary>Plays the game's sounds by name. Unknown names are silent, and so is a game without a sound device.</summary>
public interface ISoundPlayer
{
    /// <summary>Volume of everything, 0 to 1.</summary>
    float Volume { get; set; }
    float MusicVolume { get; set; }
    bool Has(string name);
    /// <summary>Silences the game at once and pauses its music, because the player isn't to hear it.</summary>
    bool IsHushed { get; set; }
    /// <summary>Plays a sound, tuned up or down by some semitones, from the left (-1) to the right (1).</summary>
    void Play(string name, float volume = 1, float tune = 0, float pan = 0);
    void PlayMusic(string name, float fadeSeconds = 2);
    void StopMusic(float fadeSeconds = 1);
}

public sealed class SilentPlayer : ISoundPlayer
{
    public float Volume { get; set; } = 1;
    public float MusicVolume { get; set; } = 1;
    public bool Has(string name) => false;
    public bool IsHushed { get; set; }
    public void Play(string name, float volume = 1, float tune = 0, float pan = 0) { }
    public void PlayMusic(string name, float fadeSeconds = 2) { }
    public void StopMusic(float fadeSeconds = 1) { }
}
