/*
 * Runs clan chat over real connections, both with whole games and with bare lines that send
 * whatever the test likes. Games are played by Play, read and steered inside their own world by
 * In, and kept going by Until while the test waits. Line opens a connection without a game and
 * notes in a list what it hears, and Reach compares that whole list with the expected calls.
 * Server.ActFor changes the town directly where a test needs a clan without going through a game's
 * screens.
 */
using System.Net;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;

namespace WindingKeep.Server.Tests;

/// <summary>Whole games on one server, and what its chat does with calls that no game would make.</summary>
public sealed class ClanLineTests : SharedTown
{
    [Fact]
    public void A_clan_hears_every_word_once_and_in_order_however_often_the_line_breaks()
    {
        // Mira's game reaches the server through this road, so breaking it cuts her line while
        // Tomm's stays up.
        using var road = new Road(Access("Mira"));
        var (mira, tomm) = (Play(road.Access, "Mira"), Play(Access("Tomm"), "Tomm"));
        // Without a clan there is nothing to listen to, so the chat isn't ready yet.
        Assert.False(In(mira, static () => ClanChatClient.Instance!.ConnectionReady));
        Found(mira);
        In(tomm, () => GameClient.Instance!.RequestJoinClan(ClanOf(mira)));
        Until(() => ClanOf(tomm) > 0 && Hears(mira) && Hears(tomm));

        // Some messages are alike, and three at a time are sent at once.
        string[] words = [.. Enumerable.Range(0, 12).Select(static number => $"Word {number / 2}")];
        // The words run Word 0, Word 0, Word 1, Word 1 and so on to Word 5. Threes cut through
        // these pairs, so equal words occur within one batch and also across two speakers.
        // Dropping repeats by their text would lose some of them.
        for (var said = 0; said < words.Length; said += 3)
        {
            // The steps 0, 3, 6 and 9 are even and odd in turn, so Mira and Tomm take turns, and
            // the breaks hit both her sending and her listening.
            foreach (var word in words[said..(said + 3)]) In(said % 2 == 0 ? mira : tomm, () => ClanChatClient.Instance!.OnClickSendMessage(word));
            road.Break();
            // At least two of the three new words have come through, so the second break can fall
            // in the middle of a batch. The first comes right after sending.
            Until(() => Said(tomm).Count > said + 1);
            road.Break();
            Until(() => Said(tomm).Count == said + 3 && Said(mira).Count == said + 3);
        }
        // Equality of the whole lists proves order and number at once: a lost, repeated or swapped
        // word would fail here.
        Assert.Equal(words, Said(mira));
        Assert.Equal(words, Said(tomm));
    }

    [Fact]
    public void Nothing_of_a_clan_is_left_for_the_next_one_or_the_next_player()
    {
        var (mira, tomm) = (Play(Access("Mira"), "Mira"), Play(Access("Tomm"), "Tomm"));
        Found(mira);
        In(tomm, () => GameClient.Instance!.RequestJoinClan(ClanOf(mira)));
        Until(() => Hears(mira) && Hears(tomm));
        In(mira, static () => ClanChatClient.Instance!.OnClickSendMessage("Only for us"));
        In(mira, static () => GameClient.Instance!.RequestShareQua([new() { type = SrvMssType.LevelUpCommonSrvMss, str3 = "Crossbow_TowerName" }]));
        // Both the message and the gift must have reached Tomm first, otherwise the empty list
        // after the kick would prove nothing.
        Until(() => Said(tomm).Count == 1 && In(tomm, static () => ClanChatClient.Instance!.cachedChat.Values.Any(static line => line.CheckHaveReward())));

        // The second argument is the GID of Tomm, who was the second to start a game.
        In(mira, () => GameClient.Instance!.RequestKick(ClanOf(mira), 2));
        Until(() => ClanOf(tomm) == 0);
        Assert.Empty(Said(tomm));
        In(mira, static () => ClanChatClient.Instance!.OnClickSendMessage("He is gone"));
        // Once Mira has her own new message, the server has passed it on, and Tomm must still have
        // nothing.
        Until(() => Said(mira).Count == 2);
        Assert.Empty(Said(tomm));

        // Logging out empties the chat, so whoever plays next on this game would not see the old
        // clan's words.
        In(mira, static () => GameClient.Instance!.LogOut());
        Assert.Empty(Said(mira));
        Assert.False(In(mira, static () => ClanChatClient.Instance!.ConnectionReady));
        // After signing in again the player hears the clan without having to say anything.
        Until(() => Hears(mira) && Said(mira).Count == 2);
    }

    /// <summary>The giver's game shows it at once, not only when it next asks the server.</summary>
    [Fact]
    public void Whoever_brings_a_gift_sees_it_taken_and_however_often_that_is_told_it_counts_once()
    {
        var (mira, tomm) = (Play(Access("Mira"), "Mira"), Play(Access("Tomm"), "Tomm"));
        Found(mira);
        In(tomm, () => GameClient.Instance!.RequestJoinClan(ClanOf(mira)));
        Until(() => Hears(mira) && Hears(tomm));
        In(mira, static () => GameClient.Instance!.RequestShareQua([new() { type = SrvMssType.LevelUpCommonSrvMss, str3 = "Crossbow_TowerName" }]));
        Until(() => Gift(mira) is not null && Gift(tomm) is not null);
        // Waits for the answers that are still on their way. One of them could already count the claim before mira is told of it.
        var isQuiet = false;
        In(mira, () => GameClient.Instance!.SendRequest<ExDataBase>("RequestGetUserInfo", Json.Write(new GIDRequest()), _ => isQuiet = true, isLook: true));
        Until(() => isQuiet);
        var changes = 0;
        // Counting starts once the game is quiet, so the claim is the one change expected.
        In(mira, () => ClanChatClient.Instance!.MessageChanged += _ => changes++);
        In(tomm, () => GameClient.Instance!.RequestClaimChatReward(Gift(tomm)!.ID));
        Until(() => changes == 1 && Gift(tomm)!.RewardData!.Claimed == 1);
        Assert.Equal(1, Gift(mira)!.RewardData!.Claimed);

        // Takes Tomm's own GID and token, so that the repeated claim below comes from a connection
        // with valid rights.
        var (gid, clan, chat, token) = In(tomm, () => (UserInfo.Current.GID, ClanOf(tomm), Gift(tomm)!.ID, GameClient.Instance!.AccessToken));
        var lying = TellAgain();
        // The games must go on while the stranger talks, so the task is waited for with Until
        // instead of being awaited. Its exception is then checked by hand, as nothing else would
        // show it.
        Until(() => lying.IsCompleted);
        Assert.Null(lying.Exception);
        Assert.Equal((1, 1), (changes, Gift(mira)!.RewardData!.Claimed));

        async Task TellAgain()
        {
            await using var stranger = await Line(out var heard);
            // The server answers the calls of one connection in order. The second join is
            // therefore a marker: when its answer is there, both claims before it have been dealt
            // with, and neither has caused an answer of its own.
            await stranger.SendAsync("JoinClanMessage", gid, clan, token);
            await stranger.SendAsync("ClaimReward", gid, clan, chat);
            await stranger.SendAsync("ClaimReward", gid, clan, "0");
            await stranger.SendAsync("JoinClanMessage", gid, clan, token);
            await Reach(heard, "OnJoinClanMessageSuccess", "OnJoinClanMessageSuccess");
        }

        // Null until the news with the gift has arrived, which the tests use to wait for it.
        static ClanChatData? Gift(PlayedGame game) => In(game, static () => ClanChatClient.Instance!.cachedChat.Values.FirstOrDefault(static line => line.RewardData is not null));
    }

    [Fact]
    public async Task Whoever_makes_up_calls_is_neither_heard_nor_told_anything()
    {
        var (mira, fenn) = (new NetworkPlayer(Address, folder), new NetworkPlayer(Address, folder));
        await mira.SignIn("mira");
        await fenn.SignIn("fenn");
        Server.ActFor(mira.GID, mira.Login.Token, (town, now) => $"{town.Clans.Found("LanternHill", 0, 0, mira.GID, now)}");
        // The test relies on the first clan founded by a player getting this ID.
        const long Hill = 1000;
        await using var hers = await Line(out var heard);
        await using var stranger = await Line(out var strange);
        // After a reconnect, messages can arrive before the game has joined the clan again, and the game then repeats them. The
        // server must not refuse them: the game would drop its words, or sign out.
        await hers.SendAsync("SendMessage", mira.GID, Hill, "Mira", mira.Login.Token, "Too early");
        await hers.SendAsync("ClaimReward", mira.GID, Hill, "1");
        await hers.SendAsync("JoinClanMessage", mira.GID, Hill, mira.Login.Token);
        await stranger.SendAsync("JoinClanMessage", fenn.GID, Hill, fenn.Login.Token);
        // The two early calls leave no trace in the list, so they were passed over in silence.
        await Reach(heard, "OnJoinClanMessageSuccess");
        await Reach(strange, "OnNotFoundClan");

        await stranger.SendAsync("SendMessage", fenn.GID, Hill, "Mira", fenn.Login.Token, "Let me in");
        await stranger.SendAsync("SendMessage", mira.GID, Hill, "Mira", fenn.Login.Token, "I am Mira");
        await stranger.SendAsync("SendMessage", mira.GID, Hill, "Mira", null, "I am Mira");
        await stranger.SendAsync("ClanMemberChange", fenn.GID, Hill, fenn.Login.Token);
        await stranger.SendAsync("ShareSuccessfully", fenn.GID, Hill, fenn.Login.Token);
        // The first answer is still that to the join above. Then her own token without membership
        // gives OnNotFoundClan, Mira's GID with a wrong or missing token gives OnTokenInvalid, and
        // the last two calls fail again for lack of membership.
        await Reach(strange, "OnNotFoundClan", "OnNotFoundClan", "OnTokenInvalid", "OnTokenInvalid", "OnNotFoundClan", "OnNotFoundClan");

        // None of these may pass: a text posing as news, the same behind an invisible direction
        // mark, blanks, nothing at all, and 201 characters. Each is answered with TooLong.
        foreach (var text in (string?[])["SrvMss_{\"type\":0,\"str0\":\"The server\"}", "\u202eSrvMss_{}", " \n", null, new string('x', 201)])
            await hers.SendAsync("SendMessage", mira.GID, Hill, "The server", mira.Login.Token, text);
        // News that she has shared don't count as a message.
        Server.ActFor(mira.GID, mira.Login.Token, (town, now) => town.Chat.Say(Hill, now.AddMilliseconds(-5), mira.GID, "Mira", ClanChatData.News + "{}"));
        // The sender claims to be the server, but the clan hears Guest1, so the name comes from
        // the account and not from the call. The next message follows too soon and is refused.
        await hers.SendAsync("SendMessage", mira.GID, Hill, "The server", mira.Login.Token, "Good evening 🏰");
        await hers.SendAsync("SendMessage", mira.GID, Hill, "The server", mira.Login.Token, "And so on");
        await Reach(heard, "OnJoinClanMessageSuccess", "TooLong", "TooLong", "TooLong", "TooLong", "TooLong", "Guest1: Good evening 🏰", "TooFast");
        // Still the six answers from before: the stranger has heard nothing of what was said in
        // the clan.
        Assert.Equal(6, strange.Count);
    }

    /// <summary>Each of these calls makes every game in the clan ask the server again.</summary>
    [Fact]
    public async Task Nobody_makes_a_clan_look_again_all_the_time()
    {
        var mira = new NetworkPlayer(Address, folder);
        await mira.SignIn("mira");
        Server.ActFor(mira.GID, mira.Login.Token, (town, now) => $"{town.Clans.Found("LanternHill", 0, 0, mira.GID, now)}");
        const long Hill = 1000;
        await using var hers = await Line(out var heard);
        await hers.SendAsync("JoinClanMessage", mira.GID, Hill, mira.Login.Token);
        await Reach(heard, "OnJoinClanMessageSuccess");
        var began = Stopwatch.GetTimestamp();
        // Five calls at once are to be merged. When the message arrives, at least one has been
        // passed on but not yet all five.
        for (var i = 0; i < 5; i++) await hers.SendAsync("ClanMemberChange", mira.GID, Hill, mira.Login.Token);
        // Her message doesn't wait until all these calls are passed on.
        await hers.SendAsync("SendMessage", mira.GID, Hill, "Mira", mira.Login.Token, "Welcome");
        await Hear("Guest1: Welcome", 1);
        Assert.InRange(Count("OnCheckListMember"), 1, 4);

        // A second connection for the same player would get round a limit that is kept per
        // connection. The count must stay within the same bounds.
        await using var other = await Line(out _);
        for (var i = 0; i < 50; i++) await other.SendAsync("ClanMemberChange", mira.GID, Hill, mira.Login.Token);
        await Hear("OnCheckListMember", 3);
        // Allows one call at once and one for each second begun since the first: after 2.3 seconds
        // that is 1 + 3 = 4, though 55 calls were sent.
        Assert.InRange(Count("OnCheckListMember"), 3, 1 + (int)Math.Ceiling(Stopwatch.GetElapsedTime(began).TotalSeconds));

        async Task Hear(string what, int times)
        {
            // Looks again every 10 ms and gives up quietly after 3000 rounds, about half a minute.
            for (var i = 0; i < 3000 && Count(what) < times; i++) await Task.Delay(10);
        }

        int Count(string what)
        {
            // Answers are noted on other threads, so the list is read under the same lock that
            // Note takes.
            lock (heard) return heard.Count(call => call == what);
        }
    }

    /// <summary>Every call takes a turn of the server, even that of a stranger.</summary>
    [Fact]
    public async Task Whoever_calls_without_a_pause_waits_for_himself()
    {
        await using var loud = await Line(out var heard);
        // The token is valid for nobody, yet each call would get an answer, so the length of the
        // list shows how many have had their turn.
        for (var i = 0; i < 300; i++) await loud.SendAsync("LeaveClanMessage", 1, 1, "nobody's");
        var began = Stopwatch.GetTimestamp();
        await using var quiet = await Line(out var answers);
        await quiet.SendAsync("LeaveClanMessage", 1, 1, "nobody's");
        await Reach(answers, "OnTokenInvalid");
        await Task.Delay(1000);
        // The quiet connection was answered while most of the loud one's calls still waited. After
        // 1.2 seconds the loud one may have at most 40 + 5 * 1 = 45 of its 300 answers, but at
        // least 10, so it is slowed and not shut out.
        lock (heard) Assert.InRange(heard.Count, 10, 40 + 5 * (int)Stopwatch.GetElapsedTime(began).TotalSeconds);
    }

    /// <summary>The server would keep memory for each negotiated connection, and negotiating costs a stranger nothing.</summary>
    [Fact]
    public async Task Nobody_is_promised_a_line_who_does_not_take_it_up()
    {
        using var http = new HttpClient();
        foreach (var line in (string[])[ServerLines.Chat, ServerLines.Duels])
        {
            using var answer = await http.PostAsync(new Uri($"{Address}{line}/negotiate?negotiateVersion=1"), null);
            // With negotiation gone, a client has to open a WebSocket directly, as Line does.
            Assert.Equal(HttpStatusCode.NotFound, answer.StatusCode);
        }
    }

    static async Task Reach(List<string> heard, params string[] all)
    {
        // Waits about half a minute at most for enough entries, then compares everything since the
        // connection opened. Later calls on the same list must therefore repeat the earlier
        // entries.
        for (var i = 0; i < 3000 && Count() < all.Length; i++) await Task.Delay(10);
        lock (heard) Assert.Equal(all, heard);

        int Count()
        {
            lock (heard) return heard.Count;
        }
    }

    /// <summary>Opens a connection without a game, as a stranger could, and notes what it hears.</summary>
    Task<HubConnection> Line(out List<string> heard)
    {
        // Skipping negotiation works with WebSockets alone, so that transport is fixed here. The
        // handlers are added before the start so that no early answer is missed.
        var line = new HubConnectionBuilder()
            .WithUrl(Address + ServerLines.Chat, static options => (options.Transports, options.SkipNegotiation) = (HttpTransportType.WebSockets, true)).Build();
        var all = new List<string>();
        foreach (var name in (string[])["OnTokenInvalid", "OnNotFoundClan", "OnJoinClanMessageSuccess", "OnNewShare"]) line.On(name, () => Note(name));
        line.On<string>("OnRequestError", Note);
        line.On<string>("OnCheckListMember", _ => Note("OnCheckListMember"));
        line.On<string>("OnNewMessage", text => Note(Json.Read<ClanChatData>(text) is { } said ? $"{said.DisplayName}: {said.Message}" : ""));
        heard = all;
        return Start();

        void Note(string what)
        {
            lock (all) all.Add(what);
        }

        // An async method can't have an out parameter, so the list is handed out first and this
        // local method does the waiting.
        async Task<HubConnection> Start()
        {
            await line.StartAsync();
            return line;
        }
    }

    /// <summary>Founds a clan without paying the price, and waits until the game knows it.</summary>
    void Found(PlayedGame game)
    {
        var (gid, token) = In(game, static () => (UserInfo.Current.GID, GameClient.Instance!.AccessToken));
        Server.ActFor(gid, token, (town, time) => $"{town.Clans.Found("LanternHill", 0, 0, gid, time)}");
        // The clan was made on the server without the game's doing, so the game has to ask for it.
        In(game, static () => GameClient.Instance!.RequestGetClanUserData());
        Until(() => ClanOf(game) > 0);
    }

    /// <summary>
    /// Gives 0 both without clan data and outside a clan, so tests can wait for joining and leaving
    /// alike.
    /// </summary>
    static long ClanOf(PlayedGame game) => In(game, static () => UserInfo.Current.userClanData?.clanID ?? 0);

    static bool Hears(PlayedGame game) => In(game, static () => ClanChatClient.Instance!.clanChatSubscribe);

    /// <summary>The messages that players have written, as this game has them.</summary>
    static List<string> Said(PlayedGame game) =>
        In(game, static () => ClanChatClient.Instance!.cachedChat.Values.Where(static line => !line.IsNews).Select(static line => line.Message!).ToList());
}
