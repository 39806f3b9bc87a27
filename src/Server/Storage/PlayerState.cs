namespace WindingKeep.Server;

/// <summary>Everything that the server keeps of one player.</summary>
public sealed class PlayerState
{
    public UserInfo Account = new();
    /// <summary>How many of the steps in <see cref="NewAccount"/> the account has behind it.</summary>
    public int Version;
    /// <summary>The run of the server that has brought the account up to date. The tables stay the same during a run.</summary>
    public Guid Run;
    /// <summary>True when time has changed the account and no answer has told the game so yet.</summary>
    public bool HasMissed;
    /// <summary>The chapter battle under way.</summary>
    public KeptBattle<BattleUInfo, SaveWaveInfor> Chapter = new();
    /// <summary>The climb battle under way. It may wait while chapters are played.</summary>
    public KeptClimb Climb = new();
    /// <summary>True when the climb is being played, and not the chapter, because the game has reported it last.</summary>
    public bool IsClimbing;
    /// <summary>How often each side mode was played, by name. That decides which board comes next.</summary>
    public Dictionary<string, int> SideModeGames = [];
    public KeptSideMode SideMode = new();
    /// <summary>When the shop's deals change.</summary>
    public DateTime DealsEnd;
    /// <summary>The place in the latest climb whose prize was claimed, from 0. Null when there was none.</summary>
    public int? ClimbPlace;
    /// <summary>True when the player has fought a duel in the present season.</summary>
    public bool HasDuelled;
    /// <summary>How things stood when the last season ended, in case the clock turns out to have been ahead.</summary>
    public SeasonBefore? Before;
    /// <summary>
    /// Events that the calendar has removed, and events that it has begun too early. They go on if the clock turns out to have been ahead.
    /// </summary>
    public KeptEvents Ended = new(), Early = new();
    /// <summary>The latest duel and its result, without towers and waves.</summary>
    public PvPBattleUInfor? Duel;
    /// <summary>What was in the latest chest, so that the next one can differ.</summary>
    public string LatestChest = "";
    /// <summary>How many pieces of news the player has shared with the clan today.</summary>
    public int NewsToday;
    /// <summary>True when the welcome mail was sent.</summary>
    public bool IsWelcomed;
    /// <summary>The claimed rewards for coming day after day.</summary>
    public LoginRewardData LoginReward = new();

    // Older servers have saved the chapter battle in these four members.
    public BattleUInfo? Battle { set => Chapter.Record = value; }
    public SaveWaveInfor? Board { set => Chapter.Board = value; }
    public int Revives { set => Chapter.Revives = value; }
    public bool IsReviving { set => Chapter.IsReviving = value; }
}
