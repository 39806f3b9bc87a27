namespace WindingKeep.SideModes;

public sealed partial class ModPhuController
{
    /// <summary>The number of coins that would fall if all goblins lost all their health.</summary>
    const int Coins = 160;

    TowerPack[]? lentPacks;
    double damage, total, shaken;
    RushShop shop = new(0);

    public TowerRush? currentTowerRush { get; private set; }
    /// <summary>The teams from which the player chooses one: those that the server lends, else those of the board.</summary>
    public TowerPack[] packs => lentPacks ?? currentTowerRush?.towerPacks ?? [];

    public void LoadTowerRush()
    {
        var level = currentTowerRush = ChooseLevel(ConfigManager.modPhuConfig.towerMods.beginers, ConfigManager.modPhuConfig.towerMods.random);
        (damage, shaken, shop) = (0, 0, new RushShop(level.eventTier));
        LayBoard(level.waveInfor, level.size, level.boardInfors);
        total = currentWaveInfor.Groups.Sum(static group => (double)group.maxhp * group.num);
        Battle._listInventory.SetUpStartGame();
        Battle._goldController.SetupStartGame(ConfigManager.GetStartNormalGoldInTowerRush(), ConfigManager.GetNeedToSummonGoldInNormal());
        Battle._battleGround.PreviewPath(currentWaveInfor);
        SetState(ModPhuState.ChoosePack);
        if (HasPopups) PopupSelectHeroPack.Creat(packs, ChooseTowerPack);
        if (IsFirstTime()) PopupGreedyGoblinInfo.Create();
    }

    public override bool HasShop => !IsRockBuilder;

    public override void OpenShop()
    {
        if (state == ModPhuState.ChooseTower) PopupForgeMerchant.Creat(shop);
    }

    /// <summary>Starts the battle with the chosen team. Its towers are as strong as cards of level 1.</summary>
    public void ChooseTowerPack(TowerPack pack)
    {
        if (state != ModPhuState.ChoosePack) return;
        var towers = pack.towerNames.Select(static name => BattleRecordBuilder.TowerOfCard(name, 1)).ToList();
        Battle.PreLoad(towers.Select(static tower => tower.prefab));
        Battle._listTower.SetUpStartGameForModePhu(towers);
        SetState(ModPhuState.ChooseTower);
    }

    /// <summary>Lets a coin fall whenever the goblins have lost enough health.</summary>
    public override void OnDamage(BotController enemy, long suffered)
    {
        if (IsRockBuilder) return;
        shaken += suffered;
        if (shaken < total / Coins) return;
        shaken = 0;
        Battle.Hud.OnPrize(enemy.Position);
    }

    static double SufferedBy(BotController goblin) => goblin.GetMaxHp() - Math.Clamp(goblin.currentHP, 0, goblin.GetMaxHp());

    void CountGoblin(object? gone)
    {
        if (gone is BotController goblin) damage += SufferedBy(goblin);
    }

    /// <summary>The health lost by the goblins still on the board. It is added to "damage" when they leave the board.</summary>
    static double SufferedOnBoard
    {
        get
        {
            var sum = 0d;
            foreach (var goblin in Battle.GetBattlefieldCtl()!.listBots) sum += SufferedBy(goblin);
            return sum;
        }
    }

    /// <summary>The share of this damage in the health of all goblins of the wave, from 0 to 1.</summary>
    float ShareOf(double suffered) => total > 0 ? (float)Math.Min(suffered / total, 1) : 0;

    EndOfSideMode CountDamage()
    {
        Battle._waveController.DespawnAllBots();
        return new EndOfSideMode(currentModePhuInfor, ShareOf(damage), (long)damage, (long)total);
    }
}
