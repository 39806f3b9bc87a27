/*
 * Plays one long story through two games on a shared server: founding, searching, asking,
 * approving, talking, giving, handing over, kicking and leaving. Taps and typing drive one screen,
 * and Until keeps the games running until the effect shows on the other. The steps build on each
 * other, so their order matters: each relies on the members, leader and open popup left by the one
 * before.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Two players with a game each. What one does by hand, the other sees on their own screen.</summary>
public sealed class ClanPlayTests : SharedTown
{
    [Fact]
    public void A_clan_is_founded_found_and_led_by_hand()
    {
        var (mira, tomm) = (PlaySeasoned("Mira"), PlaySeasoned("Tomm"));

        Tap(mira, "Clan");
        Tap(mira, Text("PopupFindClan_Create"));
        Write(mira, "ClanName", "LanternHill");
        Tap(mira, Text("PrivateJoin"));
        Tap(mira, "CreateClan");
        Until(() => Sees(mira, "PopupClan_Members") && Sees(mira, "LanternHill"));
        // Creating the clan was paid for, and 300 gems are left. The 505 after the gift are
        // counted in Tomm's game, not here.
        Assert.Equal(300, In(mira, static () => PlayedGame.Account.GetCurrentGem()));

        Until(() => In(mira, static () => ClanChatClient.Instance!.clanChatSubscribe));
        Tap(tomm, "Clan");
        Write(tomm, "Input", "lantern");
        Tap(tomm, "SearchClan");
        Tap(tomm, "ClanLanternHill");
        Tap(tomm, "JoinClan");
        Until(() => Sees(tomm, "PopupFindClan_Waiting"));
        // His request appears in her game without a press.
        Until(() => In(mira, static () => PopupClan.Instance!.groupClanMember.clan!.requestGID is { Count: 1 }));

        Tap(mira, "ClanMenu");
        Tap(mira, "Requests");
        Tap(mira, "ApproveTomm");
        // The congratulation is shown only for a moment.
        var isGreeted = false;
        // The greeting is remembered once seen, so it may already be gone when his name appears on
        // her screen.
        Until(() => (isGreeted |= Sees(tomm, "CongratJoinClan")) & Sees(mira, "Tomm"));
        In(mira, static () => PopupApprove.Instance!.OnCloseBtnClick(true));
        Until(() => Sees(tomm, "LanternHill") && Sees(tomm, "Mira"));

        Talk(tomm, "Good evening 🏰");
        Tap(mira, Text("PopupClan_Chat"));
        Until(() => Sees(mira, "Good evening 🏰"));

        Share(mira);
        Tap(mira, "TellClan");
        Tap(tomm, "ClaimGift");
        Until(() => In(tomm, static () => PlayedGame.Account.GetCurrentGem() == 505));

        Decide(mira, "Tomm", "MakeLeader");
        // Tomm can kick only as leader, so his game must know of the change before he decides
        // about Mira below.
        Until(() => In(tomm, static () => PopupClan.Instance!.groupClanMember.clan!.OwnerGID == UserInfo.Current.GID));
        Until(() => In(mira, static () => Finger.Find("Claimed") is not null));

        Decide(tomm, "Mira", "Kick");
        // Mira presses nothing here: her game closes the clan popup and opens the search by
        // itself.
        Until(() => Sees(mira, "ClanChanged") && In(mira, static () => PopupFindClan.Instance is not null && PopupClan.Instance is null));
        Until(() => !Sees(tomm, "Mira"));

        Tap(tomm, "ClanMenu");
        Tap(tomm, "LeaveClan");
        Tap(tomm, "Yes");
        Until(() => In(tomm, static () => PopupFindClan.Instance is not null && PlayedGame.Account.userClanData!.clanID == 0));
        Assert.Equal((0, 0), (mira.World.Log.Errors, tomm.World.Log.Errors));
    }

    static string Text(string key) => Localization.Get(key);

    /// <summary>
    /// The field must be tapped first to receive the typing. The short run lets the game take in
    /// the text before the next tap.
    /// </summary>
    void Write(PlayedGame game, string field, string text)
    {
        Tap(game, field);
        game.World.Input.Type(text);
        Run(0.1);
    }

    void Talk(PlayedGame game, string text)
    {
        Tap(game, Text("PopupClan_Chat"));
        Tap(game, "WriteMessage");
        game.World.Input.Type(text);
        Tap(game, "SendWords");
    }

    /// <summary>Offers the clan the news that a card has reached a new level.</summary>
    static void Share(PlayedGame game) => In(game, static () => ClanShare.Offer(-600, ClanShare.Of(SrvMssType.LevelUpCommonSrvMss, "Crossbow_TowerName", "1")));

    /// <summary>Presses the member, the decision and Yes.</summary>
    void Decide(PlayedGame game, string member, string decision)
    {
        Tap(game, Text("PopupClan_Members"));
        // The row is tapped at a point on the screen, so the member list gets half a second to be
        // in place before that point is worked out.
        Run(0.5);
        In(game, () => game.Player.Finger.Tap(RowOf(member)));
        Tap(game, decision);
        Tap(game, "Yes");
    }

    /// <summary>
    /// Finds the label whose text is exactly the name and returns its middle. The member must be
    /// listed, as a missing label would throw.
    /// </summary>
    static System.Numerics.Vector2 RowOf(string member) =>
        Finger.Middle(PopupClan.Instance!.groupClanMember.Object.GetAllInChildren<Label>().Find(label => label.Text == member)!.Object);
}
