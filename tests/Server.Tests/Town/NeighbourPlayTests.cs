/*
 * Plays through the mail, the name form, the flags and the leaderboard as a player would. Each
 * test gives Play a script that taps buttons by name and lets the game run until the answer shows
 * on the screen or in the account. Both end by checking that the game's log holds no errors, since
 * a failure there need not show on the screen.
 */
namespace WindingKeep.Server.Tests;

/// <summary>A player among others: with a name, a flag, a place on the board and mail.</summary>
public sealed class NeighbourPlayTests : InstalledGame
{
    static bool HasDot(string button) => Finger.Find(button)!.GetInChildren<ButtonAlert>()!.alert.Active;

    static GamerData Gamer => PlayedGame.Account.gamer!;
    /// <summary>The name on the open profile. Null while it shows no player.</summary>
    static string? Shown => PopupProfile.Instance!.Object.GetInChildren<AvatarUser>()?.Object.GetInChildren<Label>()!.Text;

    [Fact]
    public void A_gift_in_the_mail_is_taken_once_and_what_was_read_asks_for_no_attention() => Play(game =>
    {
        game.Until(static () => HasDot("Mail"));
        var gems = PlayedGame.Account.GetCurrentGem();
        game.Tap("Mail");
        Assert.True(Finger.Reads("Mail_Welcome_Text"));
        game.Tap("ClaimMail");
        game.Until(static () => PopupNhanThuongChung.Instance is not null);
        // The gift is on show, but the gems on the account don't rise until its popups are dealt
        // with.
        Assert.Equal(gems, PlayedGame.Account.GetCurrentGem());
        // A chest opens on top of the gift and has to be closed before the gift can continue. The
        // half second lets the next popup appear or the last one go.
        while (PopupNhanThuongChung.Instance is { } gift)
        {
            if (PopupOpenChest.Instance is { } chest) chest.OnBackBtnClick();
            else gift.OnPressContinue();
            game.Run(0.5);
        }
        Assert.True(PlayedGame.Account.GetCurrentGem() > gems);
        Assert.Equal((true, false), (Finger.Reads("Claimed"), Player.CanPress("ClaimMail")));
        PopupMail.Instance!.OnBackBtnClick();
        game.Until(static () => !HasDot("Mail"));
        Assert.Equal(0, game.World.Log.Errors);
    });

    [Fact]
    public void A_player_takes_a_name_and_a_flag_and_looks_at_a_neighbour_on_the_board() => Play(game =>
    {
        PopupRankTrophy.Creat();
        // A player without a name gets this form in front of the trophy road.
        var form = PopupChooseYourName.Instance!;
        var input = form.Object.GetInChildren<InputField>()!;
        // Going back must not get around the choice of a name: the same form is still open below.
        form.OnBackBtnClick();
        input.Text = "Two words";
        game.Tap("TakeName");
        game.Settle();
        Assert.Equal((form, ""), (PopupChooseYourName.Instance, Gamer.displayName ?? ""));

        game.Tap("EditFlag");
        game.Tap("FlagVN");
        // The account stores the flag as its index in Flags.All.
        game.Until(static () => Gamer.avatar == Flags.GetSpriteIdx("VN"));
        // The spaces around the name are trimmed, whereas the one inside "Two words" had it
        // refused.
        input.Text = " Rosalind ";
        game.Tap("TakeName");
        game.Until(static () => PopupChooseYourName.Instance is null);
        Assert.Equal(("Rosalind", "VN"), (Gamer.displayName, Flags.All[Gamer.avatar]));

        game.Tap("Leaderboard");
        game.Tap("Critical damage");
        game.Until(static () => GameClient.Instance!.topCrit is { Count: > 0 });
        game.Run(1);
        var first = GameClient.Instance!.topCrit![0];
        // The first item found belongs to the top row, which the name on the profile confirms.
        PopupLeaderboard.Instance!.Object.GetInChildren<LeaderBoardItem>()!.ShowUserInfo();
        game.Until(() => Shown == first.Name);
        PopupProfile.Instance!.OnCloseBtnClick(false);

        // A late answer about the first player must not appear on the next profile.
        PopupProfile.Create(first.GID).OnCloseBtnClick(false);
        // No player has this GID, so a name on this profile could come from nowhere but the
        // request before it.
        PopupProfile.Create(-1);
        game.Until(static () => Finger.Reads("PopupProfile_NoData"));
        Assert.Null(Shown);
        Assert.Equal(0, game.World.Log.Errors);
    });
}
