namespace WindingKeep.Duels;

/// <summary>
/// Shows the result of a duel. The front between the players moves towards the loser, and the trophies are counted up or down. As
/// long as the opponent is still fighting, the popup asks for the result now and then.
/// </summary>
public sealed class PopupPVPResult : Popup<PopupPVPResult>
{
    const float PollSeconds = 3, CountSeconds = 2, FrontSeconds = 0.6f, FrontStep = 0.005f, SceneSize = 0.74f, SceneUp = 372, SecondsToLook = 1.2f;
    const int ChaptersForMastery = 2;

    PvPBattleUInfor _battleUInfor = null!;
    PvpResult? shown;
    SceneObject moment = null!;
    Label numTrophyText = null!;
    PVPInfor _infor = null!;
    PictureWindow front = null!;
    SumariesContainer sumariesContainer = null!;
    KitButton tapToContinue = null!, watchAds = null!;
    VideoExtra bonus = null!;
    float timeRequestResult = PollSeconds;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        this.AddGround(closes: false, forPrizes: true);
        moment = Object.AddFilled("Moment");
        numTrophyText = Object.AddText("", 240, 778, 600, 150, Letters.Bright(112));
        _infor = PVPInfor.AddFront(Object, 928, out front);
        sumariesContainer = Object.AddBox("Rewards", 80, 1264, 920, 220).Add<SumariesContainer>();
        var buttons = Object.AddFilled("Buttons");
        buttons.Add<ReadingOrder>();
        watchAds = buttons.AddButton("", 108, 1540, 420, 160, Tint.Blue, () => bonus.Ask(RequestReceiveReward), size: 56);
        tapToContinue = buttons.AddButton(Localization.Get("Btn_Continue"), 330, 1540, 420, 160, Tint.Green, OnTapToContinueClick, size: 54);
        (watchAds.Object.Name, tapToContinue.Object.Name) = ("WatchAds", "Continue");
        tapToContinue.Object.Add<PressedByEnter>();
        bonus = new VideoExtra(this, "popup_pvp_reward");
    }

    public static PopupPVPResult Create(PvpBattleResult? result, PvPBattleUInfor battleUInfor) => Open(popup => popup.Init(result, battleUInfor));

    /// <summary>Also called with each later answer while the popup is open.</summary>
    public void Init(PvpBattleResult? result, PvPBattleUInfor battleUInfor)
    {
        _battleUInfor = battleUInfor;
        timeRequestResult = PollSeconds;
        var outcome = result?.Result ?? PvpResult.NOT_END;
        if (outcome == shown) return;
        shown = outcome;
        _infor.SetInfoPlayers(battleUInfor);
        ShowMoment(outcome);
        numTrophyText.Text = (result is null ? Localization.Get("emptyTrophy") : Localization.Format(result.trophy < 0 ? "minusTrophy" : "plusTrophy", result.trophy))
            + " " + ConfigManager.GetIconTMP_Sprite("Trophy");
        numTrophyText.Style = Letters.Bright(112) with { Colour = outcome == PvpResult.WIN ? Ink.Gold : result is { trophy: < 0 } ? Ink.Missing : Ink.White };
        ShowButtons(outcome);
        if (result is null) return;
        sumariesContainer.Object.SetActive(false);
        sumariesContainer.Object.SetActive(true);
        sumariesContainer.LoadContainer(result.reward);
        var before = battleUInfor.myTeam?.Trophy ?? 0;
        _infor.lbTrophy1.CountTo(before, Math.Max(0, before + result.trophy), PVPInfor.WriteOwn, CountSeconds);
        MoveFront(outcome switch { PvpResult.WIN => 0.4f, PvpResult.LOSE => 0.6f, _ => 0.5f });
    }

    void ShowMoment(PvpResult outcome)
    {
        moment.DestroyChildren();
        if (outcome is PvpResult.WIN or PvpResult.LOSE)
        {
            var scene = moment.AddFilled("Scene");
            scene.LocalScale = new Vector3(SceneSize);
            scene.LocalPosition += new Vector3(0, SceneUp, 0);
            if (outcome == PvpResult.WIN) scene.Add<EndScene>().PlayVictory(isTraining: false);
            else scene.Add<EndScene>().PlayDefeat("PopupPVPResult_Lose");
            return;
        }
        var isFighting = outcome == PvpResult.NOT_END;
        moment.AddPicture("ui/rays", 540, 460, 1300, parts: "glow").Opacity = 0.7f;
        moment.AddIcon("PVP", 540, 430, 330);
        if (isFighting) moment.AddSpinner(540, 430, 520);
        var text = isFighting ? "PopupPVPResult_NotFinished" : outcome == PvpResult.DRAW ? "PopupPVPResult_Draw" : "PopupPVPResult_NotRecorded";
        moment.AddRibbon(Localization.Get(text), 540, 690, outcome == PvpResult.DRAW ? 720 : 980, isFighting ? Tint.Purple : Tint.Blue, 1.3f, outcome == PvpResult.DRAW ? 80 : 60);
    }

    /// <summary>Offers the bonus for a video only after a victory.</summary>
    void ShowButtons(PvpResult outcome)
    {
        var hasBonus = outcome == PvpResult.WIN;
        watchAds.Object.SetActive(hasBonus);
        watchAds.Text = $"{Prices.Write(VideoExtra.Icon, " " + Localization.Format("plusTrophy", _battleUInfor.adsTrophy))}{ConfigManager.GetIconTMP_Sprite("Trophy")}";
        tapToContinue.MoveTo(hasBonus ? 552 : 330, 1540, 420);
        tapToContinue.Colour = outcome == PvpResult.NOT_END ? Tint.Blue : Tint.Green;
        // Shown with a delay, because the result may come while the player is still tapping to build.
        tapToContinue.Object.SetActive(false);
        Delay.Real(this, SecondsToLook, OfferToContinue);
    }

    void OfferToContinue()
    {
        if (tapToContinue.Object.Active) return;
        tapToContinue.Object.SetActive(true);
        tapToContinue.Object.DropIn();
    }

    /// <summary>Moves in steps that can hardly be seen, because each position is drawn as a picture of its own.</summary>
    void MoveFront(float to) => Tween.To(front, front.Focus.X, to, FrontSeconds, x => front.Focus = new Vector2(MathF.Round(x / FrontStep) * FrontStep, 0.5f)).InRealTime();

    protected override void OnUpdate()
    {
        if (shown != PvpResult.NOT_END || (timeRequestResult -= World.Time.RealDelta) > 0) return;
        timeRequestResult = PollSeconds;
        GameClient.Instance?.RequestGetLastPVPBattle(notShowloading: true);
    }

    /// <summary>Claims the reward. A duel that isn't decided yet is left without claiming.</summary>
    public void OnTapToContinueClick()
    {
        if (shown != PvpResult.NOT_END) TarvikAdsManager.instance.ShowInterAds(() => Claim(false), nameof(PopupPVPResult));
        else
        {
            OnCloseBtnClick(false);
            BattlePvpClient.BackToMainMenuFromPvpBattle();
            OpenRoad();
        }
    }

    public override void OnBackBtnClick()
    {
        if (tapToContinue.Object.Active) OnTapToContinueClick();
    }

    public void RequestReceiveReward() => Claim(true);

    void Claim(bool withBonus) => GameClient.Instance!.RequestClaimRewardPVPBattle(_battleUInfor.id, withBonus, BackToMenu);

    /// <summary>
    /// Without an answer the popup stays open, so that the player can try again. After a refusal there is nothing left to claim,
    /// so he returns to the menu all the same.
    /// </summary>
    void BackToMenu(ClaimPvpBattleResponse? response)
    {
        if (response is null || this == null) return;
        BattlePvpClient.BackToMainMenuFromPvpBattle();
        if (this != null) OnCloseBtnClick(true);
        GameClient.Instance!.UpdateUserInfo(response.UInfo);
        if (response.Reward is { } reward && UserInfo.Current.chapterDatas is { Count: > ChaptersForMastery } && PopupPlusMasteryExp.HasAny(reward))
            PopupPlusMasteryExp.Creat(reward).onPopupClosed += OpenRoad;
        else OpenRoad();
    }

    /// <summary>Does nothing when the player has been signed out meanwhile and is no longer in the menu.</summary>
    static void OpenRoad()
    {
        if (GUIManager.Instance is { CurrentScreen: GUIManager.Main }) PopupRankTrophy.Creat();
    }
}
