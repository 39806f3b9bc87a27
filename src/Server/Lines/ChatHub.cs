namespace WindingKeep.Server;

/// <summary>
/// The chat of the clans. Who may speak and who hears is asked of the town with every call, so that nobody has to be taken off a list
/// when a clan sends him away.
/// </summary>
sealed class ChatHub(GameServer server, Listeners listeners) : Hub
{
    const string TooLong = "TooLong";
    static readonly TimeSpan breath = TimeSpan.FromSeconds(ClanChatClient.Breath);

    string Line => Context.ConnectionId;

    /// <summary>What the caller has shown when he joined.</summary>
    string? Token
    {
        get => Context.Items[nameof(Token)] as string;
        set => Context.Items[nameof(Token)] = value;
    }

    /// <summary>What comes of a call: something to tell, to these players or only to the caller, and perhaps not at once.</summary>
    sealed record Outcome(string Tell, string? Text = null, List<long>? To = null, TimeSpan Wait = default, long? Clan = null);

    /// <summary>Whoever still waits for a clan's answer hears of it when it comes, and nothing else.</summary>
    public Task JoinClanMessage(long gid, long clanID, string? token) => Answer(gid, token, (town, _) =>
    {
        listeners.Add(gid, Line);
        Token = token;
        return new(town.Clans.StateOf(clanID, gid) == MemberState.Member ? "OnJoinClanMessageSuccess" : "OnNotFoundClan");
    });

    public Task LeaveClanMessage(long gid, long clanID, string? token) => Answer(gid, token, static (_, _) => new("OnLeaveClanMessageSuccess"));

    /// <summary>The name comes from the account, whatever the game says.</summary>
    public Task SendMessage(long gid, long clanID, string? name, string? token, string? text) => Say(gid, clanID, token, text, after: null);

    /// <summary>The line broke before the game heard whether its last words got through. Those that did are told once more to the caller alone.</summary>
    public Task RepeatMessage(long gid, long clanID, string? name, string? token, string? text, string? lastHeard) =>
        Say(gid, clanID, token, text, long.TryParse(lastHeard, NumberStyles.None, CultureInfo.InvariantCulture, out var last) ? last : 0);

    /// <summary>Also whoever has just left says so himself.</summary>
    public Task ClanMemberChange(long gid, long clanID, string? token) => Answer(gid, token, (town, now) =>
    {
        var everybody = town.Clans.Everybody(clanID, now);
        return everybody.Contains(gid) ? CallAll(gid, now, "OnCheckListMember", "", everybody) : new("OnNotFoundClan");
    });

    public Task ShareSuccessfully(long gid, long clanID, string? token) => Answer(gid, token, (town, now) =>
        town.Clans.StateOf(clanID, gid) != MemberState.Member ? new("OnNotFoundClan") : CallAll(gid, now, "OnNewShare", null, town.Clans.Who(clanID, MemberState.Member)));

    /// <summary>The others see that there is one gift less. Each that was really taken is told once.</summary>
    public Task ClaimReward(long gid, long clanID, string? chatID) => Token is null ? Task.CompletedTask : Answer(gid, Token, (town, _) =>
    {
        if (town.Clans.StateOf(clanID, gid) != MemberState.Member) return new("OnNotFoundClan");
        var isTaken = long.TryParse(chatID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && town.Chat.Find(clanID, id)?.RewardData?.IsClaimed(gid) == true;
        var others = isTaken && listeners.IsNews(gid, id) ? town.Clans.Who(clanID, MemberState.Member).FindAll(other => other != gid) : [];
        return new("OnUserClaimReward", chatID, others, Clan: clanID);
    });

    /// <summary>They all ask the server then. So everybody may call them once in a breath, and whoever calls on and on waits for his turn himself.</summary>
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
        // A mended line can bring words before the game has joined by it. They are said again then: to refuse them would lose them.
        if (!listeners.IsHeard(gid, Line)) return new("OnRequestError", "", []);
        if (after is { } last && town.Chat.NextOf(clanID, gid, last) is { } heard) return new("OnNewMessage", Json.Write(heard));
        var words = PlayerText.Words(text ?? "");
        if (words.Length is 0 or > ClanChatData.LongestText || words.StartsWith(ClanChatData.News, StringComparison.Ordinal)) return new("OnRequestError", TooLong);
        // A clock that was ahead and put right must not silence anybody.
        if (now - town.Chat.LastOf(gid) is { Ticks: >= 0 } pause && pause < breath) return new("OnRequestError", ClanChatClient.TooFast);
        var message = town.Chat.Say(clanID, now, gid, town.Find(gid, now)!.Name, words);
        return new("OnNewMessage", Json.Write(message), town.Clans.Who(clanID, MemberState.Member));
    });

    Task Answer(long gid, string? token, Func<Town, DateTime, Outcome> act)
    {
        // Everybody hears all lines in the order in which they were said.
        lock (listeners)
        {
            var outcome = server.ActFor(gid, token, act) ?? new("OnTokenInvalid");
            if (outcome.Wait == TimeSpan.Zero) return Tell(outcome);
            var later = TellLater(outcome, Receivers(outcome), Context.ConnectionAborted);
            // A leader who has just let in three people can greet them at once.
            return outcome.To is [] ? later : Task.CompletedTask;
        }
    }

    static async Task TellLater(Outcome outcome, IClientProxy to, CancellationToken gone)
    {
        // Whoever has gone meanwhile keeps nobody waiting.
        await Task.Delay(outcome.Wait, gone).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await Tell(outcome, to);
    }

    Task Tell(Outcome outcome) => Tell(outcome, Receivers(outcome));

    static Task Tell(Outcome outcome, IClientProxy to) => to.SendCoreAsync(outcome.Tell, [.. new object?[] { outcome.Clan, outcome.Text }.OfType<object>()]);

    IClientProxy Receivers(Outcome outcome) => outcome.To is { } players ? Clients.Clients(listeners.Of(players)) : Clients.Caller;
}
