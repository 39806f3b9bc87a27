/*
 * Pairs the name of each leader's request with the type it sends and the type of its answer, so
 * the compiler checks the body and the answer handler passed along with it.
 */
namespace WindingKeep.Clans;

/// <summary>The requests of a clan's leader.</summary>
public static class ClanOwnerRequests
{
    public static readonly Request<ChangeAvatarRequest, UserInfoResponse> ChangeFlag = new("RequestChangeClanAvatar");
    /// <summary>
    /// Has the same types as ChangeFlag, so the compiler would not notice if the two were swapped.
    /// </summary>
    public static readonly Request<ChangeAvatarRequest, UserInfoResponse> ChangeRule = new("RequestChangeClanRecruitType");
    public static readonly Request<ChangeClanDesRequest, UserInfoResponse> ChangeWords = new("RequestChangeClanDes");
    public static readonly Request<GetListUserApproveRequest, GetListUserApproveRespone> Applicants = new("RequestGetListUserRequestJoin");
    public static readonly Request<ApproveRequest, ApproveRespone> Approve = new("RequestClanApprove");
    public static readonly Request<RejectRequest, RejectRespone> Reject = new("RequestClanReject");
    public static readonly Request<TransferRequest, TransferRespone> Transfer = new("RequestTransferOwner");
    public static readonly Request<KickRequest, KickRespone> Kick = new("RequestKickPlayer");
}
