namespace WindingKeep.Clans;

/// <summary>Finding, founding and leaving a clan, and how it shows itself.</summary>
public static class ClanRequests
{
    public static readonly Request<CreateClanRequest, CreateClanRespone> Found = new("CreatClanRequest");
    public static readonly Request<GetListClanRequest, GetListClanRespone> Search = new("GetListClanRequest");
    public static readonly Request<GeClanInfoRequest, GetClanInfoRespone> Show = new("GetClanInfoRequest");
    public static readonly Request<JoinClanRequest, JoinClanRespone> Join = new("JoinClanRequest");
    public static readonly Request<GIDRequest, UserInfoResponse> Leave = new("RequestLeaveClan");
    public static readonly Request<GIDRequest, UserInfoResponse> Membership = new("RequestGetClanUserData");
}
