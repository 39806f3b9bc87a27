namespace WindingKeep.Duels;

public sealed partial class PopupRankTrophy
{
    const float BetweenConnections = 10, BetweenTexts = 0.5f, FirstPatience = 1.5f, LetGoAfter = 2, SpinnerSize = 64;

    float findingMatchTime, intervalUpdateRemain, connecting, patience = FirstPatience;
    bool getLastMatch;

    bool findMatching;

    public bool isFindingMatch => findMatching;

    static BattlePvpClient? Hub => BattlePvpClient.Instance;

    static bool IsConnected => Hub is { ConnectionReady: true };

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Hub is { } hub) hub.Heard += OnHeard;
    }

    protected override void OnDisable()
    {
        if (Hub is { } hub) hub.Heard -= OnHeard;
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        var seconds = World.Time.RealDelta;
        if (IsConnected) patience = 0;
        else patience -= seconds;
        UpdateFindMatchUI();
        if (Hub is not { } hub) return;
        if (!hub.ConnectionReady) Connect(hub, seconds);
        else if (findMatching) Search(hub, seconds);
        if (!hub.ConnectionReady || getLastMatch) return;
        getLastMatch = true;
        hub.RequestGetLastMatch();
    }

    void Connect(BattlePvpClient hub, float seconds)
    {
        connecting -= seconds;
        if (connecting > 0) return;
        connecting = BetweenConnections;
        hub.StartConnection();
    }

    void Search(BattlePvpClient hub, float seconds)
    {
        if (hub.haveBattle)
        {
            findMatching = false;
            // Closes whatever the player has been reading meanwhile.
            PopupManager.instance!.CloseAll(but: PopupLoadingPVP.Instance);
            return;
        }
        findingMatchTime -= seconds;
        if (findingMatchTime <= 0) StartFindMatch();
        intervalUpdateRemain -= seconds;
        if (intervalUpdateRemain > 0) return;
        intervalUpdateRemain = BetweenTexts;
        ShowRemainingTime();
    }

    /// <summary>Shows the time left to find an opponent, and then the time until the next attempt.</summary>
    void ShowRemainingTime()
    {
        var (rest, left) = (ConfigManager.GetPvPRetryFindMatch(), MathF.Ceiling(findingMatchTime));
        remainFindingTime.Text = findingMatchTime > rest - BetweenTexts
            ? Localization.Format("MessageRemainFindMatchTime", MathF.Max(0, left - rest))
            : Localization.Format("MessageRemainRetryFindMatch", (int)MathF.Max(0, left));
        spinner.PutAt((Canvas.Width - remainFindingTime.PreferredWidth) / 2 - SpinnerSize - 16, LineTop - 2, SpinnerSize, SpinnerSize);
    }

    public void UpdateFindMatchUI()
    {
        var isOffline = !IsConnected && patience <= 0;
        grpNonConnect.SetActive(isOffline);
        grpFindmatching.SetActive(!isOffline && findMatching);
        grpReady.SetActive(!isOffline && !findMatching);
    }

    public void OnBtnFindMatchClick()
    {
        var (road, season) = (Account.rewardTrophy, Account.pvpTrophy);
        if (!IsConnected) patience = 0;
        else if (season?.GetTimeLockSeason() < GameClient.Instance!.ServerTime) PopupMessage.Say("overTimeToPlayPvP");
        else if (season is null || road is not { towerPacks.Length: > 0, choosenPack: >= 0 }) AskForAccount();
        else if (road.choosenPack == 0 || road.choosenPack > road.towerPacks.Length) OnBtnChangeDoiHinh();
        else if (Account.GetVPQuantity(ConfigManager.pvpConfig.TicketName) > 0) StartFindMatch();
        else PopupPurchaseVePVP.Creat();
    }

    public void StartFindMatch()
    {
        findMatching = true;
        (findingMatchTime, intervalUpdateRemain) = (ConfigManager.GetPvPCooldownFindMatch() + ConfigManager.GetPvPRetryFindMatch(), 0);
        ShowRemainingTime();
        Hub?.RequestFindBattle();
        UpdateFindMatchUI();
    }

    public void OnCancelFindMatchClick()
    {
        if (!findMatching) return;
        Hub?.CancelFindMatch();
        StopSearch();
    }

    void StopSearch()
    {
        findMatching = false;
        UpdateFindMatchUI();
    }

    /// <summary>Connects once more. The attempt gets a moment before it counts as failed.</summary>
    public void OnConnectBattleServer()
    {
        patience = FirstPatience;
        Hub?.StartConnection();
    }

    void OnHeard(DuelNews news, string text)
    {
        switch (news)
        {
            case DuelNews.Connected when findMatching: StartFindMatch(); break;
            case DuelNews.FindMatchError: OnBtnFindMatchError(text); break;
            case DuelNews.HasBattle: StopSearch(); break;
            case DuelNews.NoTicket: OnNotEnoughPvPTicket(); break;
        }
    }

    /// <summary>Shows why there is no search. Mostly the result of the last duel hasn't been taken yet, so it is fetched.</summary>
    public void OnBtnFindMatchError(string message)
    {
        PopupMessage.Create(MessagePopupType.ERROR, GameClient.Translate(message));
        StopSearch();
        if (!string.IsNullOrEmpty(Account.rewardTrophy?.lastPVPBattle)) GameClient.Instance!.RequestGetLastPVPBattle();
    }

    public void OnNotEnoughPvPTicket()
    {
        StopSearch();
        PopupMessage.Refuse("NotEnoughPvPTicket");
    }

    /// <summary>
    /// Closes the connection too, because only the road and duels need it. A search is cancelled first; a player who returns in
    /// the meantime keeps the connection.
    /// </summary>
    public override void OnBackBtnClick()
    {
        base.OnBackBtnClick();
        if (Hub is not { } hub) return;
        if (findMatching) hub.CancelFindMatch();
        Delay.Real(hub, findMatching ? LetGoAfter : 0, () =>
        {
            if (Instance is null && !hub.haveBattle) hub.CloseConnection();
        });
    }
}
