namespace WindingKeep.Server;

/// <summary>Marks mail as read, and pays its gifts once.</summary>
static class MailRules
{
    /// <summary>
    /// Marks the mail as read that the game has shown. Mail that has come since stays unread, and so does mail with an unclaimed gift.
    /// </summary>
    public static UserInfoResponse Close(Visit visit, CloseMailBoxRequest request)
    {
        var shown = (request.listMails ?? []).Select(static mail => mail?.ID).ToHashSet();
        foreach (var mail in visit.Town.Mailbox.Of(visit.Account.GID, visit.Now))
            if (mail.status == MailStatus.Unread && shown.Contains(mail.ID) && !HoldsPresent(mail)) visit.Town.Mailbox.Set(mail, MailStatus.Read);
        visit.HasMail = true;
        return new();
    }

    static bool HoldsPresent(MailData mail) => mail.content is { reward: not null, link: "" };

    public static TraThuongResponse Claim(Visit visit, ClaimMailRewardRequest request)
    {
        if (visit.Town.Mailbox.Find(visit.Account.GID, request.claimMailData?.ID ?? "", visit.Now) is not { content: { reward: { } promised, link: "" } } mail
            || mail.clientVersion > request.ver)
            return Refusal.Of<TraThuongResponse>("InvalidRequest");
        if (mail.status == MailStatus.Received) return Refusal.Of<TraThuongResponse>("Claimed");
        visit.Town.Mailbox.Set(mail, MailStatus.Received);
        visit.HasMail = true;
        return new() { generalReward = Rewards.Give(visit, promised) };
    }

    /// <summary>Sends the welcome mail once to every player, including those who were here before there was any mail.</summary>
    public static void Welcome(Visit visit)
    {
        if (visit.Player.IsWelcomed) return;
        visit.Player.IsWelcomed = true;
        visit.Send("Welcome", "Welcome", ConfigManager.GetWelcomeMail());
    }
}
