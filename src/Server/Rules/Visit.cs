namespace WindingKeep.Server;

/// <summary>What a rule works with while it answers a request: the player, the time, and random numbers. It takes them from nowhere else.</summary>
public sealed record Visit(PlayerState Player, DateTime Now, RandomSource Random)
{
    /// <summary>How long the server has been running, whatever its clock says. Null on a home server, where nobody is checked for cheating.</summary>
    public TimeSpan? Uptime { get; init; }

    public UserInfo Account => Player.Account;

    public GamerData Wallet => Player.Account.gamer!;

    /// <summary>What players share. Tests leave it out for rules that don't use it.</summary>
    internal Town Town { get; init; } = null!;

    /// <summary>The clan in which the player is a member now, 0 for none.</summary>
    internal long Clan => Town.Clans.HomeOf(Account.GID)?.Clan ?? 0;

    /// <summary>True when the player's mail has changed, so that the answer brings it.</summary>
    public bool HasMail { get; set; }

    /// <summary>True when time has changed the account. Then it is saved even if the request itself changes nothing.</summary>
    public bool HasTurned { get; set; }

    public bool HasPremium => Account.premiumData?.expireTime > Now;

    /// <summary>Returns the parts of the account that an answer has to carry in any case. What a rule changes is added automatically.</summary>
    public UserInfo Parts(params ReadOnlySpan<string> names)
    {
        var taken = new UserInfo { GID = Account.GID, ServerTimeTick = Now.Ticks };
        foreach (var part in AccountPart.All)
            if (names.Contains(part.Name)) part.Copy(Account, taken);
        if (names.Contains("mail")) taken.ListMails = Town.Mailbox.Of(Account.GID, Now);
        if (names.Contains("clan")) taken.userClanData = ClanRecords.Membership(this);
        return taken;
    }

    /// <summary>Returns the whole account. After that the game has missed nothing.</summary>
    public UserInfo Everything()
    {
        Player.HasMissed = false;
        return Parts(UserInfo.ALL_PROPS);
    }

    /// <summary>Sends the player a mail with the texts of this kind.</summary>
    /// <param name="reason">A player gets only one mail for the same reason.</param>
    public void Send(string kind, string reason, GeneralReward reward, string text = "Text")
    {
        Town.Mailbox.Send(Account.GID, Now, kind, reason, reward, text);
        HasMail = true;
    }
}
