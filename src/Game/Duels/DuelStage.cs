namespace WindingKeep.Duels;

/// <summary>Leads a player through a duel, from the first picture of the opponent to the result. Games without a window have none.</summary>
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

    /// <summary>The client serves the next player, too.</summary>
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

    /// <summary>The bosses are shown once the boards can be seen.</summary>
    static void Announce()
    {
        if (PopupLoadingPVP.Instance is { } loading) After(loading, ShowBosses);
        else ShowBosses();
    }

    /// <summary>Popups also close with the whole game, or when the player is signed out. Then there is nothing left to go on with.</summary>
    static void After(PopupBase popup, Action then) => popup.onPopupClosed += () => World.Current.Enqueue(() =>
    {
        if (BattleController.Instance is not null) then();
    });

    static void ShowBosses()
    {
        if (Duel is { gameState: PVPSTATE.START, Record: PvPBattleUInfor battle } duel)
            After(PopupBotPVP.Create(Array.ConvertAll(battle.bosses ?? [], static b => b.name)), () => Begin(duel));
    }

    /// <summary>Whoever only looks around in the first seconds meets the first wave without a tower.</summary>
    static void Begin(PvpController duel)
    {
        duel.BeginFirstWave();
        // Whoever is new hears it from the squire, and a gift is not to be covered: the clock runs below it.
        if (!DuelHint.IsNew(DuelHint.Build) && PopupVisualBlessing.Instance is null)
            PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("PVP_Build", (int)duel.GetTimeChooseTower()));
    }

    /// <summary>A player who doesn't know that there was a duel is told first.</summary>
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
