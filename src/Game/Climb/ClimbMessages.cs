namespace WindingKeep.Climb;

public class JoinLeoThapResponse : UserInfoResponse
{
    /// <summary>The players of the group, best first. Empty when the player hasn't joined a climb.</summary>
    public List<UserLeoThapData>? lisUsers;
    public DateTime endTime;
    /// <summary>True when the climb is over and its reward is waiting.</summary>
    public bool expireTime;
    public int mapIndex;
    public int bossIndex;
    /// <summary>A climb that can be continued, and the board from which it goes on. Null when there is none.</summary>
    public LeoThapBattleUInfor? battleUInfor;
    public LeoThapSaveWaveInfor? saveWaveInfor;
}

public class StartBattleLepThapRequest : GIDRequest
{
    /// <summary>The number of this climb on the current day, counted from 1.</summary>
    public int numPlay;
}

public class StartBattleLepThapResponse : UserInfoResponse
{
    public LeoThapBattleUInfor? battleUInfo;
}

/// <summary>Saves the board as it is before the next wave.</summary>
public class LeoThapEndWaveRequest : GIDRequest
{
    public string? battleID;
    public LeoThapSaveWaveInfor? waveInfor;
    public ProtectInforWave? protectInfor;
}

public class EndLeoThapBattle : EndBattleRequest
{
    /// <summary>The damage that the enemies of the last wave have suffered.</summary>
    public long dmgInWave;
}
