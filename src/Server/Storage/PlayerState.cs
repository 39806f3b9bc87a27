namespace WindingKeep.Server;

/// <summary>All that the server keeps of one player.</summary>
public sealed class PlayerState
{
    public UserInfo Account = new();
    /// <summary>How far <see cref="NewAccount"/> has brought the account.</summary>
    public int Version;
    /// <summary>The run of the server that has done so. Its tables stay the same until it ends.</summary>
    public Guid Run;
    /// <summary>Time has changed the account, and no answer has told the game so yet.</summary>
    public bool HasMissed;
    /// <summary>The battle of a chapter that is under way.</summary>
    public KeptBattle<BattleUInfo, SaveWaveInfor> Chapter = new();
    /// <summary>It may wait while chapters are played.</summary>
    public KeptClimb Climb = new();
    /// <summary>Of the two the climb was heard of last, so it is the one that is played.</summary>
    public bool IsClimbing;
    /// <summary>How often each side mode was played, which decides about the next board.</summary>
    public Dictionary<string, int> SideModeGames = [];
    public KeptSideMode SideMode = new();
    /// <summary>When the offers of the day give way to others.</summary>
    public DateTime DealsEnd;
    /// <summary>The place in the last climb whose prize was claimed, from 0.</summary>
    public int? ClimbPlace;
    /// <summary>In the present season.</summary>
    public bool HasDuelled;
    /// <summary>How things stood when the last season ended, should it turn out that the clock was ahead.</summary>
    public SeasonBefore? Before;
    /// <summary>What the calendar has taken away, should it turn out that the clock was ahead; and what had begun too early by then.</summary>
    public KeptEvents Ended = new(), Early = new();
    /// <summary>The latest duel without its towers and waves, and what came of it.</summary>
    public PvPBattleUInfor? Duel;
    /// <summary>What was in the latest chest.</summary>
    public string LatestChest = "";
    /// <summary>What was told the clan today.</summary>
    public int NewsToday;
    /// <summary>The first mail was sent.</summary>
    public bool IsWelcomed;
    /// <summary>What was taken for coming day after day.</summary>
    public LoginRewardData LoginReward = new();

    /// <summary>Where older servers have kept the battle of a chapter.</summary>
    public BattleUInfo? Battle { set => Chapter.Record = value; }
    public SaveWaveInfor? Board { set => Chapter.Board = value; }
    public int Revives { set => Chapter.Revives = value; }
    public bool IsReviving { set => Chapter.IsReviving = value; }
}
