namespace WindingKeep.Server;

/// <summary>What a rule has at hand while it answers a request: the player, the time, and chance. It draws from nothing else.</summary>
public sealed record Visit(PlayerState Player, DateTime Now, RandomSource Random)
{
    /// <summary>For how long the server has been running, whatever its clock says. None at home, where nobody has to prove anything.</summary>
    public TimeSpan? Uptime { get; init; }

    public UserInfo Account => Player.Account;

    public GamerData Wallet => Player.Account.gamer!;

    /// <summary>What the player shares with the others. Only rules that have to do with them need one.</summary>
    internal Town Town { get; init; } = null!;

    /// <summary>Where the player is a member at this moment, 0 for none.</summary>
    internal long Clan => Town.Clans.HomeOf(Account.GID)?.Clan ?? 0;

    /// <summary>The player's mail has changed, so the answer brings it.</summary>
    public bool HasMail { get; set; }

    /// <summary>Something new has begun for the player, which is kept even when the request only looks.</summary>
    public bool HasTurned { get; set; }

    public bool HasPremium => Account.premiumData?.expireTime > Now;

    /// <summary>Parts of the account that an answer is to carry in any case. What a rule changes is added by itself.</summary>
    public UserInfo Parts(params ReadOnlySpan<string> names)
    {
        var taken = new UserInfo { GID = Account.GID, ServerTimeTick = Now.Ticks };
        foreach (var part in AccountPart.All)
            if (names.Contains(part.Name)) part.Copy(Account, taken);
        if (names.Contains("mail")) taken.ListMails = Town.Mailbox.Of(Account.GID, Now);
        if (names.Contains("clan")) taken.userClanData = ClanRecords.Membership(this);
        return taken;
    }

    /// <summary>The whole account, after which the game has missed nothing.</summary>
    public UserInfo Everything()
    {
        Player.HasMissed = false;
        return Parts(UserInfo.ALL_PROPS);
    }

    /// <summary>Sends the player a mail with the texts of this name.</summary>
    /// <param name="reason">Nobody gets two mails for the same one.</param>
    public void Send(string kind, string reason, GeneralReward reward, string text = "Text")
    {
        Town.Mailbox.Send(Account.GID, Now, kind, reason, reward, text);
        HasMail = true;
    }
}
