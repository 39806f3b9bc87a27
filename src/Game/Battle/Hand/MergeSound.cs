namespace WindingKeep.Battle;

/// <summary>Two equal things become one: the higher its level, the higher it sounds.</summary>
static class MergeSound
{
    // A C D E G A: fits whatever else is heard.
    static readonly float[] steps = [-3, 0, 2, 4, 7, 9];

    /// <summary>The level that was reached; the first one that can be is 1.</summary>
    public static void Play(int level) => World.Current.Sounds.Play("merge_upgrade", tune: steps[Math.Clamp(level - 1, 0, steps.Length - 1)]);
}
