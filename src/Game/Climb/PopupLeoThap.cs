/*
 * Shows a climb by combining two sources: the server's answer, kept in response, gives the
 * ranking, the boss, the end and a saved battle, while the account's LeoThapData tells whether the
 * player has joined and how often they have played today. Creat stores the answer before LoadPopup
 * runs, because ShowBattleButton reads it. When the account changes, OnNetworkDataSync runs
 * LoadPopup again with the same answer. The buttons lead on to a request, to the loading of the
 * battle or to another popup.
 */
namespace WindingKeep.Climb;

/// <summary>The tower that a group of ten players climbs, with their ranking and the button to climb. The layout is in <c>.Layout.cs</c>.</summary>
public sealed partial class PopupLeoThap : Popup<PopupLeoThap>
{
    const float RowDrop = 24, RowSeconds = 0.18f, RowStep = 0.03f;

    readonly List<PopupLeoThapItem> listItems = [];
    JoinLeoThapResponse response = null!;

    public string? bossCodeName { get; private set; }

    static GameClient Client => GameClient.Instance!;
    static LeoThapConfig Table => ConfigManager.leoThapConfig;
    static LeoThapData? Own => UserInfo.Current.gamer?.leoThapData;
    /// <summary>
    /// One price is enough, because ShowBattleButton offers a paid climb after exactly one play. An
    /// empty table gives 0.
    /// </summary>
    static int GemPrice => Table.gemToBuyPlays.FirstOrDefault();

    /// <summary>Opens the tower below all other open popups.</summary>
    public static PopupLeoThap Creat(JoinLeoThapResponse response)
    {
        var popup = Open();
        popup.Object.SiblingIndex = 0;
        popup.response = response;
        popup.LoadPopup(response.lisUsers, response.mapIndex, response.bossIndex, response.endTime);
        // Must come after LoadPopup, which creates the rows and gives them the ranks that set
        // their delays.
        popup.LetRowsCome();
        return popup;
    }

    public void OnNetworkDataSync()
    {
        // The account can change before Creat has stored an answer, and then there is nothing to
        // show yet.
        if (response is not null) LoadPopup(response.lisUsers, response.mapIndex, response.bossIndex, response.endTime);
    }

    public void LoadPopup(List<UserLeoThapData>? listUsers, int mapIndex, int bossIndex, DateTime endTime)
    {
        // A climb that is over counts as not joined, so the join button and the inhabited windows
        // come back.
        var hasJoined = Own is { currentLeoThapGroup.Length: > 0, isExpire: false };
        // An index outside the tables gives null instead of an exception, and ShowBoss then does
        // nothing.
        bossCodeName = Table.mapRandom.ElementAtOrDefault(mapIndex)?.listBossRandom.ElementAtOrDefault(bossIndex);
        tower.Show(bossCodeName, isInhabited: !hasJoined);
        txtRankName.Text = ClimbRank.NameOf(ClimbRank.Own);
        // The countdown runs by the device's clock and needs a converted time. The next line
        // compares two server times and needs none.
        endTimePill.Countdown.End = Client.ToDeviceTime(endTime);
        endTimePill.Object.SetActive(endTime > Client.ServerTime);
        joinGroup.SetActive(!hasJoined);
        members.SetActive(hasJoined);
        ranking.SetActive(hasJoined && listUsers is { Count: > 0 });
        rising.SetActive(ClimbRank.CanRise);
        falling.SetActive(ClimbRank.CanFall);
        ShowRows(listUsers ?? []);
        ShowBattleButton();
    }

    void ShowRows(List<UserLeoThapData> listUsers)
    {
        for (var place = 1; place <= Table.maxPlayersInGroups; place++)
        {
            // Rows are created on the first call and refilled later, so repeated refreshes add no
            // objects. Places without a player get null, which SetStats shows as an empty place.
            if (listItems.Count < place) listItems.Add(PopupLeoThapItem.Create(ranking, RowsLeft, TopOf(place), RowsWidth));
            listItems[place - 1].SetStats(listUsers.ElementAtOrDefault(place - 1), place);
        }
    }

    void ShowBattleButton()
    {
        // A saved battle comes before everything else. Without one, 0 plays today offer the free
        // climb, 1 play the paid one, and 2 or more the countdown to the next free climb.
        var (plays, canContinue) = (Own?.numPlayBattleToday ?? 0, response.battleUInfor is not null);
        continueBtn.Object.SetActive(canContinue);
        battleBtn.Object.SetActive(!canContinue && plays == 0);
        gemBattleBtn.Object.SetActive(!canContinue && plays == 1);
        disableBattleBtn.Object.SetActive(!canContinue && plays > 1);
        disableBattleBtn.Interactable = false;
        gemBattleBtn.SubLabel!.Text = Prices.Write("Gem", GemPrice.ToString());
        gemBattleBtn.SubLabel.Style = gemBattleBtn.SubLabel.Style with { Colour = UserInfo.Current.GetCurrentGem() >= GemPrice ? SKColors.White : Ink.Missing };
        untilFreePlay.End = Client.ToDeviceTime(Own?.nextFreePlayTime ?? default);
    }

    /// <summary>Lets the rows of the ranking appear, from the last place to the first.</summary>
    void LetRowsCome()
    {
        foreach (var item in listItems)
        {
            var place = item.Object.LocalPosition;
            item.Object.LocalPosition = place - new Vector3(0, RowDrop, 0);
            // The last place starts at once and each better one 0.03 s later. With ten rows, place
            // 1 waits 9 * 0.03 = 0.27 s.
            Tween.LocalMoveTo(item.Object, place, RowSeconds).Ease(Ease.OutQuad).After((listItems.Count - item.rank) * RowStep).InRealTime();
        }
    }

    /// <summary>
    /// Uses TotalHours, because Hours starts again at 0 after a day: 26 hours would be written as
    /// 2.
    /// </summary>
    internal static string WriteFreePlay(TimeSpan left) => Localization.Format("HetLuotLeoThap", (int)left.TotalHours, left.Minutes, left.Seconds);

    /// <summary>Shows the result when the climb ends while this popup is open.</summary>
    void LookAtTheEnd()
    {
        // Someone who only looks at the tower without a group has no result to fetch.
        if (Own is { currentLeoThapGroup.Length: > 0 }) Client.RequestGetLeoThapInfo();
    }

    void OnBtnBattle()
    {
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.LeoThap);
        OnCloseBtnClick(false);
    }

    /// <summary>Asks before starting a climb for gems, because this button appears where the free one was. The server takes the gems.</summary>
    void OnBtnBattleByGem()
    {
        if (UserInfo.Current.GetCurrentGem() >= GemPrice) PopupConfirmUseVP.Create(Localization.Get("BuyLeoThap"), RewardChung.GEM, GemPrice, Buy, null);
        else PopupMessage.Create(MessagePopupType.ERROR, Localization.Get("NotEnoughGem"));
    }

    void Buy()
    {
        // Reports the spending and then goes the same way as a free climb. The balance isn't
        // changed here.
        KorvanTarvikSDKInit.Spent("playBattle", "leothap", "gem", GemPrice);
        OnBtnBattle();
    }

    public void OnBtnContinueBattleLeoThap() => GoOn(response);

    /// <summary>Continues a saved climb from its last board.</summary>
    internal static void GoOn(JoinLeoThapResponse response)
    {
        // Without a saved battle nothing happens and the popup stays open. The method is static
        // and takes the answer as a parameter, so it doesn't need an open popup.
        if (response.battleUInfor is not { } battle) return;
        PopupLoadingBattle.Creat(GameScenes.Battle, PopupLoadingBattle.SavedClimb);
        // Hands over the battle together with its saved wave, which LeoThapController reads as
        // Record and SavedWave. A new climb passes null for the wave instead.
        BattleUserInfor.Instance!.UpdateLeoThapBattleUserInfor(battle, response.saveWaveInfor);
        CloseInstance();
    }

    public void OnBtnJoinLeoThap() => LeoThapEventVisual.WithName(static () => Client.RequestJoinLeoThap());

    void ShowBoss()
    {
        if (bossCodeName is not null) PopupShowMetNewBot.Create(bossCodeName);
    }

    static void ShowPrizes()
    {
        // The table of rewards is indexed by the player's floor. A floor without an entry opens
        // nothing.
        if (Table.rewards.ElementAtOrDefault(ClimbRank.Own) is { } prizes) PopupLeoThapReward.Creat(prizes.rewards, ClimbRank.Own);
    }
}
