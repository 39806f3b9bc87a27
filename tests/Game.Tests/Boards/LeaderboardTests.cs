/*
 * Checks how long a fetched leaderboard counts as fresh, how the scrolling list shows many
 * players, and what a clan's list adds. The tests put data straight into GameClient and then ask
 * it or open the popups that read it. Time comes from the field now, which stands still until a
 * test moves it.
 */
namespace WindingKeep.Tests;

public sealed class LeaderboardTests : InterfaceFixture
{
    /// <summary>
    /// Three hours after the lastLogin that Player sets, which is where the 3 in the "hour_ago"
    /// text comes from.
    /// </summary>
    DateTime now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    public LeaderboardTests()
    {
        // The lambda reads the field at each call, so a later change of now reaches the world.
        World.WallClock = () => now;
        WindingKeepGame.OpenMenu(World);
    }

    static GameClient Client => GameClient.Instance!;

    /// <summary>
    /// The colour tag in the name is never closed, to show whether a label would interpret it.
    /// Trophies fall with the number, from 499 for player 1, so the list is already in order.
    /// </summary>
    static LeaderBoardTrophyData Player(int number) =>
        new() { GID = number, Name = $"<color=#FF0000>Player{number}", highestTrophy = 500 - number, lastLogin = new(2030, 5, 1, 9, 0, 0, DateTimeKind.Utc) };

    /// <summary>The boards of trophies and critical hits expire separately. An empty board is always requested again.</summary>
    [Fact]
    public void A_board_holds_for_five_minutes()
    {
        (Client.topTrophy, Client.UpdateTopTrophyTime) = ([Player(1)], now);
        // The board of critical hits was not filled, so it is wanted although the trophies are
        // fresh.
        Assert.Equal((false, true), (Client.NeedsTopTrophy, Client.NeedsTopCrit));
        now = now.AddMinutes(5);
        Assert.False(Client.NeedsTopTrophy);
        // Exactly five minutes still holds. One tick more expires the board.
        now = now.AddTicks(1);
        Assert.True(Client.NeedsTopTrophy);
        (Client.topTrophy, Client.UpdateTopTrophyTime) = ([], now);
        Assert.True(Client.NeedsTopTrophy);
    }

    [Fact]
    public void A_long_board_needs_few_rows_and_shows_names_as_they_are()
    {
        (Client.topTrophy, Client.UpdateTopTrophyTime) = ([.. Enumerable.Range(1, 100).Select(Player)], now);
        var board = PopupLeaderboard.Create().Object.GetInChildren<LeaderBoardScrollController>()!;
        Run(0.5);
        var rows = board.Object.GetAllInChildren<LeaderBoardItem>();
        // 100 players are listed, but only the rows near the visible part may exist.
        Assert.InRange(rows.Count, 5, 15);
        // The rows must show the first places, each once and without gaps.
        Assert.Equal(Enumerable.Range(0, rows.Count), rows.Select(static row => row.currentIndex).Order());
        var name = rows[0].Object.GetAllInChildren<Label>().Find(static label => label.Text.Contains("Player", StringComparison.Ordinal))!;
        Assert.True(name.Style.IsPlain);
    }

    /// <summary>Only the leader sees when the others were last there.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void Members_of_a_clan_are_listed_without_places(long owner, int notes)
    {
        // The account is player 1. With owner 1 it leads the clan and sees a note for player 2 but
        // none for itself. With owner 2 it sees none.
        Client.UInfo.GID = 1;
        var popup = PopupRewardLeaderboard.Creat([]);
        var list = popup.Object.AddLeaderBoard(0, 920, 900);
        (list.topTrophyData, list.clanOwner) = ([Player(1), Player(2)], owner);
        // Players and owner have to be set before Init, which builds the list from them.
        list.Init();
        Run(0.5);
        var texts = Finger.Read(list.Object);
        Assert.Equal(notes, texts.Count(static text => text == Localization.Format("LastLogin", Localization.Format("hour_ago", 3))));
        Assert.Null(list.Object.GetInChildren<PlaceMark>());
    }
}
