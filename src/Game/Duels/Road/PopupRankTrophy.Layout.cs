namespace WindingKeep.Duels;

public sealed partial class PopupRankTrophy
{
    const float Top = 276, Bottom = 1392, HandRow = Bottom + 46, MemberWidth = 152, MemberHeight = 184, MemberStep = 164, LineTop = Bottom + 230, MainTop = Bottom + 304;
    const int TeamSize = 5;

    public static readonly Template Template = Define(static popup => popup.Build());

    readonly CardImage[] cardImages = new CardImage[TeamSize];
    TrophyRoad road = null!;
    Image flag = null!;
    Label displayName = null!, rankText = null!, remainFindingTime = null!, lbCritRate = null!, lbCritDMG = null!;
    SceneObject season = null!, deck = null!, objEmptyDeck = null!, grpReady = null!, grpFindmatching = null!, grpNonConnect = null!, spinner = null!;
    Countdown cooldownSeasonTime = null!;

    void Build()
    {
        Object.Add<PopupMotion>();
        Object.Add<AccountView>().Changed = ShowAccount;
        // The road and the two panels fill the window: below them nothing needs to be drawn.
        Object.AddFilled("Ground").Add<Shade>().Colour = Ink.Outline;
        Object.AddFilled("Beyond").Add<Beyond>().SetPicture("maps/arena");
        road = TrophyRoad.Create(Object, Top, Bottom);
        Object.AddFrame("panel", -30, -60, 1140, 346, Tint.Night).Shield();
        Object.AddFrame("panel", -30, Bottom, 1140, 660, Tint.Night).Shield();
        BuildHeader(Part("Header"));
        BuildTeam(Part("Team"));
        grpReady = Part("Ready");
        grpReady.Add<VeChoiPvPUI>().Build(LineTop);
        AddMain(grpReady, "FindMatch", Localization.Get("PopupRankTrophy_FindMatch"), Tint.Yellow, OnBtnFindMatchClick, 68,
            Prices.Write(ConfigManager.pvpConfig.TicketName, "x1")).Object.Add<AttentionPulse>();
        grpFindmatching = Part("Search");
        remainFindingTime = grpFindmatching.AddText("", 150, LineTop, 780, 60, Letters.Bright(40));
        spinner = grpFindmatching.AddImage("ui/spinner", 0, 0, SpinnerSize, SpinnerSize).Object;
        spinner.Add<Spinner>();
        AddMain(grpFindmatching, "CancelSearch", Localization.Get("PopupRankTrophy_Cancel"), Tint.Red, OnCancelFindMatchClick, 72);
        grpNonConnect = Part("NoConnection");
        grpNonConnect.AddIcon("NoConnection", 150, LineTop + 34, 84);
        grpNonConnect.AddText(Localization.Get("PopupRankTrophy_NoConnection"), 200, LineTop, 720, 60, Letters.Bright(38) with { Colour = Ink.Missing });
        AddMain(grpNonConnect, "Retry", Localization.Get("RetryBtn"), Tint.Blue, OnConnectBattleServer, 72);
    }

    /// <summary>Adds a part of the popup that is mirrored in scripts that run from right to left. The road itself isn't.</summary>
    SceneObject Part(string name)
    {
        var part = Object.AddFilled(name);
        part.Add<ReadingOrder>();
        return part;
    }

    static KitButton AddMain(SceneObject group, string name, string text, string colour, Action clicked, float size, string? sub = null)
    {
        var button = group.AddButton(text, 290, MainTop, 500, 188, colour, clicked, sub, size);
        button.Object.Name = name;
        return button;
    }

    void BuildHeader(SceneObject header)
    {
        var edit = header.AddIconButton("Edit", 28, 28, 164, 132, Tint.Blue, static () => PopupChooseAvatar.Create());
        edit.Object.Name = "ChangeFlag";
        edit.Icon!.Object.SetActive(false);
        flag = edit.Face.AddFlag(0, 82, 55, 130);
        header.AddIcon("Edit", 182, 138, 56);
        var name = header.AddBox("Profile", 216, 24, 590, 126);
        name.Add<Button>().OnClick(static () => PopupProfile.Create(UserInfo.Current.GID));
        displayName = name.AddText("", 0, 0, 590, 72, Letters.Bright(52, TextAlign.Start) with { IsPlain = true });
        rankText = name.AddText("", 0, 66, 590, 60, Letters.Bright(40, TextAlign.Start) with { Colour = Ink.Gold });
        AddSquare(header, "Leaderboard", "Leaderboard", 828, 30, 112, Tint.Blue, 76, static () => PopupLeaderboard.Create());
        AddSquare(header, "CloseRoad", "Close", 948, 30, 112, Tint.Red, 58, OnBackBtnClick);
        season = header.AddBox("Season", 28, 168, 784, 84);
        season.AddShade(0, 0, 784, 84, Ink.Outline.WithAlpha(170), 42);
        season.AddIcon("Timer", 48, 42, 84);
        season.AddText(Localization.Get("PopupRankTrophy_SeasonEndsIn"), 106, 0, 460, 80, Letters.Bright(40, TextAlign.Start));
        cooldownSeasonTime = season.AddText("", 472, 0, 280, 80, Letters.Bright(44, TextAlign.End) with { Colour = Ink.Gold }).Object.Add<Countdown>();
        cooldownSeasonTime.Write = ConfigManager.GetHighestElementTimeRemain;
        cooldownSeasonTime.Over = static () => GameClient.Instance!.RequestGetUserInfo(pvpInfoProps, isRunInBackground: true);
        AddSquare(header, "SeasonPrizes", "Gift", 828, 156, 104, Tint.Blue, 74, static () => PopupRewardEndSeason.Create());
        AddSquare(header, "SeasonRule", "Info", 948, 156, 104, Tint.Blue, 60, ShowSeasonRule);
    }

    static void AddSquare(SceneObject parent, string name, string icon, float left, float top, float height, string colour, float iconSize, Action clicked) =>
        parent.AddIconButton(icon, left, top, 104, height, colour, clicked, iconSize).Object.Name = name;

    void BuildTeam(SceneObject team)
    {
        deck = team.AddFilled("Deck");
        objEmptyDeck = team.AddFilled("EmptyDeck");
        for (var i = 0; i < TeamSize; i++)
        {
            cardImages[i] = deck.AddMember(32 + i * MemberStep, HandRow, MemberWidth, MemberHeight).AsCard(hasInfo: false);
            var empty = objEmptyDeck.AddBox("Empty", 32 + i * MemberStep, HandRow, MemberWidth, MemberHeight);
            empty.AddFilledFrame("slot", Tint.Night);
            empty.Add<Button>().OnClick(OnBtnChangeDoiHinh);
            empty.AddText(Localization.Get("Empty"), 4, 52, MemberWidth - 8, 70, Letters.Bright(34));
        }
        deck.AddTag(Localization.Get("PopupRankTrophy_Pack"), 540, Bottom + 4, 200, Tint.Blue, isStraight: true);
        objEmptyDeck.AddTag(Localization.Get("PopupRankTrophy_ChoosePack"), 540, Bottom + 4, 200, Tint.Blue, isStraight: true);
        team.AddIcon("CritRATE", 896, Bottom + 92, 66);
        lbCritRate = team.AddText("", 938, Bottom + 62, 130, 60, Letters.Bright(38, TextAlign.Start));
        team.AddIcon("CritDMG", 896, Bottom + 178, 66);
        lbCritDMG = team.AddText("", 938, Bottom + 148, 130, 60, Letters.Bright(38, TextAlign.Start));
        team.AddIconButton("Cards", 84, Bottom + 318, 160, 160, Tint.Blue, OnBtnChangeDoiHinh, 108).Object.Name = "ChangeTeam";
        team.AddIconButton("Info", 836, Bottom + 318, 160, 160, Tint.Blue, OnBtnInfoPvPDoiHinhClick, 92).Object.Name = "TeamRule";
    }
}
