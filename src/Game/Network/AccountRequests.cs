namespace WindingKeep.Network;

/// <summary>Looks at the account.</summary>
public static class AccountRequests
{
    public static readonly Request<GetUserInfoRequest, UserInfoResponse> Account = new("RequestGetUserInfo");
    public static readonly Request<GIDRequest, UserInfoResponse> WholeAccount = new("RequestGetAllUserInfor");
}
