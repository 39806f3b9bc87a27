namespace WindingKeep.Chapters;

/// <summary>Battles that the game server hands out, keeps and pays for.</summary>
public sealed class ServerBattles(GameClient client) : IBattleServer, IBattleSource, IReviveSeller
{
    /// <summary>None for the battles of the chapters.</summary>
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
            // Nothing was won or lost: there is no result to be shown. What the server didn't hear of is still there when the player signs in anew.
            if (isAnswered || PopupConfirm.Create(Localization.Get("BattleNotSaved"), client.LogOut) is null)
                BattleFlow.Leave(new ResultInfor(ResultBattle.LOSE, 0, 0, battle.chapter, battle.hardModeLevel));
        }

        void Show(ResultBattle result, GeneralReward? reward)
        {
            var best = mode.HasChapter ? client.UInfo.GetCurrentHighestWaveInHardMode(battle.chapter, battle.hardModeLevel) + 1 : 0;
            BattleController.Instance!.Hud.ShowResult(new ResultInfor(result, end.WaveClear, best, battle.chapter, battle.hardModeLevel), reward, mode.Kind);
        }
    }

    /// <summary>Without an answer there is no prize, and nothing left to do on the board.</summary>
    public void RequestEndModPhu(EndOfSideMode end) => Apart?.RequestEnd(client, end, LeaveBoard);

    public void ResetBattleData(bool reload)
    {
        if (reload) client.RequestDeleteBattleData(static () => PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.Normal), BackToMenu);
        else client.RequestDeleteBattleData();
    }

    public void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered) =>
        client.RequestReviveByGemBattle(onRevived, onRefused, onUnanswered);

    /// <summary>There will be no battle. The server may have begun one all the same, and gives its price back.</summary>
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

    /// <summary>The game ended in the middle of a battle. Whoever doesn't go on with it loses it, so the button says so.</summary>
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
