namespace WindingKeep.Network;

/// <summary>Finds the account and looks at it.</summary>
public static class AccountRequests
{
    public static readonly Request<GetUserInfoRequest, UserInfoResponse> Account = new("RequestGetUserInfo");
    public static readonly Request<GIDRequest, UserInfoResponse> WholeAccount = new("RequestGetAllUserInfor");

    /// <summary>These two come before there is a player: the game signs in, and asks which tables the server plays by.</summary>
    public const string SignIn = "RequestLogin", Tables = "RequestAssetBundlesInfo";
}
