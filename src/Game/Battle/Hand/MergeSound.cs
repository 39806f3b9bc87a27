namespace WindingKeep.Battle;

/// <summary>The sound of two equal things that merge. The higher their new level, the higher the pitch.</summary>
static class MergeSound
{
    // In semitones, the notes A C D E G A. They go with every other sound.
    static readonly float[] steps = [-3, 0, 2, 4, 7, 9];

    /// <summary>Plays the sound for the level that was reached, which is at least 1.</summary>
    public static void Play(int level) => World.Current.Sounds.Play("merge_upgrade", tune: steps[Math.Clamp(level - 1, 0, steps.Length - 1)]);
}
