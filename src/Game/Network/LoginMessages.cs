namespace WindingKeep.Network;

public class LoginRequest : GIDRequest
{
    public string? DeviceID;
    public string? AppleID;
    public string? GoogleID;
    public string[]? Datas;
}

public class LoginResponse : UserInfoResponse
{
    public string? Token;
    /// <summary>A battle that was interrupted, and its board before the last wave.</summary>
    public BattleUInfo? battleUInfo;
    public SaveWaveInfor? saveWaveInfor;
}

/// <summary>Asks for parts of the account by their names.</summary>
public class GetUserInfoRequest : GIDRequest
{
    public string[]? Props;
}

/// <summary>What the server says about newer tables, before anybody has signed in.</summary>
public class AssetBundleConfigResponse : ExDataBase
{
    public string? data;
    public int version;
    public int submitVer;
}
