namespace WindingKeep.Climb;

/// <summary>
/// Runs a climb: a battle like those of the chapters, with a map and a boss chosen by the server, and boosts for all towers between
/// its waves.
/// </summary>
public sealed class LeoThapController : GameController, IKeptApart
{
    public PlayerInBattleLeoThap? playerInBattleLeoThap { get; private set; }
    /// <summary>The damage that the enemies of the last wave have suffered.</summary>
    public long dmgInWave { get; private set; }

    static BattleUserInfor SetUp => BattleUserInfor.Instance!;
    static LeoThapConfig Climb => ConfigManager.leoThapConfig;

    public override BattleUInfo? Record => BattleUserInfor.Instance?.leoThapBattleUInfor;
    public override SaveWaveInfor? SavedWave => BattleUserInfor.Instance?.leoThapSaveWave;
    public override bool HasChapter => false;
    public override bool HasHints => false;
    public override bool ReportsWaves => false;
    /// <summary>
    /// The factor for the enemies' health. It is saved with the climb, because the player's rank may change before the climb is
    /// continued.
    /// </summary>
    public override float HpRatio => Record?.allWaveInfor is { hpRatio: > 0 and var ratio } ? ratio : 1;
    public override bool EndsWithGoldenGoblin => true;
    public override string? RandomBossName =>
        BattleController.IsTest ? ConfigManager.testBattleData?.bossLeoThapName
        : SetUp.leoThapBattleUInfor is { } climb ? Climb.mapRandom[climb.mapIndex].listBossRandom[climb.bossIndex] : null;
    public override Dictionary<TypeStats, float>? buffCurrent => playerInBattleLeoThap?.buffCurrent;

    public override void Enter(BattleMode kind) => Kind = kind;

    public override void LoadRecord() => SetUp.LoadDataForLeoThap();

    protected override void LayBoard()
    {
        (playerInBattleLeoThap, dmgInWave) = (new PlayerInBattleLeoThap(), 0);
        Battle._battleGround.SetUpBoardForLeoThap();
    }

    /// <summary>Restores a saved climb. Boosts that gave something once aren't repeated, because the saved board already includes it.</summary>
    protected override void Resume(SaveWaveInfor saved)
    {
        var climb = (LeoThapSaveWaveInfor)saved;
        foreach (var type in climb.listBuffsLeoThap ?? [])
        {
            playerInBattleLeoThap!.listBuffs.Add(type);
            if (Find(type) is { } boost) playerInBattleLeoThap.AddStats(boost);
        }
        dmgInWave = climb.dmgInWave;
        base.Resume(saved);
    }

    protected override SaveWaveInfor Snapshot() => Battle.GenerateLeothapWaveInfor(playerInBattleLeoThap!.listBuffs, dmgInWave);

    public override bool CanWait => !BattleController.IsTest;

    /// <summary>Leaves the climb to continue it later. The server keeps the board, and the tower's popup leads back to it.</summary>
    public override void PutAside()
    {
        Keep();
        // If the last wave has just been won, the result is shown anyway.
        if (IsOver) return;
        Battle.BackToMenuInMainGame();
        GameClient.Instance?.RequestGetLeoThapInfo();
    }

    public void RequestStart(GameClient client, Action giveUp) => client.RequestStartBattleLeoThap(client.UInfo.gamer?.leoThapData?.numPlayBattleToday ?? 0,
        static climb => SetUp.UpdateLeoThapBattleUserInfor(climb, null), () =>
        {
            giveUp();
            client.RequestDeleteLeoThapBattleData();
        });

    public void RequestSave(GameClient client, BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) =>
        client.RequestSaveLeoThapWave(battle.id, (LeoThapSaveWaveInfor)wave, evidence);

    public void RequestEnd(GameClient client, BattleUInfo battle, EndOfBattle end, Action<EndBattleRespone> take, Action<bool> leave) =>
        client.RequestEndBattleLeoThap(battle.id, end, take, leave);

    /// <summary>Shows the group's ranking after a climb.</summary>
    public override void OnResultRead(GeneralReward? reward)
    {
        GameClient.Instance?.RequestJoinLeoThap();
        if (reward is not null && PopupPlusMasteryExp.HasAny(reward)) PopupPlusMasteryExp.Creat(reward);
    }

    /// <summary>Removes the boosts, which would otherwise also strengthen the towers shown in the menu.</summary>
    public override void Leave()
    {
        base.Leave();
        playerInBattleLeoThap = null;
    }

    public override void EnterWave()
    {
        dmgInWave = 0;
        base.EnterWave();
    }

    public override void OnDamage(BotController enemy, long damage) => dmgInWave += damage;

    /// <summary>Sets the speed back to normal, because the golden goblin can end the climb in the middle of a wave.</summary>
    public override void ComeToWin()
    {
        World.Time.Scale = 1;
        base.ComeToWin();
    }

    public override void RequestHoiSinh()
    {
        if (IsReviveOffered) dmgInWave = 0;
        base.RequestHoiSinh();
    }

    /// <summary>Puts this climb's boss into the wave, in place of the placeholder from the tables.</summary>
    public override void CheckCurrentWave()
    {
        foreach (var group in Waves.FindWaveInfor(Waves.stageNum)?.Groups ?? [])
            if (group.codeName?.Contains(WaveController.BossRandom, StringComparison.Ordinal) == true) group.codeName = RandomBossName;
        base.CheckCurrentWave();
    }

    public override void ShowIconNexWave()
    {
        base.ShowIconNexWave();
        if (CheckBossBonus()) NextWave = NextWaveIcon.BonusBoss;
    }

    public override void HandleWhenNextWave()
    {
        base.HandleWhenNextWave();
        if (CheckBossBonus()) Battle.Hud.OnBonusWave();
    }

    static bool CheckBossBonus() =>
        Waves.FindWaveInfor(Waves.stageNum)?.Groups.Any(static g => g.codeName is { } name && ConfigManager.botConfigs.IsGreedyGoblinLeoThap(name)) ?? false;

    static BuffStat? Find(BuffType type) => Climb.buffsPassive.Find(b => b.Type == type);

    public override bool CanGetBuff(BuffType type) => type != BuffType.SLATE || Battle.GetBattlefieldCtl()!.CanLightCells;

    public override void GetBuff(BuffType type)
    {
        if (playerInBattleLeoThap is not { } player || Find(type) is not { } boost) return;
        player.listBuffs.Add(type);
        player.AddStats(boost);
        GiveOnce(type, (int)boost.Param1);
        foreach (var tower in Battle.GetMainListTowerController()!._lisTowerController)
            foreach (var (stat, total) in player.buffCurrent) tower.BuffPassive(stat, total);
    }

    void GiveOnce(BuffType type, int count)
    {
        if (type == BuffType.SILVER) Battle._goldController.PlusGold(count, false);
        if (type == BuffType.SLATE) Battle.GetBattlefieldCtl()!.GetBuffBlockFromBuffPassive(count);
        if (type == BuffType.GOLDITEM) Battle._listItem.AddItemByBuffPassive(count);
        if (type == BuffType.STAR) Battle._listItem.AddItemStarByBuffPassive(count);
        if (type == BuffType.UPRANDOMHERO) UpgradeRandomTowers(count);
    }

    /// <summary>Raises this many random towers by one level, each of them once.</summary>
    void UpgradeRandomTowers(int count)
    {
        var left = Battle.GetMainListTowerController()!._lisTowerController.FindAll(static t => t._level < TOWERLEVEL.LEVEL7);
        for (; count > 0 && left.Count > 0; count--)
        {
            var drawn = World.Random.Next(left.Count);
            left[drawn].blockController!.OnUpgradeMergeTower(0, 0);
            left.RemoveAt(drawn);
        }
    }
}
