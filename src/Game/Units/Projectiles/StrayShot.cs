namespace WindingKeep.Units;

/// <summary>Beyond the board there is nobody to hit: a shot that has missed bursts nowhere, it only fades.</summary>
struct StrayShot
{
    const float FadeSeconds = 0.08f;

    float faded;

    /// <summary>True when nothing is left of it.</summary>
    public bool Fade(Sprite? shot, float seconds)
    {
        faded += seconds;
        if (shot is not null) shot.Opacity = 1 - faded / FadeSeconds;
        return faded >= FadeSeconds;
    }
}
