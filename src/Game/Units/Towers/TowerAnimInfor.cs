namespace WindingKeep.Units;

public enum TowerState { None, Idle, Idle2, Attack, Attack2 }

/// <summary>How fast a motion plays at the tower's own attack speed, and the seconds from its beginning until the shot leaves.</summary>
public readonly record struct TowerAnimInfor(float scaleAnimSpeed, float timeOffest)
{
    /// <summary>Plays the motion fast enough to fit between two attacks. Its drawing marks the moment of the shot.</summary>
    public static TowerAnimInfor Of(Clip? motion, float attacksPerSecond)
    {
        if (motion is null) return new TowerAnimInfor(1, 0);
        var pace = MathF.Max(1, motion.Length * attacksPerSecond);
        foreach (var (time, mark) in motion.Events)
            if (mark == "shoot") return new TowerAnimInfor(pace, time / pace);
        return new TowerAnimInfor(pace, 0);
    }
}
