namespace WindingKeep.Server;

/// <summary>
/// The chat of the clans. Every call asks the town who may speak and who hears it, so no list has to change when a player leaves a clan.
/// </summary>
sealed class ChatHub(GameServer server, Listeners listeners) : Hub
{
    const string TooLong = "TooLong";
    static readonly TimeSpan breath = TimeSpan.FromSeconds(ClanChatClient.Breath);

    string Line => Context.ConnectionId;

    /// <summary>The token with which the caller has joined. <see cref="ClaimReward"/> is called without one.</summary>
    string? Token
    {
        get => Context.Items[nameof(Token)] as string;
        set => Context.Items[nameof(Token)] = value;
    }

    /// <summary>The answer to a call. It goes to the players in the list, or to the caller when there is no list, and perhaps not at once.</summary>
    sealed record Outcome(string Tell, string? Text = null, List<long>? To = null, TimeSpan Wait = default, long? Clan = null);

    /// <summary>
    /// Registers the connection to hear the clan's messages. A player who has only applied may call it as well: he is told of the clan's
    /// decision, and nothing else.
    /// </summary>
    public Task JoinClanMessage(long gid, long clanID, string? token) => Answer(gid, token, (town, _) =>
    {
        listeners.Add(gid, Line);
        Token = token;
        return new(town.Clans.StateOf(clanID, gid) == MemberState.Member ? "OnJoinClanMessageSuccess" : "OnNotFoundClan");
    });

    public Task LeaveClanMessage(long gid, long clanID, string? token) => Answer(gid, token, static (_, _) => new("OnLeaveClanMessageSuccess"));

    /// <summary>Sends a message to the clan. The name shown is that of the account, whatever the game sends.</summary>
    public Task SendMessage(long gid, long clanID, string? name, string? token, string? text) => Say(gid, clanID, token, text, after: null);

    /// <summary>
    /// Sends a message again after the connection broke and the game doesn't know whether it arrived. If it did, only the caller gets it
    /// once more.
    /// </summary>
    public Task RepeatMessage(long gid, long clanID, string? name, string? token, string? text, string? lastHeard) =>
        Say(gid, clanID, token, text, long.TryParse(lastHeard, NumberStyles.None, CultureInfo.InvariantCulture, out var last) ? last : 0);

    /// <summary>Tells the clan that its members have changed. A player who has just left can call this as well.</summary>
    public Task ClanMemberChange(long gid, long clanID, string? token) => Answer(gid, token, (town, now) =>
    {
        var everybody = town.Clans.Everybody(clanID, now);
        return everybody.Contains(gid) ? CallAll(gid, now, "OnCheckListMember", "", everybody) : new("OnNotFoundClan");
    });

    public Task ShareSuccessfully(long gid, long clanID, string? token) => Answer(gid, token, (town, now) =>
        town.Clans.StateOf(clanID, gid) != MemberState.Member ? new("OnNotFoundClan") : CallAll(gid, now, "OnNewShare", null, town.Clans.Who(clanID, MemberState.Member)));

    /// <summary>Tells the other members that a gift was taken. Each gift that was really taken is announced once.</summary>
    public Task ClaimReward(long gid, long clanID, string? chatID) => Token is null ? Task.CompletedTask : Answer(gid, Token, (town, _) =>
    {
        if (town.Clans.StateOf(clanID, gid) != MemberState.Member) return new("OnNotFoundClan");
        var isTaken = long.TryParse(chatID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && town.Chat.Find(clanID, id)?.RewardData?.IsClaimed(gid) == true;
        var others = isTaken && listeners.IsNews(gid, id) ? town.Clans.Who(clanID, MemberState.Member).FindAll(other => other != gid) : [];
        return new("OnUserClaimReward", chatID, others, Clan: clanID);
    });

    /// <summary>
    /// Makes all these players ask the server again. Each caller can do so once per pause; further calls wait their turn, and those that
    /// would tell nothing new only keep the caller waiting.
    /// </summary>
    Outcome CallAll(long gid, DateTime now, string why, string? text, List<long> all) =>
        listeners.TakeTurn(gid, now, breath) is { } wait ? new(why, text, all, wait) : new(why, text, [], breath);

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        listeners.Remove(Line);
        return Task.CompletedTask;
    }

    Task Say(long gid, long clanID, string? token, string? text, long? after) => Answer(gid, token, (town, now) =>
    {
        if (town.Clans.StateOf(clanID, gid) != MemberState.Member) return new("OnNotFoundClan");
        // After a reconnect a message can arrive before the game has joined again. It gets no answer then, so that the game sends it again
        // after joining. A refusal would lose it.
        if (!listeners.IsHeard(gid, Line)) return new("OnRequestError", "", []);
        if (after is { } last && town.Chat.NextOf(clanID, gid, last) is { } heard) return new("OnNewMessage", Json.Write(heard));
        var words = PlayerText.Words(text ?? "");
        if (words.Length is 0 or > ClanChatData.LongestText || words.StartsWith(ClanChatData.News, StringComparison.Ordinal)) return new("OnRequestError", TooLong);
        // The pause is negative after the clock was set back, which must not silence anybody.
        if (now - town.Chat.LastOf(gid) is { Ticks: >= 0 } pause && pause < breath) return new("OnRequestError", ClanChatClient.TooFast);
        var message = town.Chat.Say(clanID, now, gid, town.Find(gid, now)!.Name, words);
        return new("OnNewMessage", Json.Write(message), town.Clans.Who(clanID, MemberState.Member));
    });

    Task Answer(long gid, string? token, Func<Town, DateTime, Outcome> act)
    {
        // The lock makes everybody hear the messages in the same order.
        lock (listeners)
        {
            var outcome = server.ActFor(gid, token, act) ?? new("OnTokenInvalid");
            if (outcome.Wait == TimeSpan.Zero) return Tell(outcome);
            var later = TellLater(outcome, Receivers(outcome), Context.ConnectionAborted);
            // A caller whose message is only delayed doesn't have to wait: a leader who has let in three people can greet them at once.
            return outcome.To is [] ? later : Task.CompletedTask;
        }
    }

    static async Task TellLater(Outcome outcome, IClientProxy to, CancellationToken gone)
    {
        // The message is sent at once when the caller disconnects.
        await Task.Delay(outcome.Wait, gone).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await Tell(outcome, to);
    }

    Task Tell(Outcome outcome) => Tell(outcome, Receivers(outcome));

    static Task Tell(Outcome outcome, IClientProxy to) => to.SendCoreAsync(outcome.Tell, [.. new object?[] { outcome.Clan, outcome.Text }.OfType<object>()]);

    IClientProxy Receivers(Outcome outcome) => outcome.To is { } players ? Clients.Clients(listeners.Of(players)) : Clients.Caller;
}
