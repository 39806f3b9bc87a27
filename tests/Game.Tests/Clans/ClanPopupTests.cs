/*
 * Opens the clan popups with clans made by hand and checks which buttons and texts they show. The
 * constructor makes the current account player 1 and a member of clan 7, and People numbers its
 * players from 1, so the player is the first of them. A test hands its data to ShowList or
 * ShowClanInfo, presses buttons by name and reads the scene through Finger, with Run in between
 * where a popup needs time.
 */
namespace WindingKeep.Tests;

/// <summary>These tests have no server: anything sent would fail.</summary>
public sealed class ClanPopupTests : MenuFixture
{
    const long Own = 1;

    public ClanPopupTests()
    {
        (UserInfo.Current.GID, UserInfo.Current.gamer!.displayName) = (Own, "Anselm");
        UserInfo.Current.userClanData = new UserClanData { GID = Own, clanID = 7 };
    }

    static List<LeaderBoardTrophyData> People(int count) =>
        [.. Enumerable.Range(1, count).Select(static number => new LeaderBoardTrophyData { GID = number, Name = $"Player{number}" })];

    [Fact]
    public void A_full_clan_lets_nobody_in_and_asks_nobody()
    {
        var popup = PopupApprove.Create(7);
        // The member count alone makes the clan full. One request is still waiting, so that there
        // is a button to press.
        popup.ShowList(new ClanData { ClanID = 7, OwnerGID = Own, memberCount = ConfigManager.clanConfig.ClanMaxSize, requestGID = [2] }, [new() { GID = 2, Name = "Wrenna" }]);
        Run(0.5);
        Finger.Tap("ApproveWrenna");
        // The press must replace the button with the reason. The tuple checks both at once.
        Assert.Equal((true, null), (Finger.Reads("ClanIsFull"), Finger.Find("ApproveWrenna")));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void An_empty_queue_says_so(int waiting, bool isSaid)
    {
        PopupApprove.Create(7).ShowList(new ClanData { ClanID = 7, requestGID = [.. People(waiting).Select(static player => player.GID)] }, People(waiting));
        Assert.Equal(isSaid, Finger.Reads("PopupApprove_Empty"));
    }

    /// <summary>A player who is alone sees the members first. Later news doesn't change the tab.</summary>
    [Fact]
    public void A_clan_opens_with_its_chat_once_somebody_is_there()
    {
        var popup = PopupClan.Create();
        var (clan, tabs) = (new ClanData { ClanID = 7, OwnerGID = Own }, popup.Object.GetInChildren<KitTabs>()!);
        popup.ShowClanInfo(clan, People(1));
        // Tab 0 holds the members and tab 1 the chat. The step from one member to two switches to
        // the chat; at three, the player's own choice of tab 0 has to survive.
        Assert.Equal(0, tabs.Selected);
        popup.ShowClanInfo(clan, People(2));
        Assert.Equal(1, tabs.Selected);
        tabs.Selected = 0;
        popup.ShowClanInfo(clan, People(3));
        Assert.Equal(0, tabs.Selected);
    }

    [Theory]
    [InlineData(Own, 2, "OwnerCantLeave")]
    [InlineData(Own, 1, "ConfirmLeave")]
    [InlineData(2, 2, "ConfirmLeave")]
    public void A_leader_goes_last(long leader, int members, string answer)
    {
        var popup = PopupClan.Create();
        popup.ShowClanInfo(new ClanData { ClanID = 7, OwnerGID = leader, memberCount = members }, People(members));
        // With two members the popup opens with the chat, so the members are chosen before the
        // menu is pressed.
        popup.Object.GetInChildren<KitTabs>()!.Selected = 0;
        Run(1);
        Finger.Tap("ClanMenu");
        Run(0.5);
        // Requests are in the menu only if the leader's GID is the player's own; how many members
        // there are makes no difference.
        Assert.Equal(leader == Own, Finger.Find("Requests") is not null);
        Finger.Tap("LeaveClan");
        Assert.True(Finger.Reads(answer));
    }

    /// <summary>The player is a member, has asked to join, or neither.</summary>
    [Theory]
    [InlineData(true, false, "PopupFindClan_Member")]
    [InlineData(false, true, "PopupFindClan_Waiting")]
    [InlineData(false, false, null)]
    public void A_clan_says_how_the_player_stands_to_it(bool isMember, bool hasAsked, string? standing)
    {
        var clan = new ClanData { ClanID = 8, Name = "Mapleguard", requestGID = hasAsked ? [Own] : null };
        // The trophy entry under the player's GID makes the membership. The list from People(3)
        // contains player 1 in all three cases, so it can't be what decides.
        if (isMember) clan.SetTrophy("1", 10);
        var popup = PopupFindClan.Create();
        popup.ShowClanInfo(clan, People(3));
        Assert.Equal(standing is null, Finger.Find("JoinClan") is not null);
        Assert.True(standing is null || Finger.Reads(standing));
        // The first closing only leads from the clan back to the search, and the second one closes
        // the popup.
        popup.OnCloseBtnClick(true);
        Assert.NotNull(Finger.Find("SearchClan"));
        popup.OnCloseBtnClick(true);
        Assert.Null(PopupFindClan.Instance);
    }

    /// <summary>Only some levels of a common card are news, and only for players in a clan.</summary>
    [Theory]
    [InlineData("Crossbow", 3, 7, true)]
    [InlineData("Crossbow", 4, 7, false)]
    [InlineData("Sniper", 4, 7, true)]
    [InlineData("Sniper", 4, 0, false)]
    public void Successes_are_offered_to_the_clan(string tower, int level, long clan, bool isOffered)
    {
        UserInfo.Current.userClanData!.clanID = clan;
        PopupCardLevelUp.Creat(ConfigManager.towerConfig.GetTowerConfigInfor(tower)!, new TowerData { codeName = tower, towerCardLevel = level });
        Assert.Equal(isOffered, Finger.Find("TellClan") is not null);
        if (!isOffered) return;
        Run(6);
        // Left alone for 6 seconds, the offer folds into the small ClanFlag.
        Assert.Null(Finger.Find("TellClan"));
        var other = PopupConfirm.Create("", null)!;
        Run(0.5);
        // While another popup is open, even the folded button is hidden. It returns after that
        // popup has closed.
        Assert.Null(Finger.Find("ClanFlag"));
        other.OnCloseBtnClick(false);
        Run(0.5);
        // A press on the folded button only brings it back.
        Finger.Tap("ClanFlag");
        Run(0.5);
        Assert.NotNull(Finger.Find("TellClan"));
        Finger.Tap("TellNobody");
        Run(1.5);
        // A refusal ends the offer: the object itself is gone, not just folded.
        Assert.Null(PopupShareClanButton.Instance);
    }
}
