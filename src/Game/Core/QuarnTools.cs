namespace Tarvik.GUI;

/// <summary>Plays sounds of the interface. Equal sounds that follow each other within a tenth of a second are played once.</summary>
public static class QuarnTools
{
    const double ShortestPause = 0.1;
    const float Audible = 0.01f;

    sealed class LastSound
    {
        public string Name = "";
        public double Time;
    }

    static readonly WorldLocal<LastSound> last = new(() => new LastSound());

    public static float soundVolume
    {
        get => World.Current.Settings.GetFloat("Sound", 1);
        set => World.Current.Settings.Set("Sound", value);
    }

    /// <summary>Returns false when nothing can be heard: too soon after the same sound, too quiet, or unknown.</summary>
    public static bool PlaySound(string name, float volume = 1, float tune = 0)
    {
        var (world, before) = (World.Current, last.Value);
        var now = world.Time.RealTime;
        if (before.Name == name && now - before.Time < ShortestPause) return false;
        (before.Name, before.Time) = (name, now);
        volume *= soundVolume;
        if (volume <= Audible || !world.Sounds.Has(name)) return false;
        world.Sounds.Play(name, volume, tune);
        return true;
    }
}
