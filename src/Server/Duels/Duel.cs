namespace WindingKeep.Server;

/// <summary>A duel and what both games have reported about it so far.</summary>
sealed class Duel(string id, DuelSide a, DuelSide b)
{
    double excused;

    public string Id => id;
    public DuelSide A => a;
    public DuelSide B => b;
    public double Clock { get; set; }
    /// <summary>The current part of the duel: 1 while it loads, 2 x wave while towers are placed, 2 x wave + 1 while the wave is fought.</summary>
    public int Part { get; private set; } = 1;
    public double PartBegan { get; private set; }
    /// <summary>Seconds since this part began, without the time in which the server itself stood still.</summary>
    public double Waited => Clock - PartBegan - excused;
    public bool IsOver { get; set; }
    public float BuildTime { get; init; }
    /// <summary>True once the players who are still building were told that their time is up.</summary>
    public bool IsHurried { get; set; }

    public int Wave => Math.Max(1, Part / 2);
    public bool IsWave => Part > 1 && Part % 2 == 1;

    public void Begin(int part) => (Part, PartBegan, IsHurried, excused) = (part, Clock, false, 0);

    /// <summary>Counts these seconds neither as waiting nor as absence, because the server stood still.</summary>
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

/// <summary>One of the two players of a <see cref="Duel"/>.</summary>
sealed class DuelSide(PvPBattleUInfor record, IPvPClient game)
{
    /// <summary>Most actions in a second: about ten times what an honest client sends.</summary>
    const int MostActions = 100;
    /// <summary>In bytes of memory. More than all actions of an honest duel take.</summary>
    const int MostKept = 1 << 18;
    /// <summary>Seconds after a reconnect in which late reports are accepted.</summary>
    const double CatchingUp = 2;

    double second;
    int saidInSecond, kept;

    public long GID { get; } = record.GID;
    public FairPlay Fair { get; } = new(record);
    public IPvPClient Game { get; set; } = game;
    public PVPSTATE State { get; set; }
    public int MostLives { get; } = record.startBlood;
    public int Lives { get; set; } = record.startBlood;
    public int Wave { get; set; } = 1;
    /// <summary>The latest part of the duel that the player has said to be ready for.</summary>
    public int Asked { get; set; }
    public double EndedAt { get; set; } = double.MaxValue;
    public double? GoneAt { get; set; }
    public double CameBackAt { get; set; } = double.MinValue;
    /// <summary>How many impossible things the player's game has reported. Too many of them lose the duel.</summary>
    public int Lies { get; set; }
    /// <summary>The latest accepted actions of this player, for an opponent who reconnects and has missed some.</summary>
    public List<PvPAction> Said { get; } = [];

    /// <summary>True shortly after a reconnect, when the game sends late what happened while it was away.</summary>
    public bool IsCatchingUp(double clock) => clock - CameBackAt < CatchingUp;

    public bool IsTooLoud(double clock)
    {
        if (clock - second >= 1) (second, saidInSecond) = (clock, 0);
        return ++saidInSecond > MostActions && !IsCatchingUp(clock);
    }

    /// <summary>Remembers an action, and forgets the oldest ones when there are too many: players could leave many duels behind.</summary>
    public void Keep(in PvPAction action)
    {
        Said.Add(action);
        kept += Footprint.Of(action);
        for (; kept > MostKept; Said.RemoveAt(0)) kept -= Footprint.Of(Said[0]);
    }
}
