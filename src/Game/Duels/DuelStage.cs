namespace WindingKeep.Duels;

/// <summary>Shows the popups of a duel, from the introduction of the opponent to the result. Games without a window have none.</summary>
sealed class DuelStage : Component
{
    static PvpController Duel => PvpController.Current;

    protected override void OnWake()
    {
        var client = BattlePvpClient.Instance!;
        client.Started += Introduce;
        client.Heard += Hear;
        client.ResultCame += ShowResult;
        Duel.Announced += Announce;
        Duel.Decided += static () => GameClient.Instance!.RequestGetLastPVPBattle();
    }

    /// <summary>Stops listening, because the client stays and serves the next player.</summary>
    protected override void OnDestroy()
    {
        if (BattlePvpClient.Instance is not { } client) return;
        client.Started -= Introduce;
        client.Heard -= Hear;
        client.ResultCame -= ShowResult;
    }

    static void Introduce(PvPBattleUInfor battle) => PopupLoadingPVP.Creat(battle);

    static void Hear(DuelNews news, string text)
    {
        if (news == DuelNews.TimeIsOver) PopupMessage.Say("QuaThoiGianPvP");
    }

    /// <summary>Shows the bosses as soon as the boards can be seen.</summary>
    static void Announce()
    {
        if (PopupLoadingPVP.Instance is { } loading) After(loading, ShowBosses);
        else ShowBosses();
    }

    /// <summary>Continues after a popup. Does nothing when it was closed because the game ended or the player was signed out.</summary>
    static void After(PopupBase popup, Action then) => popup.onPopupClosed += () => World.Current.Enqueue(() =>
    {
        if (BattleController.Instance is not null) then();
    });

    static void ShowBosses()
    {
        if (Duel is { gameState: PVPSTATE.START, Record: PvPBattleUInfor battle } duel)
            After(PopupBotPVP.Create(Array.ConvertAll(battle.bosses ?? [], static b => b.name)), () => Begin(duel));
    }

    /// <summary>Starts the time to build, and says so: a player who only looks around would meet the first wave without a tower.</summary>
    static void Begin(PvpController duel)
    {
        duel.BeginFirstWave();
        // Beginners are told by the squire. The message mustn't cover a gift, below which the clock is running already.
        if (!DuelHint.IsNew(DuelHint.Build) && PopupVisualBlessing.Instance is null)
            PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("PVP_Build", (int)duel.GetTimeChooseTower()));
    }

    /// <summary>Shows the result of a duel. A player who doesn't know that there was one is told so first.</summary>
    static void ShowResult(GetPVPBattleResultResponse answer, bool isExpected)
    {
        if (answer.pvpBattleUInfor is not { } battle)
        {
            if (PopupRankTrophy.Instance is null) PopupRankTrophy.Creat();
            return;
        }
        if (PopupPVPResult.Instance is { } open)
        {
            open.Init(answer.result, battle);
            open.MakePopupToTop();
        }
        else if (isExpected) PopupPVPResult.Create(answer.result, battle);
        else PopupConfirm.Create(Localization.Get("LastPvpBattleNotGetResult"), () => PopupPVPResult.Create(answer.result, battle));
    }
}
