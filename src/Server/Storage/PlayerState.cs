namespace WindingKeep.Server;

/// <summary>All that the server keeps of one player.</summary>
public sealed class PlayerState
{
    public UserInfo Account = new();
    /// <summary>How far <see cref="NewAccount"/> has brought the account.</summary>
    public int Version;
    /// <summary>The run of the server that has done so. Its tables stay the same until it ends.</summary>
    public Guid Run;
    /// <summary>The chapter battle under way.</summary>
    public BattleUInfo? Battle;
    /// <summary>Its board before the wave that was reached last.</summary>
    public SaveWaveInfor? Board;
    /// <summary>Paid, but no board has come, not even the empty one: perhaps the player never heard of the battle, and doesn't pay again.</summary>
    public bool IsBattleUnheard => Battle is not null && Board is null;
    /// <summary>How often the battle can still be saved after a defeat.</summary>
    public int Revives;
    /// <summary>A second chance was paid, but no board has come since. Perhaps the player never heard of it.</summary>
    public bool IsReviving;
    /// <summary>When the offers of the day give way to others.</summary>
    public DateTime DealsEnd;
    /// <summary>In the present season.</summary>
    public bool HasDuelled;
    /// <summary>The first mail was sent.</summary>
    public bool IsWelcomed;
    /// <summary>What was taken for coming day after day.</summary>
    public LoginRewardData LoginReward = new();

    public void Forget() => (Battle, Board, Revives, IsReviving) = (null, null, 0, false);
}
