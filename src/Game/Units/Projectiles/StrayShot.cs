namespace WindingKeep.Units;

/// <summary>Fades a shot that has missed and left the board, where there is nothing to hit.</summary>
struct StrayShot
{
    const float FadeSeconds = 0.08f;

    float faded;

    /// <summary>Returns true when the shot has faded away.</summary>
    public bool Fade(Sprite? shot, float seconds)
    {
        faded += seconds;
        if (shot is not null) shot.Opacity = 1 - faded / FadeSeconds;
        return faded >= FadeSeconds;
    }
}
