namespace WindingKeep.Chapters;

/// <summary>Lets the game's server hand out, save and reward battles.</summary>
public sealed class ServerBattles(GameClient client) : IBattleServer, IBattleSource, IReviveSeller
{
    /// <summary>The current mode, if it has its own requests. Null for battles of the chapters.</summary>
    static IKeptApart? Apart => BattleController.Instance?.Mode as IKeptApart;

    public void RequestStartBattle() => client.RequestStartBattle(static battle => BattleUserInfor.Instance!.UpdateBattleUserInfor(battle, null), BackToMenu);

    public void RequestStartBattleLeoThap() => Apart?.RequestStart(client, LeaveBoard);

    public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence)
    {
        if (Apart is { } mode) mode.RequestSave(client, battle, wave, evidence);
        else
        {
            BattleReports.WaveKept(battle, wave.wave);
            client.RequestSaveWave(battle.id, wave, evidence);
        }
    }

    public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end)
    {
        var mode = BattleController.Instance!.Mode!;
        if (Apart is { } apart) apart.RequestEnd(client, battle, end, Take, Leave);
        else client.RequestEndBattle(battle.id, end, Take, Leave);

        void Take(EndBattleRespone answer)
        {
            if (answer.resultDeny) Explain("NotAcceptResult", ResultBattle.LOSE, null);
            else if (answer.IsOk) Show(end.Result, answer.generalReward);
            else Explain("leoThapBattleNotRecognized", end.Result, answer.generalReward);
        }

        void Explain(string why, ResultBattle result, GeneralReward? reward)
        {
            if (PopupConfirm.Create(Localization.Get(why), () => Show(result, reward)) is null) Show(result, reward);
        }

        void Leave(bool isAnswered)
        {
            // There is no result to show. If no answer came, the player signs in again and finds the unreported battle as the server last saved it.
            if (isAnswered || PopupConfirm.Create(Localization.Get("BattleNotSaved"), client.LogOut) is null)
                BattleFlow.Leave(new ResultInfor(ResultBattle.LOSE, 0, 0, battle.chapter, battle.hardModeLevel));
        }

        void Show(ResultBattle result, GeneralReward? reward)
        {
            var best = mode.HasChapter ? client.UInfo.GetCurrentHighestWaveInHardMode(battle.chapter, battle.hardModeLevel) + 1 : 0;
            BattleController.Instance!.Hud.ShowResult(new ResultInfor(result, end.WaveClear, best, battle.chapter, battle.hardModeLevel), reward, mode.Kind);
        }
    }

    /// <summary>Ends a battle of a side mode. If no answer comes, there is no reward and the player returns to the menu.</summary>
    public void RequestEndModPhu(EndOfSideMode end) => Apart?.RequestEnd(client, end, LeaveBoard);

    public void ResetBattleData(bool reload)
    {
        if (reload) client.RequestDeleteBattleData(static () => PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.Normal), BackToMenu);
        else client.RequestDeleteBattleData();
    }

    public void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered) =>
        client.RequestReviveByGemBattle(onRevived, onRefused, onUnanswered);

    /// <summary>
    /// Returns to the menu when no battle could be started. The server may have started one all the same; deleting it returns its
    /// price.
    /// </summary>
    void BackToMenu()
    {
        LeaveBoard();
        client.RequestDeleteBattleData();
    }

    static void LeaveBoard()
    {
        BattleController.Instance!.ClearAll();
        BattleController.Instance.DisableAllMode();
        GUIManager.Instance?.SetScreen(GUIManager.Main);
    }

    /// <summary>
    /// Asks whether to continue a battle that was interrupted when the game closed. Declining loses the battle, so the button warns of
    /// that.
    /// </summary>
    public void OfferSavedBattle(BattleUInfo battle, SaveWaveInfor? wave)
    {
        var question = PopupConfirm.Create(Localization.Get("PlaySaveBattle"), () =>
        {
            PopupLoadingBattle.Creat(GameScenes.Battle, PopupLoadingBattle.SavedBattle);
            BattleUserInfor.Instance!.UpdateBattleUserInfor(battle, wave);
        }, () =>
        {
            client.RequestDeleteBattleData();
            PopupManager.instance?.CheckQueuePopup();
        }, Localization.Get("Btn_Continue"), cancel_label: Localization.Get("PopupPause_Quit"));
        if (question is not null) question.WarnOfNo().MustBeAnswered = true;
    }
}
