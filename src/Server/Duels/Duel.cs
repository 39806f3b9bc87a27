namespace WindingKeep.Server;

/// <summary>One duel, as the hall knows it: by what both players have said.</summary>
sealed class Duel(string id, DuelSide a, DuelSide b)
{
    double excused;

    public string Id => id;
    public DuelSide A => a;
    public DuelSide B => b;
    public double Clock { get; set; }
    /// <summary>Twice the wave, and one more while it is fought.</summary>
    public int Part { get; private set; } = 1;
    public double PartBegan { get; private set; }
    /// <summary>Of the part, without the time in which the server stood still.</summary>
    public double Waited => Clock - PartBegan - excused;
    public bool IsOver { get; set; }
    public float BuildTime { get; init; }
    /// <summary>Those who still build were told that time is up.</summary>
    public bool IsHurried { get; set; }

    public int Wave => Math.Max(1, Part / 2);
    public bool IsWave => Part > 1 && Part % 2 == 1;

    public void Begin(int part) => (Part, PartBegan, IsHurried, excused) = (part, Clock, false, 0);

    /// <summary>Nobody was away in that time, and nobody was slow.</summary>
    public void Excuse(double seconds)
    {
        excused += seconds;
        A.GoneAt += seconds;
        B.GoneAt += seconds;
    }

    public bool IsBuildTimeOver(double grace) => Part % 2 == 0 && Waited > BuildTime + grace;

    public DuelSide Other(DuelSide side) => side == a ? b : a;
    public DuelSide? Of(long gid) => a.GID == gid ? a : b.GID == gid ? b : null;
}

sealed class DuelSide(PvPBattleUInfor record, IPvPClient game)
{
    /// <summary>Honest games say a tenth of that.</summary>
    const int MostActions = 100, MostInAll = 5000;
    const double CatchingUp = 2;

    double second;
    int saidInSecond;

    public long GID { get; } = record.GID;
    public FairPlay Fair { get; } = new(record);
    public IPvPClient Game { get; set; } = game;
    public PVPSTATE State { get; set; }
    public int MostLives { get; } = record.startBlood;
    public int Lives { get; set; } = record.startBlood;
    public int Wave { get; set; } = 1;
    /// <summary>The part of the duel that the player is ready for.</summary>
    public int Asked { get; set; }
    public double EndedAt { get; set; } = double.MaxValue;
    public double? GoneAt { get; set; }
    public double CameBackAt { get; set; } = double.MinValue;
    /// <summary>What can't have been. Somebody who says it again and again has lost.</summary>
    public int Lies { get; set; }
    /// <summary>For the opponent, should that one be away for a while.</summary>
    public List<PvPAction> Said { get; } = [];

    /// <summary>Whoever was away hands in late what happened meanwhile.</summary>
    public bool IsCatchingUp(double clock) => clock - CameBackAt < CatchingUp;

    public bool IsTooLoud(double clock)
    {
        if (clock - second >= 1) (second, saidInSecond) = (clock, 0);
        return ++saidInSecond > MostActions && !IsCatchingUp(clock) || Said.Count >= MostInAll;
    }
}
