namespace WindingKeep.Units;

/// <summary>Plays the sounds of a battle: each one only once in a while, and only a few different ones at a time.</summary>
public sealed class SoundFXController : SingletonMono<SoundFXController>
{
    const float UsualCooldown = 0.5f;
    /// <summary>How far to one side a sound from the edge of the board is played: 0 is the middle, 1 that side alone.</summary>
    const float Widest = 0.6f;

    readonly List<(string Name, float Left)> cooling = [];

    public int numSoundCap { get; private set; } = 5;

    protected override void OnEnable() => numSoundCap = ConfigManager.GetCapSFXInBattle();

    /// <summary>
    /// Plays a sound. Returns false when it is unknown, was played a moment ago, or too many others are playing: then it is
    /// dropped, not delayed. Warnings and heavy shots set <paramref name="isWarning"/> to be heard among any number of others.
    /// </summary>
    public bool PlaySFX(string name, float coolDown = UsualCooldown, bool isWarning = false, Vector3? from = null)
    {
        var at = -1;
        for (var i = 0; i < cooling.Count; i++)
            if (cooling[i].Name == name) at = i;
        if (at >= 0 && cooling[at].Left > 0) return false;
        if (!isWarning && cooling.Count >= numSoundCap || !World.Sounds.Has(name)) return false;
        World.Sounds.Play(name, pan: from is { } place ? SideOf(place) : 0);
        if (at >= 0) cooling[at] = (name, coolDown);
        else cooling.Add((name, coolDown));
        return true;
    }

    /// <summary>True when the sound was played a moment ago.</summary>
    public bool IsCooling(string name) => cooling.Exists(sound => sound.Name == name);

    float SideOf(Vector3 place) => Math.Clamp(World.Camera.WorldToCanvasPosition(place).X * 2 / Canvas.Width - 1, -1, 1) * Widest;

    protected override void OnStep()
    {
        for (var i = cooling.Count - 1; i >= 0; i--)
        {
            var left = cooling[i].Left - World.Time.Delta;
            if (left < 0) cooling.RemoveAt(i);
            else cooling[i] = (cooling[i].Name, left);
        }
    }

    public void Clear() => cooling.Clear();
}
