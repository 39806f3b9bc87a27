namespace WindingKeep.SideModes;

public enum ModPhuState
{
    /// <summary>No battle is running.</summary>
    Wait,
    Load, PutRock, ChoosePack, ChooseTower, InWave, EndModePhu,
}

/// <summary>
/// Runs the two side modes, the rock builder and the tower rush. Each has one board, one wave and a result between 0 and 1. The rock
/// builder's own part is in <c>.Rocks.cs</c>, the rush's in <c>.Rush.cs</c>.
/// </summary>
public sealed partial class ModPhuController : BattleModeController, IKeptApart
{
    /// <summary>With this much silver left the player is advised to spend it. It is enough for several towers.</summary>
    const int MuchSilver = 15;

    WaveInfor currentWaveInfor = new();
    EndOfSideMode? end;
    double mostPrize;

    public ModPhuState state { get; private set; }
    public ModePhuInforInBattle currentModePhuInfor { get; private set; } = new();

    static BattleController Battle => BattleController.Instance!;
    bool IsRockBuilder => Kind == BattleMode.RockBuilder;
    GeneralModPhu Table => IsRockBuilder ? ConfigManager.modPhuConfig.rockMods : ConfigManager.modPhuConfig.towerMods;

    public override BattleUInfo? Record => null;
    public override WaveInfor? OwnWave => currentWaveInfor;
    public override bool HasChapter => false;
    public override bool HasGoblins => false;
    public override bool SendsInRealTime => true;
    /// <summary>Enemies aren't introduced during the wave, because then it is too late to prepare for them.</summary>
    public override bool IntroducesEnemies => false;
    /// <summary>No lives are counted: the wave is played to its end, however many enemies get through.</summary>
    public override int StartLives => 0;
    public override float CritRate => Table.battleCritRate;
    public override float CritDamage => Table.battleCritDamage;
    public override bool CanMoveTower => !IsRockBuilder;
    public override bool CanMoveRocks => IsRockBuilder;
    public override bool NeedsTowers => !IsRockBuilder;

    public override bool CheckCanSummonTime() => state == ModPhuState.ChooseTower;
    public override bool CanArrangeHand => state is ModPhuState.PutRock or ModPhuState.ChooseTower;
    public override bool CanSpawnBot() => CanArrangeHand;
    public override bool CheckLoadTime() => state == ModPhuState.Load;
    public override bool IsOver => state is ModPhuState.Wait or ModPhuState.EndModePhu;

    public override (string Code, long Amount)? Prize =>
        (SideModePrize.CodeOf(Kind), SideModePrize.Share(mostPrize, IsRockBuilder ? Battle._waveController.GetPerFinished() : ShareOf(damage + SufferedOnBoard)));

    protected override void OnWake()
    {
        this.RegisterListener(EventID.OnGoblinDie, CountGoblin);
        this.RegisterListener(EventID.OnMonsterDie, ShowGem);
    }

    protected override void OnDestroy()
    {
        this.RemoveListener(EventID.OnGoblinDie, CountGoblin);
        this.RemoveListener(EventID.OnMonsterDie, ShowGem);
    }

    /// <summary>Prepares a battle that the server has allowed. It begins while the loading screen is shown.</summary>
    /// <param name="teams">The teams that the server lends for a rush. Null uses those of the board.</param>
    public void LoadData(string id, BattleMode mod, int option, TowerPack[]? teams) =>
        (currentModePhuInfor, lentPacks, mostPrize) = (new ModePhuInforInBattle { battleId = id, type = mod, option = option }, teams, 0);

    public override void Begin()
    {
        Battle.Stage?.Open();
        SetState(ModPhuState.Load);
    }

    public void SetState(ModPhuState next)
    {
        state = next;
        Battle.IsInWaveBattle = next == ModPhuState.InWave;
    }

    protected override void OnStep()
    {
        if (state == ModPhuState.Load && IsScreenReady)
        {
            if (IsRockBuilder) LoadRockBuilder();
            else LoadTowerRush();
        }
        if (state == ModPhuState.InWave && Battle._waveController.CheckDone()) SetState(ModPhuState.EndModePhu);
        // Waits until the last enemy has fallen, because the result would cover it.
        if (state == ModPhuState.EndModePhu && Battle.SecondsOfFall <= 0) Report();
    }

    /// <summary>False in battles without a screen. Their caller chooses the team and leaves the battle itself.</summary>
    static bool HasPopups => PopupManager.instance is not null;

    /// <summary>True once per player and mode, when its rules are to be shown.</summary>
    bool IsFirstTime()
    {
        if (!HasPopups || PlayePrefKey.GetModePhuKey(Kind, UserInfo.Current) is not { } key || World.Settings.GetInt(key) != 0) return false;
        World.Settings.Set(key, 1);
        return true;
    }

    T ChooseLevel<T>(List<T> beginners, List<T> others) =>
        currentModePhuInfor.option < beginners.Count ? beginners[currentModePhuInfor.option] : others[currentModePhuInfor.option - beginners.Count];

    void LayBoard(BotGateInfor[] groups, Vector2Board size, List<BoardInfor> layout)
    {
        currentWaveInfor = new WaveInfor(groups);
        mostPrize = SideModePrize.MostOf(Kind, UserInfo.Current.GetHighestChapter());
        Battle._battleGround.SetUpBoardForModePhu(size, layout);
        Battle._waveController.SetStats();
        Battle._waveController.OnMonsterDie(true);
        Battle._listItem.SetUpStartGame(null);
        ShowBotsOf(currentWaveInfor);
        NextWave = currentWaveInfor.HasBoss ? NextWaveIcon.Boss : NextWaveIcon.Enemies;
    }

    /// <summary>Reminds the player to use up rocks or silver, which are worth nothing after the only wave.</summary>
    public override string? Advice => !CanArrangeHand ? null
        : IsRockBuilder ? CanClearRocks ? null : "RocksFirst"
        : Battle._goldController.CheckCanPay(MuchSilver) ? "SpendYourSilver" : null;

    public override void EnterWave() => SetState(ModPhuState.InWave);

    /// <summary>Ends the battle. A player who leaves early is rewarded for what was achieved.</summary>
    public override void ComeToLose(bool isRevive, bool isPressBackToMenu)
    {
        if (!IsOver) SetState(ModPhuState.EndModePhu);
    }

    /// <summary>Called when the game closes. A side mode can't be continued later, so its result is reported now.</summary>
    public override void Keep()
    {
        if (state is ModPhuState.InWave or ModPhuState.EndModePhu) Report();
    }

    public override void Leave() => SetState(ModPhuState.Wait);

    void Report()
    {
        World.Time.Scale = 1;
        SetState(ModPhuState.Wait);
        if (!IsRockBuilder) KorvanTarvikSDKInit.SessionLog(Kind.ToString(), SecondsPlayed);
        end = IsRockBuilder ? CountEnemies() : CountDamage();
        if (BattleController.IsTest) EndModPhu(null, new GeneralReward());
        else Battle.Server?.RequestEndModPhu(end);
    }

    public void RequestEnd(GameClient client, EndOfSideMode done, Action leave) =>
        client.RequestEndModPhu(done.Battle, done.PerFinished, answer => EndModPhu(answer.UInfo, answer.reward), leave);

    public void EndAlone() => EndModPhu(null, null);

    /// <summary>Shows the reward that the server has answered with. The account is taken over when the player has seen it.</summary>
    public void EndModPhu(UserInfo? account, GeneralReward? reward)
    {
        if (end is null || !HasPopups) return;
        var percent = end.Of > 0 ? end.Done * 100 / end.Of : 0;
        var text = IsRockBuilder ? Localization.Format("EnemyKilled", end.Done, end.Of) : Localization.Format("DamageCaused", end.Done, percent);
        var code = SideModePrize.CodeOf(Kind);
        var amount = reward?.GetValueOrDefault(code) ?? -1;
        PopupNhanThuongModPhu.Creat(account, text, code, IsRockBuilder ? -1 : amount, IsRockBuilder ? amount : -1, -1, end.PerFinished);
    }
}
