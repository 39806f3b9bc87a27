/*
 * Builds the popup's lasting objects and leaves whatever depends on the climb to LoadPopup, which
 * fills, shows and hides them. The order of the steps in Build matters: what is added later lies
 * above what came before, so the tower comes first and the overview of the floors last. The
 * controls for players who have joined hang under members, so that LoadPopup can exchange them for
 * the join button in one step. Rows and marks share TopOf, which keeps them aligned.
 */
namespace WindingKeep.Climb;

public sealed partial class PopupLeoThap
{
    const float RowsLeft = 100, RowsTop = 548, RowsWidth = 880, TagRoom = 58, MainTop = 1704, MainLeft = 300, MainWidth = 480, MainHeight = 176, SideWidth = 160;

    public static readonly Template Template = Define(static popup => popup.Build());

    ClimbTower tower = null!;
    SceneObject ranking = null!, rising = null!, falling = null!, joinGroup = null!, members = null!;
    Label txtRankName = null!;
    TimePill endTimePill = null!;
    RankLeoThapInfo rankInfo = null!;
    KitButton battleBtn = null!, gemBattleBtn = null!, disableBattleBtn = null!, continueBtn = null!;
    Countdown untilFreePlay = null!;

    void Build()
    {
        Object.Add<PopupMotion>();
        // A change of the account refreshes the popup, for example when a request has brought a
        // new number of plays.
        Object.Add<AccountView>().Changed = OnNetworkDataSync;
        tower = ClimbTower.Create(Object);
        var corners = Object.AddFilled("Corners");
        corners.Add<ReadingOrder>();
        corners.AddIconButton("Info", 28, 32, 104, 112, Tint.Blue, static () => PopupLeoThapInfo.Create(), 66).Object.Name = "ClimbRules";
        corners.AddIconButton("Close", 948, 32, 104, 112, Tint.Red, () => OnCloseBtnClick(false), 58).Object.Name = "CloseClimb";
        // The end isn't known yet. LoadPopup sets it from the server's answer.
        endTimePill = Object.AddTimePill(Localization.Get("PopupLeoThap_EndsIn"), default, 540, 86);
        endTimePill.WriteAs(ConfigManager.WriteHours, ConfigManager.WriteHours(TimeSpan.Zero));
        endTimePill.Countdown.Over = LookAtTheEnd;
        Object.AddIconButton("Info", 706, 268, 96, 104, Tint.Blue, ShowBoss, 56).Object.Name = "Boss";
        txtRankName = Object.AddRibbon("", 540, 448, 560).Text;
        AddRanking();
        joinGroup = Object.AddButton(Localization.Get("PopupLeoThap_Join"), 290, 1690, 500, 188, clicked: OnBtnJoinLeoThap, size: 76).Object;
        joinGroup.Name = "Join";
        joinGroup.Add<AttentionPulse>();
        members = Object.AddFilled("Members");
        members.AddIconButton("Gift", 116, 1712, SideWidth, SideWidth, Tint.Blue, ShowPrizes, 108).Object.Name = "Prizes";
        // The lambda reads rankInfo when it is clicked, so it doesn't matter that the field is set
        // only at the end of Build.
        members.AddIconButton("LeoThap", 804, 1712, SideWidth, SideWidth, Tint.Blue, () => rankInfo.LoadRank(), 112).Object.Name = "Ranks";
        AddBattleButtons();
        rankInfo = Object.AddFilled("Floors").Add<RankLeoThapInfo>();
    }

    /// <summary>Adds the ranking with its marks for the places that rise to the next floor and those that fall.</summary>
    void AddRanking()
    {
        ranking = Object.AddFilled("Ranking");
        rising = ranking.AddFilled("RisingMark");
        rising.Add<ReadingOrder>();
        // The mark is centred in the gap before the first row that doesn't rise. If places can
        // rise, row 4 starts at 548 + 300 + 58 = 906 and row 3 ends at 840, so the mark's 906 - 29
        // - 5 = 872 lies halfway.
        rising.AddArrowTag(Localization.Get("PopupLeoThap_Up"), 540, TopOf(PopupLeoThapItem.Rising + 1) - TagRoom / 2 - 5, Tint.Green, isUp: true);
        falling = ranking.AddFilled("FallingMark");
        falling.Add<ReadingOrder>();
        falling.AddArrowTag(Localization.Get("PopupLeoThap_Down"), 540, TopOf(PopupLeoThapItem.Staying + 1) - TagRoom / 2 - 5, Tint.Red, isUp: false);
    }

    /// <summary>
    /// Gives the upper edge of a row, with places counted from 1. Each mark that is shown pushes
    /// the rows after it down by TagRoom: with both marks, place 8 starts at 548 + 700 + 58 + 58 =
    /// 1364, without them at 1248.
    /// </summary>
    static float TopOf(int place) => RowsTop + (place - 1) * PopupLeoThapItem.Step
        + (place > PopupLeoThapItem.Rising && ClimbRank.CanRise ? TagRoom : 0) + (place > PopupLeoThapItem.Staying && ClimbRank.CanFall ? TagRoom : 0);

    /// <summary>
    /// Adds the buttons for a free climb, a paid one, a saved one, and the countdown to the next free one. Only one of them is shown.
    /// </summary>
    void AddBattleButtons()
    {
        battleBtn = AddBattleButton("Climb", Localization.Get("PopupLeoThap_Climb"), Tint.Green, OnBtnBattle, 64, sub: Localization.Get("FreeValue"));
        // The line for the price starts empty. ShowBattleButton writes the price there and colours
        // it.
        gemBattleBtn = AddBattleButton("ClimbByGem", Localization.Get("PopupLeoThap_Climb"), Tint.Yellow, OnBtnBattleByGem, 64, sub: "");
        continueBtn = AddBattleButton("ContinueClimb", Localization.Get("Btn_Continue"), Tint.Green, OnBtnContinueBattleLeoThap, 64);
        disableBattleBtn = AddBattleButton("NoClimb", "", Tint.Grey, null, 46);
        // The countdown writes into the grey button's own label, which is why that button is
        // created without a text.
        untilFreePlay = disableBattleBtn.Label!.Object.Add<Countdown>();
        untilFreePlay.Write = WriteFreePlay;
        // The end of the countdown doesn't switch the buttons itself. It asks for the gamer data
        // again, because ShowBattleButton decides by the number of plays that the server reports.
        untilFreePlay.Over = static () => GameClient.Instance!.RequestGetUserInfo(["gamer"], isRunInBackground: true);
        foreach (var button in new[] { battleBtn, gemBattleBtn, continueBtn }) button.Object.Add<AttentionPulse>();
    }

    /// <summary>
    /// The battle buttons share one place and size, so they would cover each other if
    /// ShowBattleButton left more than one active.
    /// </summary>
    KitButton AddBattleButton(string name, string text, string colour, Action? clicked, float size, string? sub = null)
    {
        var button = members.AddButton(text, MainLeft, MainTop, MainWidth, MainHeight, colour, clicked, sub, size);
        button.Object.Name = name;
        return button;
    }
}
