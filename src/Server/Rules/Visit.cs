namespace WindingKeep.Server;

/// <summary>What a rule has at hand while it answers a request: the player, the time, and chance. It draws from nothing else.</summary>
public sealed record Visit(PlayerState Player, DateTime Now, RandomSource Random)
{
    public UserInfo Account => Player.Account;

    public GamerData Wallet => Player.Account.gamer!;

    /// <summary>Something new has begun for the player, which is kept even when the request only looks.</summary>
    public bool HasTurned { get; set; }

    public bool HasPremium => Account.premiumData?.expireTime > Now;

    /// <summary>Parts of the account that an answer is to carry in any case. What a rule changes is added by itself.</summary>
    public UserInfo Parts(params ReadOnlySpan<string> names)
    {
        var taken = new UserInfo { GID = Account.GID, ServerTimeTick = Now.Ticks };
        foreach (var part in AccountPart.All)
            if (names.Contains(part.Name)) part.Copy(Account, taken);
        return taken;
    }
}
