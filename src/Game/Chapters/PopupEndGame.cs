namespace WindingKeep.Chapters;

/// <summary>The end of a battle: a scene of victory or defeat, then the results and rewards, then back to the menu.</summary>
public sealed class PopupEndGame : Popup<PopupEndGame>
{
    const float ContinueAfter = 1, RewardsAfter = 0.6f, SecondsToLook = 1.2f, Dim = 0.9f;

    ResultInfor _resultInfor = null!;
    GeneralReward? rewardEndBattle;
    BattleModeController? mode;
    Shade ground = null!;
    EndScene scene = null!;
    KitButton continueButton = null!;
    ResultPanel panelResult = null!;
    bool isLeaving;
    double shown;

    bool HasChapter => mode is not { HasChapter: false };

    public static readonly Template Template = Define(popup =>
    {
        popup.panelResult = ResultPanel.Create(popup, popup.BackToMenu);
        var motion = popup.Object.Get<PopupMotion>()!;
        (popup.ground, motion.Ground) = (motion.Ground!, null);
        popup.ground.Opacity = 0;
        popup.ground.Object.Add<Button>().Clicked = popup.GoOn;
        popup.scene = popup.Object.AddFilled("Scene").Add<EndScene>();
        popup.continueButton = popup.Object.AddButton(Localization.Get("Btn_Continue"), 330, 1400, 420, 160, clicked: popup.ShowResult);
        popup.continueButton.Object.Name = "Continue";
        popup.continueButton.Object.Add<PressedByEnter>();
        popup.continueButton.Object.SetActive(false);
    });

    public static PopupEndGame Creat(ResultInfor infor, GeneralReward? reward, BattleMode mode) =>
        Open(popup => popup.Init(infor, reward, BattleController.Instance?.FindMode(mode)));

    void Init(ResultInfor infor, GeneralReward? reward, BattleModeController? played)
    {
        (_resultInfor, rewardEndBattle, mode) = (infor, reward, played);
        if (reward is not null && GameClient.Instance?.UInfo is { } account)
        {
            if (reward.TryGetValue("Gold", out var gold)) account.battleGoldsReward = gold;
            if (reward.TryGetValue("Gem", out var gems)) account.battleGemsReward = gems;
        }
        PopupMessage.Hush();
        StartRoutine(Play());
    }

    /// <summary>Plays the scene. After a victory it waits until the last enemy has fallen.</summary>
    IEnumerator<Wait> Play()
    {
        var isLost = _resultInfor._result == ResultBattle.LOSE;
        if (!isLost) yield return Wait.Real(BattleController.Instance?.SecondsOfFall ?? 0);
        ground.Opacity = Dim;
        var motion = Object.Get<PopupMotion>()!;
        motion.Ground = ground;
        motion.Come();
        // The background must not fade again when the result panel comes.
        motion.Ground = null;
        if (isLost) PlayDefeat();
        else scene.PlayVictory(isTraining: _resultInfor._result == ResultBattle.Tutorial);
        yield return Wait.Real(ContinueAfter);
        continueButton.Object.SetActive(true);
        continueButton.Object.DropIn();
    }

    /// <summary>Plays the defeat. If the player has lost all lives, it names the enemy that took the last one and a flaw of the board.</summary>
    void PlayDefeat()
    {
        scene.PlayDefeat();
        if (BattleController.Instance is not { bloodController.CurrentBlood: <= 0, LastThrough: { } enemy } battle) return;
        var why = battle.GetBattlefieldCtl() is { } board ? BuildFlaw.OfDefeat(board, battle._listInventory.Slots).TextAfterDefeat : "";
        scene.Say($"{Localization.Format("GotThrough", Localization.Get(enemy + "_NAME"))}\n{why}".TrimEnd());
    }

    /// <summary>Shows the results after the scene. The training has none, so it leads straight to the menu.</summary>
    public void ShowResult()
    {
        if (_resultInfor._result == ResultBattle.Tutorial)
        {
            BackToMenu();
            return;
        }
        StopAllRoutines();
        shown = World.Time.RealTime;
        continueButton.Object.SetActive(false);
        scene.Object.SetActive(false);
        panelResult.Show(_resultInfor, RewardSummary.Of(rewardEndBattle).Count, hasChests: HasChapter && rewardEndBattle is not null, elsewhere: HasChapter ? null : mode!.Kind);
        Delay.Real(this, RewardsAfter, () => panelResult.ShowRewards(rewardEndBattle, isRecord: HasChapter && _resultInfor.oldWave < _resultInfor.newWave));
    }

    /// <summary>Returns to the menu, after an advertisement from a certain chapter on.</summary>
    public void BackToMenu()
    {
        if (_resultInfor.chapter < ConfigManager.GetLevelShowInterAds()) OnCloseBtnClick(true);
        else TarvikAdsManager.instance.ShowInterAds(() => OnCloseBtnClick(true), nameof(PopupEndGame));
    }

    /// <summary>
    /// Goes on like the visible button. Before there is one, the back key does nothing, so that a late attempt to pause doesn't skip
    /// the scene.
    /// </summary>
    public override void OnBackBtnClick()
    {
        if (continueButton.Object.Active) ShowResult();
        else if (panelResult.Object.Active) BackToMenu();
    }

    /// <summary>
    /// Handles a press beside the buttons. It does nothing in the first moments of the result panel, so that a double press doesn't
    /// skip it.
    /// </summary>
    void GoOn()
    {
        if (continueButton.Object.Active || World.Time.RealTime - shown > SecondsToLook) OnBackBtnClick();
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        if (isLeaving) return;
        isLeaving = true;
        base.OnCloseBtnClick(playSound);
        if (HasChapter && GameClient.Instance?.UInfo is { } account) AfterBattle.Note(account, _resultInfor, rewardEndBattle);
        BattleFlow.Leave(_resultInfor);
        mode?.OnResultRead(rewardEndBattle);
    }
}
