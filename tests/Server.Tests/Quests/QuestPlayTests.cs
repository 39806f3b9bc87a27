/*
 * Presses the buttons of the daily quest window against a running server and compares what the
 * window shows with the gems in the game's copy of the account. One test goes the normal way, the
 * other lets that copy disagree with the server.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The daily quests, from the button on the main screen to the prize.</summary>
public sealed class QuestPlayTests : InstalledGame
{
    static List<TaskRow> Rows => PopupNhiemVuHangNgay.Instance!.Object.GetAllInChildren<TaskRow>();
    /// <summary>
    /// Looks the rows up anew at each use, so the window must be open.
    /// </summary>
    static (string Button, bool CanPress) First => (Rows[0].Button.Text, Rows[0].Button.Interactable);

    [Fact]
    public void A_finished_quest_is_claimed_once_and_the_others_lead_to_their_place() => Play(game =>
    {
        var gems = PlayedGame.Account.GetCurrentGem();
        game.Tap("Quests");
        game.Run(1);
        Assert.Equal((Localization.Get("BtnClaim"), true), First);
        Rows[0].Button.Clicked!();
        // The row changes with the press itself, while the gems come only with the server's
        // answer.
        Assert.Equal((Localization.Get("Claimed"), false), First);
        game.Until(() => PlayedGame.Account.GetCurrentGem() == gems + 10);
        Assert.Equal((Localization.Get("Claimed"), false), First);

        var way = Rows.Find(static row => row.Text.Text == Localization.Get("NhiemVu_UPGRADE_HERO_Desc"))!;
        way.Button.Clicked!();
        game.Run(1);
        // The guide button has closed the quest window and opened the cards.
        Assert.Equal((true, null), (ScreenMain.instance!.IsShowingCardPanel(), PopupNhiemVuHangNgay.Instance));
        Assert.False(QuestAlerts.CheckNhiemVuHangNgayAlert(PlayedGame.Account));
        Assert.Equal(0, game.World.Log.Errors);
    });

    /// <summary>As after midnight, when the server has reset the quests and the game doesn't know it yet.</summary>
    [Fact]
    public void A_quest_that_the_server_does_not_know_as_finished_stands_as_it_is_again() => Play(game =>
    {
        var gems = PlayedGame.Account.GetCurrentGem();
        // Changes only the game's copy. The server hasn't counted three plays, so it refuses the
        // claim and the button goes back to the guide.
        foreach (var quest in PlayedGame.Account.listNhiemVu!) quest.Luot = quest.Codename == "Daily_PLAY_CHAPTER" ? 3 : 0;
        PopupNhiemVuHangNgay.Creat();
        game.Run(1);
        Assert.Equal((Localization.Get("BtnClaim"), true), First);
        Rows[0].Button.Clicked!();
        game.Until(static () => First.Button == Localization.Get("BtnQuestGuide"));
        Assert.Equal(gems, PlayedGame.Account.GetCurrentGem());
    });
}
