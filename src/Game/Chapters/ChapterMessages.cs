namespace WindingKeep.Chapters;

public class StartBattleRequest : GIDRequest
{
    public string? battleID;
    public int chapterID;
    public int hardModeLevel;
}

public class StartBattleResponse : UserInfoResponse
{
    public BattleUInfo? battleUInfo;
}

/// <summary>Saves the board as it is before the next wave.</summary>
public class EndWaveRequest : GIDRequest
{
    public string? battleID;
    public SaveWaveInfor? waveInfor;
    public ProtectInforWave? protectInfor;
}

public class EndBattleRequest : GIDRequest
{
    public string? battleID;
    public SaveWaveInfor? waveInfor;
    public ProtectInforWave? protectInfor;
    public int waveClear;
    public int countBotDie;
    public int countBossDie;
}

public class EndBattleRespone : UserInfoResponse
{
    /// <summary>True when the server doesn't accept the result.</summary>
    public bool resultDeny;
    public GeneralReward? generalReward;
}

/// <summary>Opens a chest that belongs to a wave of a chapter.</summary>
public class GetChapterRewardRequest : GIDRequest
{
    public int chapterId;
    public int hardMode;
    public int chestId;
}
