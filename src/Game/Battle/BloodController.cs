namespace WindingKeep.Battle;

/// <summary>The lives of the base.</summary>
public sealed class BloodController
{
    public int MaxBlood { get; set; }
    public int CurrentBlood { get; set; }
    /// <summary>Hits that the base survived; each makes the screen flash.</summary>
    public int Flashes { get; private set; }

    /// <summary>Answers whether the lives have changed.</summary>
    public bool Decrease(int decrease)
    {
        var before = CurrentBlood;
        CurrentBlood = Math.Max(0, before - decrease);
        if (CurrentBlood > 0) Flashes++;
        return CurrentBlood != before;
    }
}
