using WindingKeep.Menu;

namespace WindingKeep.Battle;

public sealed partial class ModPhuController
{
    /// <summary>Enough for several towers.</summary>
    const int MuchSilver = 15;

    TowerPack[]? lentPacks;
    double damage;
    bool isWarned;
    RushShop shop = new(0);

    public TowerRush? currentTowerRush { get; private set; }
    /// <summary>The teams of which the player takes one.</summary>
    public TowerPack[] packs => lentPacks ?? currentTowerRush?.towerPacks ?? [];

    public void LoadTowerRush()
    {
        var level = currentTowerRush = ChooseLevel(ConfigManager.modPhuConfig.towerMods.beginers, ConfigManager.modPhuConfig.towerMods.random);
        (damage, isWarned, shop) = (0, false, new RushShop(level.eventTier));
        LayBoard(level.waveInfor, level.size, level.boardInfors);
        Battle._listInventory.SetUpStartGame();
        Battle._goldController.SetupStartGame(ConfigManager.GetStartNormalGoldInTowerRush(), ConfigManager.GetNeedToSummonGoldInNormal());
        Battle._battleGround.PreviewPath(wave);
        SetState(ModPhuState.ChoosePack);
        if (HasPopups) PopupSelectHeroPack.Creat(packs, ChooseTowerPack);
        if (IsFirstTime()) PopupGreedyGoblinInfo.Create();
    }

    public override bool HasShop => !IsRockBuilder;

    public override void OpenShop()
    {
        if (state == ModPhuState.ChooseTower) PopupForgeMerchant.Creat(shop);
    }

    /// <summary>Lent towers are as strong as new cards.</summary>
    public void ChooseTowerPack(TowerPack pack)
    {
        if (state != ModPhuState.ChoosePack) return;
        var towers = pack.towerNames.Select(static name => BattleRecordBuilder.TowerOfCard(name, 1)).ToList();
        Battle.PreLoad(towers.Select(static tower => tower.prefab));
        Battle._listTower.SetUpStartGameForModePhu(towers);
        SetState(ModPhuState.ChooseTower);
    }

    /// <summary>After the only wave silver is worth nothing. Whoever has a lot left is told once, and can begin all the same.</summary>
    public override void PressStart()
    {
        var isHasty = !IsRockBuilder && HasPopups && !isWarned && Battle._goldController.CheckCanPay(MuchSilver);
        isWarned = true;
        if (isHasty) PopupMessage.Create(MessagePopupType.TEXT, Localization.Get("SpendYourSilver"));
        else base.PressStart();
    }

    void CountGoblin(object? gone)
    {
        if (gone is BotController goblin) damage += goblin.GetMaxHp() - Math.Clamp(goblin.currentHP, 0, goblin.GetMaxHp());
    }

    /// <summary>Of the health of all, whether they came or not. Those still running tell what they have suffered as they go.</summary>
    EndOfSideMode CountDamage()
    {
        Battle._waveController.DespawnAllBots();
        var total = wave.Groups.Sum(static group => (double)group.maxhp * group.num);
        return new EndOfSideMode(currentModePhuInfor, total > 0 ? (float)Math.Min(damage / total, 1) : 0, (long)damage, (long)total);
    }
}
