namespace WindingKeep.Players;

/// <summary>
/// The battle to play, and how strong the account is. In side modes, Chapter is the number of the board, and in a rush
/// HardLevel is the number of the team.
/// </summary>
public sealed record BattlePlan(int Chapter, int HardLevel = 0, ulong Seed = 1, float Power = 1, BattleMode Mode = BattleMode.Normal);

/// <summary>Plays a battle without a window, as fast as the processor allows.</summary>
public sealed class BattleRun : IDisposable
{
    const double Frame = 1.0 / 15;
    /// <summary>An hour. It is counted in frames, so that a battle also ends when its game time stands still.</summary>
    const long MostFrames = 3600 * 15;

    readonly BattlePlan plan;
    readonly BattleWatch watch;
    readonly List<int> silver = [], hearts = [];
    readonly List<double> waveSeconds = [];
    readonly List<float> reached = [];
    readonly List<string> offers = [];

    /// <param name="account">The account that plays; null for a new one.</param>
    /// <param name="record">A battle that a server has handed out; null to make one here.</param>
    public BattleRun(Resources content, BattlePlan plan, UserInfo? account = null, BattleUInfo? record = null)
    {
        this.plan = plan;
        World = new World(plan.Seed, content).Entered();
        Battle = WindingKeepGame.CreateServices(World);
        Battle.Server = Notes;
        watch = new BattleWatch(World, Battle);
        if (record is not null) BattleUserInfor.Instance!.Source = new GivenBattle(record);
        account = GameClient.Instance!.UInfo = account ?? NewAccount.Create(1, TimeUtils.Now);
        if (plan.Mode == BattleMode.Normal) (account.currentChapter, account.currentHardMode) = (plan.Chapter, plan.HardLevel);
        (Battle.FindMode(plan.Mode) as ModPhuController)?.LoadData("", plan.Mode, plan.Chapter, null);
        Battle.Begin(plan.Mode);
        Strengthen(Battle.BattleRecord?.allTowerInfors?.listTowers ?? [], plan.Power);
        Step();
    }

    public World World { get; }
    public BattleController Battle { get; }
    public ServerNotes Notes { get; } = new();
    public BattleModeController Mode => Battle.Mode!;
    /// <summary>
    /// Tries to buy a second chance and returns whether it did. When null, a second chance costs nothing, and the player
    /// decides whether to take it.
    /// </summary>
    public Func<bool>? BuyRevive { get; init; }
    public bool IsOver => Notes.Ends > 0;

    static void Strengthen(List<TowerInfor> towers, float power)
    {
        foreach (var tower in towers)
            if (tower.towerAttributesByTier.Find(static a => a.attributeType == AttributeType.BasicDamage) is { } damage)
                for (var level = 0; level < damage.value.Count; level++) damage.value[level] = (int)(damage.value[level] * power);
    }

    public void Step()
    {
        World.Frame(Frame);
        if (Battle.IsInWaveBattle && reached.Count > 0) reached[^1] = Math.Max(reached[^1], FarthestEnemy());
    }

    /// <summary>Returns how much of its way the enemy closest to the castle has behind it: 0 at the gate, 1 at the castle.</summary>
    float FarthestEnemy()
    {
        var (board, farthest) = (Battle.GetBattlefieldCtl()!, 0f);
        foreach (var enemy in board.listBots)
            if (enemy != null && enemy._aiGroundUnit is var walk && walk.GetWaypointCount() > 0 && board.WayFrom(enemy.startGate) is { Count: > 0 } way)
                farthest = Math.Max(farthest, 1 - walk.CalculateDisToEnd() / way.Count);
        return farthest;
    }

    /// <summary>Continues until the player has to decide something, or the battle is over.</summary>
    public void StepUntilAsked()
    {
        do Step();
        while (!IsOver && !IsAsking && !IsEndless);
    }

    bool IsEndless => watch.IsStuck || World.Time.FrameNumber > MostFrames;

    bool IsChoosingTeam => Mode is ModPhuController { state: ModPhuState.ChoosePack };

    bool IsAsking => IsChoosingTeam || Mode.CanPressStart || Mode.IsReviveOffered || Battle.battleEvent.Offer is not null || Battle._hardModeController.statsHardMode is not null;

    public int WaveCount => Battle.BattleRecord?.allWaveInfor!.waveInfors.Count ?? 1;

    /// <summary>Plays to the end, or to the preparation of a given wave.</summary>
    public BattleReport Play(ScriptedPlayer player, int untilWave = int.MaxValue)
    {
        while (!IsOver && !IsEndless)
        {
            if (Mode.CanPressStart && Battle._waveController.stageNum >= untilWave) break;
            if (IsChoosingTeam) ChooseTeam((ModPhuController)Mode);
            else if (Battle._hardModeController.statsHardMode is not null) Battle._hardModeController.ActiveCurseAfterBoss();
            else if (Battle.battleEvent.Offer is { } offer) Answer(player, offer);
            else if (Mode.IsReviveOffered) AnswerRevive(player);
            else if (Mode.CanPressStart) StartWave(player);
            var (isWave, began) = (Battle.IsInWaveBattle, World.Time.GameTime);
            StepUntilAsked();
            if (isWave) waveSeconds.Add(World.Time.GameTime - began);
            if (IsEndless || !IsOver && !Battle.IsInWaveBattle) watch.EndWave();
        }
        return Report();
    }

    void ChooseTeam(ModPhuController rush) => rush.ChooseTowerPack(rush.packs[plan.HardLevel]);

    void Answer(ScriptedPlayer player, BattleOffer offer)
    {
        offers.Add(offer is ChallengeOffer challenge ? challenge.Kind.ToString() : offer.GetType().Name);
        player.Answer(offer);
    }

    void AnswerRevive(ScriptedPlayer player)
    {
        if (BuyRevive?.Invoke() ?? player.Revives) Mode.RequestHoiSinh();
        else Mode.ComeToLose(false, false);
    }

    public void StartWave(ScriptedPlayer player)
    {
        silver.Add(Battle._goldController.currentGold);
        hearts.Add(Battle.bloodController.CurrentBlood);
        if (Mode.CanMoveRocks) player.LayRocks(new RandomSource(plan.Seed));
        else player.Prepare();
        watch.BeginWave();
        reached.Add(0);
        Mode.PressStart();
    }

    BattleReport Report()
    {
        var waves = Notes.End?.WaveClear ?? Battle._waveController.stageNum - 1;
        return new(
            Notes.End?.Result.ToString() ?? (IsOver ? "DONE" : "UNFINISHED"), waves, WaveCount, Notes.SideEnd?.PerFinished ?? waves / (float)WaveCount,
            Battle.bloodController.CurrentBlood, World.Time.GameTime, waveSeconds, reached, silver, hearts, Battle.GetMainListTowerController()!._lisTowerController.Count,
            Battle.GetBattlefieldCtl()!.numMergeTower, Battle.countBotDie, StateHash.Of(World, Battle), offers, watch.Faults);
    }

    public void Dispose() => World.Dispose();
}

/// <param name="Reached">How much of its way the enemy closest to the castle came in each wave: 0 at the gate, 1 at the castle.</param>
public sealed record BattleReport(string Result, int Waves, int OfWaves, float Share, int Lives, double Seconds, IReadOnlyList<double> WaveSeconds,
    IReadOnlyList<float> Reached, IReadOnlyList<int> Silver, IReadOnlyList<int> Hearts, int Towers, int Merges, int Kills, string Hash,
    IReadOnlyList<string> Offers, IReadOnlyList<string> Faults)
{
    /// <summary>True for a battle that was won without losing a heart.</summary>
    public bool IsFlawless => Result == "WIN" && Lives == Hearts[0];
}
