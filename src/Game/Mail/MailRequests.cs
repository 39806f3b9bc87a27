/*
 * Ties each mailbox request's body type to its answer type and request name, for use with Ask.
 */
namespace WindingKeep.Mail;

/// <summary>The requests of the mailbox.</summary>
public static class MailRequests
{
    public static readonly Request<CloseMailBoxRequest, UserInfoResponse> CloseBox = new("RequestCloseMailBox");
    public static readonly Request<ClaimMailRewardRequest, TraThuongResponse> Claim = new("RequestClaimMailReward");
}
