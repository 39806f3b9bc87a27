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
    /// <summary>The interrupted battle, and its board before the last wave. Null if there is none.</summary>
    public BattleUInfo? battleUInfo;
    public SaveWaveInfor? saveWaveInfor;
}

/// <summary>Asks for parts of the account by their names.</summary>
public class GetUserInfoRequest : GIDRequest
{
    public string[]? Props;
}

/// <summary>The tables that the server uses, as it names them before the sign-in.</summary>
public class AssetBundleConfigResponse : ExDataBase
{
    public string? data;
    public int version;
    public int submitVer;
}
