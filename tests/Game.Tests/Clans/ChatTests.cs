/*
 * Checks the clan chat from the messages that ClanChatClient receives to the rows that GroupChat
 * shows. The constructor puts the current account into a clan, Say builds messages in a shared
 * list, and Open gives that list to the client before it creates the popup and lets it run for a
 * moment. Messages therefore have to be said before Open to be part of the first filling. Later
 * news goes through UpdateListChat or OnUpdateChatData of the same client. Results are read from
 * the scene, by Read or Finger, and not from the client's data.
 */
namespace WindingKeep.Tests;

public sealed class ChatTests : MenuFixture
{
    const long Own = 1, Friend = 2, Clan = 7;

    /// <summary>
    /// Say takes both the ID and the order in time from the count of this list, so removing a
    /// message from it would produce duplicates.
    /// </summary>
    readonly List<ClanChatData> said = [];

    public ChatTests()
    {
        var account = UserInfo.Current;
        (account.GID, account.gamer!.displayName) = (Own, "Anselm");
        // The player joined 48 hours ago. The gift cases depend on it: 50 hours ago is before
        // that, 1 hour ago is after it.
        account.userClanData = new UserClanData { GID = Own, clanID = Clan, joinTime = TimeUtils.Now.AddDays(-2) };
    }

    static ClanChatClient Client => ClanChatClient.Instance!;

    ClanChatData Say(long who, string text, ChatRewardData? gift = null, double hoursAgo = 1)
    {
        // The name holds a tag that is never closed. Names_and_words_are_letters looks for it
        // letter by letter.
        var message = new ClanChatData { ID = (said.Count + 1).ToString(), GID = who, ClanID = Clan, DisplayName = "<b>Kestrel", Message = text,
            RewardData = gift, CreatTime = TimeUtils.Now.AddHours(-hoursAgo).AddSeconds(said.Count) };
        message.ModTime = message.CreatTime;
        said.Add(message);
        return message;
    }

    /// <summary>
    /// The number of claims and the list of takers are independent, so a gift can have 50 claims
    /// without the player being among the takers.
    /// </summary>
    static ChatRewardData Gift(int claimed = 0, params long[] by) => new(new GeneralReward { ["Gem"] = 5 }) { Claimed = claimed, ListGIDClaimed = by };

    GroupChat Open()
    {
        Client.UpdateListChat(said);
        var popup = PopupClan.Create();
        popup.ShowClanInfo(new ClanData { ClanID = Clan }, [new() { GID = Own }, new() { GID = Friend }]);
        Run(0.1);
        return popup.groupChat;
    }

    /// <summary>Returns the messages on the screen, from top to bottom.</summary>
    static IEnumerable<string> Read(GroupChat chat) =>
        chat.Object.GetAllInChildren<ChatItem>().OrderByDescending(static item => item.Object.Position.Y).Select(static item => item.data!.GetText());

    [Fact]
    public void A_hundred_messages_are_there_at_once_and_scroll_without_allocating()
    {
        // Senders 0, 1 and 2 take turns, so that the player's own messages are mixed with those of
        // others, and messages 0, 10, 20 and so on carry a gift.
        for (var i = 0; i < 100; i++) Say(i % 3, $"Message {i}", i % 10 == 0 ? Gift() : null);
        Client.UpdateListChat(said);
        var chat = PopupClan.Create().groupChat;
        // The test has run no frame since it created the popup, so the rows must come from the
        // creation itself.
        Assert.Equal("Message 99", Read(chat).Last());
        var list = chat.Object.GetInChildren<TarvikScrollRect>()!;
        Run(1);
        // A first pass gets everything out of the way that is allocated only once. Without it, the
        // measurement below would count that too.
        Scroll();
        Assert.Equal(0, Allocated.By(Scroll));

        void Scroll()
        {
            for (var i = 0; i < 200; i++)
            {
                // The speed is set again before each frame, so it can't fade. 100 frames go one
                // way and 100 go back, which makes the list reuse rows in both directions.
                list.Velocity = new System.Numerics.Vector2(0, i < 100 ? -4000 : 4000);
                World.Frame(Clock.UsualFrame);
            }
        }
    }

    /// <summary>Gifts from before the player joined, and gifts that the player has taken, are hidden. Empty gifts are shown as news.</summary>
    [Theory]
    [InlineData(1, 0, false, true)]
    [InlineData(50, 0, false, false)]
    [InlineData(50, 50, false, true)]
    [InlineData(1, 3, true, false)]
    [InlineData(1, 50, true, true)]
    public void Only_gifts_for_the_player_are_shown(double hoursAgo, int claimed, bool byPlayer, bool isShown)
    {
        Say(Friend, "A gift", Gift(claimed, byPlayer ? [Own] : []), hoursAgo);
        Assert.Equal(isShown, Read(Open()).Contains("A gift"));
    }

    [Theory]
    [InlineData(Friend, 0, "ClaimGift")]
    [InlineData(Friend, 50, null)]
    [InlineData(Own, 0, null)]
    public void A_gift_can_be_taken_by_others_while_there_is_some(long from, int claimed, string? button)
    {
        Say(from, "A gift", Gift(claimed));
        Open();
        // The parameter only says whether there is a button; the search is for ClaimGift in all
        // cases. With 50 claims nothing is left to take, and the player's own gift has no button
        // even with 0 claims.
        Assert.Equal(button is not null, Finger.Find("ClaimGift") is not null);
    }

    [Fact]
    public void What_was_taken_goes_after_a_while()
    {
        Say(Friend, "Hello");
        var gift = Say(Friend, "A gift", Gift());
        Say(Friend, "Good bye");
        var chat = Open();
        // The update is a new object tied to the gift by its ID. The creation time stays, while
        // ModTime is newer and the player is now among the takers.
        var taken = new ClanChatData { ID = gift.ID, GID = Friend, ClanID = Clan, Message = gift.Message,
            CreatTime = gift.CreatTime, ModTime = TimeUtils.Now, RewardData = Gift(1, Own) };
        Client.OnUpdateChatData(taken);
        Run(1.5);
        Assert.Equal(["Hello", "A gift", "Good bye"], Read(chat));
        // The same news arrives again after 1.5 seconds, when the row is still there. It must be
        // gone 2 seconds later, so the repetition may not put off the removal for longer than
        // that.
        Client.OnUpdateChatData(taken);
        Run(2);
        Assert.Equal(["Hello", "Good bye"], Read(chat));
        // An empty list is no order to clear the chat: the two messages stay, and the gift doesn't
        // return.
        Client.UpdateListChat([]);
        Assert.Equal(["Hello", "Good bye"], Read(chat));
    }

    /// <summary>The list reuses its rows: when the taken gift is due to disappear, its row may already show another message.</summary>
    [Fact]
    public void What_is_said_after_a_gift_was_taken_stays()
    {
        var gift = Say(Friend, "A gift", Gift());
        for (var i = 0; i < 40; i++) Say(Friend, $"Message {i}");
        var chat = Open();
        Client.OnUpdateChatData(new() { ID = gift.ID, GID = Friend, ClanID = Clan, Message = gift.Message,
            CreatTime = gift.CreatTime, ModTime = TimeUtils.Now, RewardData = Gift(1, Own) });
        Client.UpdateListChat([]);
        // The client gets only the new message here, not the whole list, and has to add it to what
        // it knows.
        Client.UpdateListChat([Say(Friend, "Thank you")]);
        chat.Object.GetInChildren<TarvikScrollRect>()!.verticalNormalizedPosition = 0;
        // The test above shows that a taken gift disappears in less than 3.5 seconds, so 4 seconds
        // are enough for a late removal to hit the wrong row.
        Run(4);
        Assert.Equal("Thank you", Read(chat).Last());
    }

    [Fact]
    public void What_was_read_is_no_news()
    {
        Say(Friend, "Hello");
        Client.UpdateListChat(said);
        var account = UserInfo.Current;
        Assert.True(PopupClan.CheckClanNoti(account, said, GroupChat.LastRead, default));
        Open();
        // Starting with true makes the test fail if the popup is never hidden, because then the
        // handler doesn't run.
        var isNews = true;
        // The check happens at the very moment of hiding, so LastRead must be up to date by then
        // and not some frames later.
        PopupManager.instance!.PopupHidden += _ => isNews = PopupClan.CheckClanNoti(account, said, GroupChat.LastRead, default);
        PopupClan.Instance!.OnCloseBtnClick(true);
        Run(0.1);
        Assert.False(isNews);
    }

    /// <summary>A button points at a gift that is out of sight, and scrolls to it.</summary>
    [Fact]
    public void A_press_leads_to_the_next_gift()
    {
        Say(Friend, "A gift", Gift());
        // The gift is the oldest message, and 40 newer ones push it out of the rows that exist.
        for (var i = 0; i < 40; i++) Say(Friend, $"Message {i}");
        var chat = Open();
        Assert.DoesNotContain("A gift", Read(chat));
        Finger.Tap("ParcelAbove");
        Run(0.5);
        Assert.Contains("A gift", Read(chat));
        Assert.Null(Finger.Find("ParcelAbove"));
    }

    [Fact]
    public void What_was_begun_waits_in_the_line()
    {
        Say(Friend, "Hello");
        var chat = Open();
        Finger.Tap("WriteMessage");
        World.Input.Type("Slow towers");
        Run(0.3);
        // Closing the popup sends nothing: the words move to the line of the chat, from where
        // SendMessage takes them and leaves the line empty.
        PopupInputFieldChat.Instance!.OnCloseBtnClick(true);
        Run(0.1);
        var field = chat.Object.GetInChildren<InputField>()!;
        Assert.Equal("Slow towers", field.Text);
        Finger.Tap("SendMessage");
        Assert.Equal("", field.Text);
    }

    /// <summary>The words decide the direction, not the language of the game.</summary>
    [Theory]
    [InlineData("My friend says مرحبا and waves", false)]
    [InlineData("مرحبا Anselm, هل تلعب؟", true)]
    public void A_sentence_runs_as_it_was_meant(string words, bool isFromRight)
    {
        Say(Friend, words);
        var style = Open().Object.GetAllInChildren<Label>().Find(label => label.Text == words)!.Style;
        foreach (var isGameFromRight in (bool[])[false, true])
        {
            var layout = new TextLayout(words, style, 2000, World.Resources.Pictures, isGameFromRight);
            // The caret after the first letter is compared with one near the end. If the early one
            // is further right, the sentence runs from the right. This needs both on one line,
            // hence the great width.
            Assert.Equal(isFromRight, layout.CaretAt(1).X > layout.CaretAt(words.Length - 2).X);
        }
    }

    [Theory]
    [InlineData("<color=#FF0000>red</color>")]
    [InlineData("<sprite name=\"Gem\">")]
    public void Names_and_words_are_letters(string words)
    {
        Say(Friend, words);
        var labels = Open().Object.GetAllInChildren<Label>();
        Assert.All(labels.Where(label => label.Text == words || label.Text == "<b>Kestrel"), static label => Assert.True(label.Style.IsPlain));
        // Assert.All also passes when nothing was selected, so this line is needed to prove that
        // the words are shown at all.
        Assert.Contains(labels, label => label.Text == words);
    }
}
