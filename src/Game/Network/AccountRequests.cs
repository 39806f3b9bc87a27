namespace WindingKeep.Network;

/// <summary>The requests that sign in and fetch the account.</summary>
public static class AccountRequests
{
    public static readonly Request<GetUserInfoRequest, UserInfoResponse> Account = new("RequestGetUserInfo");
    public static readonly Request<GIDRequest, UserInfoResponse> WholeAccount = new("RequestGetAllUserInfor");

    /// <summary>Both are sent before the player is known: signing in, and asking which tables the server uses.</summary>
    public const string SignIn = "RequestLogin", Tables = "RequestAssetBundlesInfo";
}
