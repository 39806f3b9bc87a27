/*
 * Ties each clan request's name to its body and answer types, which type the handlers that are
 * passed with it.
 */
namespace WindingKeep.Clans;

/// <summary>The requests to find, found, join and leave a clan.</summary>
public static class ClanRequests
{
    public static readonly Request<CreateClanRequest, CreateClanRespone> Found = new("CreatClanRequest");
    public static readonly Request<GetListClanRequest, GetListClanRespone> Search = new("GetListClanRequest");
    public static readonly Request<GeClanInfoRequest, GetClanInfoRespone> Show = new("GetClanInfoRequest");
    public static readonly Request<JoinClanRequest, JoinClanRespone> Join = new("JoinClanRequest");
    /// <summary>
    /// Sends no clan ID, so a caller that needs to know which clan was left must remember it
    /// beforehand.
    /// </summary>
    public static readonly Request<GIDRequest, UserInfoResponse> Leave = new("RequestLeaveClan");
    public static readonly Request<GIDRequest, UserInfoResponse> Membership = new("RequestGetClanUserData");
}
