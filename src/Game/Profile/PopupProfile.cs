/*
 * Shows one player's keep, trophies, critical values and clan, as the server reports them. Create
 * stores the clan and member, and Init shows a spinner while the profile is requested. The answer
 * arrives in ShowUserProFile, which fills the rows and reveals them, and ShowNone takes over when
 * there is no connection or no profile. For the player himself a pen opens the choice of name and
 * flag. When opened with a clan and a member, the popup can also offer to kick him or make him
 * leader, each after a confirmation.
 */
namespace WindingKeep.Profile;

/// <summary>What others can see of a player.</summary>
public sealed class PopupProfile : Popup<PopupProfile>
{
    /// <summary>
    /// Height has room for all four rows: 538 + 4 * 124 - 8 = 1026. ShowInfo takes one Step off for
    /// each row it hides.
    /// </summary>
    const float KeepHeight = 470, RowsTop = 538, Step = 124, RowHeight = 112, Height = RowsTop + 4 * Step - 8, NothingHeight = 360;

    PopupPanel panel = null!;
    SceneObject container1 = null!, loadingImg = null!, noData = null!, critRow = null!, clanRow = null!;
    AvatarUser avatarUser = null!;
    Label trophyName = null!, trophyText = null!, bestText = null!, critDamageText = null!, critRateText = null!, clanNameText = null!, clanTrophyText = null!;
    /// <summary>
    /// Both come from the caller of Create, not from the server's answer, and only the decisions
    /// about a member use them.
    /// </summary>
    ClanData? clan;
    LeaderBoardTrophyData? member;
    bool isOwn;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupProfile_Title"), Height, hasButtons: false);
        var content = panel.Content;
        container1 = content.AddFilled("Profile");
        avatarUser = container1.AddAvatar(0, 744, KeepHeight);
        (var trophyRow, trophyName, trophyText) = AddFact(0, "Trophy", Localization.Get("PopupLeaderboard_Trophies"));
        bestText = trophyRow.AddText("", 128, 58, 440, 44, Letters.Soft(30));
        critDamageText = AddFact(1, "CritDMG", Localization.Get("PopupProfile_CritDamage")).Value;
        (critRow, _, critRateText) = AddFact(2, "CritRATE", Localization.Get("PopupProfile_CritRate"));
        (clanRow, clanNameText, clanTrophyText) = AddFact(3, "Clan", "", valueRight: 106);
        clanNameText.Style = Letters.Strong() with { IsPlain = true };
        clanRow.AddIcon("Trophy", 686, 52, 68);
        loadingImg = content.AddSpinner(372, Height / 2, 130);
        noData = content.AddEmpty("Profile", Localization.Get("PopupProfile_NoData"));
    }

    (SceneObject Row, Label Name, Label Value) AddFact(int place, string icon, string name, float valueRight = 30)
    {
        var row = container1.AddRow(0, RowsTop + place * Step, 744, RowHeight, corners: 0.85f);
        row.AddIcon(icon, 66, 52, 86);
        // The value's box is 230 wide and ends valueRight before the row's right edge. For the
        // clan, 106 makes it end at 638, which leaves the space beyond it for the trophy icon that
        // Build adds.
        return (row, row.AddText(name, 128, 22, 350, 64, Letters.Dark(38)), row.AddText("", 744 - valueRight - 230, 22, 230, 64, Letters.Strong(44, TextAlign.End)));
    }

    public static PopupProfile Create(long gid) => Create(gid, null, null);

    /// <summary>With a clan and a member, the popup also offers the clan's leader to decide about the member.</summary>
    public static PopupProfile Create(long gid, ClanData? clanData, LeaderBoardTrophyData? memData)
    {
        var popup = Open();
        (popup.clan, popup.member) = (clanData, memData);
        // Init reads the clan and member to decide about the buttons, so they must be set before
        // this call.
        popup.Init(gid);
        return popup;
    }

    void Init(long gid)
    {
        // The clan's owner gets no buttons on his own profile, because he can be neither kicked
        // nor made leader again.
        if (clan is not null && member is not null && member.GID != clan.OwnerGID) AddDecisions();
        container1.SetActive(false);
        noData.SetActive(false);
        loadingImg.SetActive(true);
        // Must be known before the request, because ShowUserProFile uses it to decide whether the
        // critical rate is shown.
        isOwn = gid == UserInfo.Current.GID;
        if (isOwn) avatarUser.AddPen(EditOwn);
        if (GameClient.Instance is { IsConnected: true } client) client.RequestUserProfile(gid, this);
        else ShowNone();
    }

    void AddDecisions()
    {
        // Build makes the panel without buttons, so it is switched to having them before the pair
        // is added.
        panel.HasButtons = true;
        panel.ContentHeight = Height;
        var (kick, transfer) = panel.AddPair(Localization.Get("PopupProfile_Kick"), OnPressKick, Localization.Get("PopupProfile_MakeLeader"), OnTransferPress, Tint.Red, Tint.Blue);
        (kick.Object.Name, transfer.Object.Name) = ("Kick", "MakeLeader");
    }

    public void OnTransferPress() => Decide("CantTransferToYourself", "ConfirmTransfer", GameClient.Instance!.RequestTransfer);

    public void OnPressKick() => Decide("CantKickYourself", "ConfirmKick", GameClient.Instance!.RequestKick);

    /// <summary>
    /// Goes on only when the player owns the clan and the member isn't its owner; otherwise it says
    /// the refusal. The request is sent, and this popup closed, only from the callback of the
    /// confirmation.
    /// </summary>
    void Decide(string refusal, string question, Action<long, long> request)
    {
        if (clan is null || member is null) return;
        if (clan.OwnerGID != UserInfo.Current.GID || member.GID == clan.OwnerGID)
        {
            PopupMessage.Say(refusal);
            return;
        }
        // Without this bracket a name can't contain markup.
        PopupConfirm.Create(Localization.Format(question, member.Name.Replace('<', '‹')), () =>
        {
            request(clan.ClanID, member.GID);
            OnCloseBtnClick(false);
        }, hasNoBtn: true)?.PreferNo();
    }

    /// <summary>Lets the player change his name and flag, and then shows them here.</summary>
    void EditOwn() => PopupChooseYourName.Create().onPopupClosed += () =>
    {
        // Runs whenever the name popup closes, even if nothing was changed, and reads the account
        // as it is at that moment. This popup may be gone by then, hence the check.
        if (this != null && UserInfo.Current.gamer is { } gamer) avatarUser.ShowUser(gamer.avatar, gamer.displayName ?? "");
    };

    /// <summary>A player without duels isn't in the trophy leaderboard, so his name and flag are taken from the one for critical damage.</summary>
    public void ShowUserProFile(LeaderBoardTrophyData? trophyData, LeaderBoardCritData? critData, UserClanData? clanUserData, ClanData? clan)
    {
        // An avatar of 0 and an empty name count as missing, and each is replaced on its own. With
        // no trophy data and critical data holding flag 7, the result is flag 7 with the name
        // given there and 0 trophies.
        var (avatar, name) = (trophyData?.avatar ?? 0, trophyData?.Name ?? "");
        if (avatar == 0) avatar = critData?.avatar ?? 0;
        if (name.Length == 0) name = critData?.Name ?? "";
        // The clan here is the parameter from the answer, which hides the field of the same name.
        // The field stays as Create set it.
        ShowInfo(avatar, name, trophyData?.Trophy ?? 0, critData?.critDMG ?? 0, isOwn ? UserInfo.Current.GetCritRate() : null, clan);
        ShowBest(trophyData);
    }

    /// <summary>Shows the season's best trophies when they are more than today's, because leaderboards and clans go by them.</summary>
    void ShowBest(LeaderBoardTrophyData? trophyData)
    {
        // Without trophy data the comparison with null is false, so no best is shown. With a best
        // of 900 and 850 today it is true, and the name moves up from 22 to 4 to make room for the
        // line below it.
        var wasMore = trophyData?.highestTrophy > trophyData?.Trophy;
        bestText.Text = wasMore ? Localization.Format("PopupProfile_Best", trophyData!.highestTrophy) : "";
        trophyName.Object.PutAt(128, wasMore ? 4 : 22, 350, 64);
    }

    /// <summary>critRate is null for other players, because the server doesn't tell it.</summary>
    void ShowInfo(int avatar, string name, int trophies, float critDamage, float? critRate, ClanData? clan)
    {
        avatarUser.ShowUser(avatar, name);
        trophyText.Text = trophies.ToString();
        critDamageText.Text = $"{critDamage:0}%";
        // A null rate leaves a bare percent sign here, which isn't seen because the row is hidden
        // below.
        critRateText.Text = string.Create(Localization.Numbers, $"{critRate:0.##}%");
        clanNameText.Text = clan?.Name ?? "";
        clanTrophyText.Text = (clan?.Trophy ?? 0).ToString();
        critRow.SetActive(critRate is not null);
        clanRow.SetActive(clan is not null);
        // Only a hidden critical rate moves the clan's row up, as the clan comes last. For another
        // player with a clan, the row goes to 538 + 2 * 124 = 786 and the height is 1026 - 124 =
        // 902; without a clan the height is 778.
        var hidden = critRate is null ? 1 : 0;
        clanRow.PutAt(0, RowsTop + (3 - hidden) * Step, 744, RowHeight);
        panel.ContentHeight = Height - (hidden + (clan is null ? 1 : 0)) * Step;
        loadingImg.SetActive(false);
        noData.SetActive(false);
        // Comes after all texts and positions are set, so the rows appear already filled.
        container1.SetActive(true);
    }

    /// <summary>
    /// Leaves the rows alone, since Init has hidden them before asking, and shrinks the panel to
    /// fit the short note.
    /// </summary>
    public void ShowNone()
    {
        loadingImg.SetActive(false);
        noData.SetActive(true);
        panel.ContentHeight = NothingHeight;
    }
}
