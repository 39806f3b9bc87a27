namespace WindingKeep.Chapters;

/// <summary>How a battle ended: first the moment of triumph or defeat, then what was reached and won, then on to the next battle.</summary>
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

    /// <summary>The last enemy of a victory falls in full light.</summary>
    IEnumerator<Wait> Play()
    {
        var isLost = _resultInfor._result == ResultBattle.LOSE;
        if (!isLost) yield return Wait.Real(BattleController.Instance?.SecondsOfFall ?? 0);
        ground.Opacity = Dim;
        var motion = Object.Get<PopupMotion>()!;
        motion.Ground = ground;
        motion.Come();
        // It stays dark when the panel comes.
        motion.Ground = null;
        if (isLost) PlayDefeat();
        else scene.PlayVictory(isTraining: _resultInfor._result == ResultBattle.Tutorial);
        yield return Wait.Real(ContinueAfter);
        continueButton.Object.SetActive(true);
        continueButton.Object.DropIn();
    }

    /// <summary>Whoever has not just given up hears who was too much for him, and why.</summary>
    void PlayDefeat()
    {
        scene.PlayDefeat();
        if (BattleController.Instance is not { bloodController.CurrentBlood: <= 0, LastThrough: { } enemy } battle) return;
        var why = battle.GetBattlefieldCtl() is { } board ? BuildFlaw.OfDefeat(board, battle._listInventory.Slots).TextAfterDefeat : "";
        scene.Say($"{Localization.Format("GotThrough", Localization.Get(enemy + "_NAME"))}\n{why}".TrimEnd());
    }

    /// <summary>From the moment to the numbers. A training has none.</summary>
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

    /// <summary>Newcomers see no advertisement.</summary>
    public void BackToMenu()
    {
        if (_resultInfor.chapter < ConfigManager.GetLevelShowInterAds()) OnCloseBtnClick(true);
        else TarvikAdsManager.instance.ShowInterAds(() => OnCloseBtnClick(true), nameof(PopupEndGame));
    }

    /// <summary>Whoever wanted to pause in the last moment still sees how it ended.</summary>
    public override void OnBackBtnClick()
    {
        if (continueButton.Object.Active) ShowResult();
        else if (panelResult.Object.Active) BackToMenu();
    }

    /// <summary>A press beside the buttons is enough, but a second one is not meant for what has just come.</summary>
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
