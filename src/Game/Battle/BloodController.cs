namespace WindingKeep.Battle;

/// <summary>The lives of the base.</summary>
public sealed class BloodController
{
    public int MaxBlood { get; set; }
    public int CurrentBlood { get; set; }
    /// <summary>Number of hits that the base has survived. The screen flashes once for each.</summary>
    public int Flashes { get; private set; }

    /// <summary>Takes lives, but never below 0. Returns true when the number has changed.</summary>
    public bool Decrease(int decrease)
    {
        var before = CurrentBlood;
        CurrentBlood = Math.Max(0, before - decrease);
        if (CurrentBlood > 0) Flashes++;
        return CurrentBlood != before;
    }
}
