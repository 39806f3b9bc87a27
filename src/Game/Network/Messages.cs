namespace WindingKeep.Network;

/// <summary>What every request carries.</summary>
public class GIDRequest
{
    public long GID;
    public string token = "";
    public long rqTime;
    public int ver = TarvikGameVersion.GameVersion;
    public string configVer = "";
    public string platform = GameClient.platform;
    public string lang = "";
}

/// <summary>What every answer carries.</summary>
public class ExDataBase
{
    public string? ErrorMessage { get; set; }
    public ERROR_CODE ErrorCode { get; set; }

    [JsonIgnore] public bool IsOk => ErrorCode == ERROR_CODE.OK;
}

/// <summary>An answer that brings parts of the account.</summary>
public class UserInfoResponse : ExDataBase
{
    public UserInfo? UInfo;
}

public enum ERROR_CODE
{
    OK = 0,
    UNKNOW_ERROR = 1,
    INVALIDATE_ACCESS_TOKEN = 2,
    DISPLAY_MESSAGE = 3,
    DISPLAY_MESSAGE_AND_QUIT = 4,
    CONFIG_VERSION_INVALID = 5,
    GAME_VERSION_INVALID = 6,
    INVALID_REQUEST = 9,
    NOT_FINISHED_BATTLE = 10,
    EXCEED_TRIES = 12,
    WAI_TO_FLUSH_REQUEST_QUEUE = 13,
    OVERTIME_TO_JOIN_LEO_THAP = 14,
    OVERTIME_TO_PLAY_LEO_THAP = 15,
    BATTLE_IS_NOT_RECOGNIZED = 16,
}
