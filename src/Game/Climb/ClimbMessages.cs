namespace WindingKeep.Climb;

public class JoinLeoThapResponse : UserInfoResponse
{
    /// <summary>The best first. Without any the player has not joined a climb.</summary>
    public List<UserLeoThapData>? lisUsers;
    public DateTime endTime;
    /// <summary>The climb is over, and its prize waits.</summary>
    public bool expireTime;
    public int mapIndex;
    public int bossIndex;
    /// <summary>A battle that can go on, and the board from which it does.</summary>
    public LeoThapBattleUInfor? battleUInfor;
    public LeoThapSaveWaveInfor? saveWaveInfor;
}

public class StartBattleLepThapRequest : GIDRequest
{
    /// <summary>Which climb of this day it is, counted from 1.</summary>
    public int numPlay;
}

public class StartBattleLepThapResponse : UserInfoResponse
{
    public LeoThapBattleUInfor? battleUInfo;
}

/// <summary>Brings the board as it stands before the next wave.</summary>
public class LeoThapEndWaveRequest : GIDRequest
{
    public string? battleID;
    public LeoThapSaveWaveInfor? waveInfor;
    public ProtectInforWave? protectInfor;
}

public class EndLeoThapBattle : EndBattleRequest
{
    /// <summary>What the enemies of the last wave have suffered.</summary>
    public long dmgInWave;
}
