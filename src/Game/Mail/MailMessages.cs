/*
 * Defines the bodies of the mailbox's requests, filled in by GameClient's calls.
 */
namespace WindingKeep.Mail;

public class CloseMailBoxRequest : GIDRequest
{
    public List<MailData>? listMails;
}

public class ClaimMailRewardRequest : GIDRequest
{
    public MailData? claimMailData;
}
