/*
 * Runs the rock builder's side of a side mode: it lays out the board, lets the player place and
 * take back rocks, and counts the result. LoadRockBuilder must run first, since the other steps
 * read currentRockBuilder.
 */
namespace WindingKeep.SideModes;

public sealed partial class ModPhuController
{
    public RockBuilder? currentRockBuilder { get; private set; }

    static RockBuilder? TestBoard => BattleController.IsTest ? ConfigManager.testBattleData?.rockBuilder : null;

    public void LoadRockBuilder()
    {
        // A board from the test data takes precedence over the choice from the config.
        var level = currentRockBuilder = TestBoard ?? ChooseLevel(ConfigManager.modPhuConfig.rockMods.beginers, ConfigManager.modPhuConfig.rockMods.random);
        LayBoard(level.waveInfor, level.size, level.boardInfors);
        Battle._listInventory.SetUpForRockBuilder(level.numStone);
        // The fixed towers need the blocks that LayBoard has set up, so they come after it.
        PutTowerInRockMod();
        Battle._battleGround.PreviewPath(currentWaveInfor);
        SetState(ModPhuState.PutRock);
        if (IsFirstTime()) PopupRockBuilderInfo.Create();
        foreach (var kind in listShowYBotsInWave) Battle._waveController.MetBotNew(kind.codeName!);
    }

    /// <summary>Places the board's fixed towers, without the sound of placing one.</summary>
    void PutTowerInRockMod()
    {
        foreach (var placed in currentRockBuilder!.towers)
            Battle._battleGround.GetBlockControllerFromPos(placed.pos.x, placed.pos.y)!
                .SpawnTowerInBlock(BattleRecordBuilder.TowerOfCard(placed.towerName, 1), (TOWERLEVEL)placed.level, placed.items.ConvertAll(ListItem.Complete));
        // Stats are recalculated once, after all the towers stand, instead of after each.
        Battle.GetMainListTowerController()!.RecalculateAllTowersStat();
    }

    /// <summary>In the rock builder items can't be taken off towers, because the hand only holds rocks.</summary>
    public override bool CanUnEquipItem => !IsRockBuilder && base.CanUnEquipItem;

    /// <summary>
    /// True only while at least one rock has left the hand: with numStone 10, a stack of 7 allows
    /// clearing and a full 10 doesn't. A missing stack counts as 0.
    /// </summary>
    public override bool CanClearRocks => state == ModPhuState.PutRock && (Battle._listInventory.stoneStack?.num ?? 0) < currentRockBuilder!.numStone;

    public override void ClearRocks()
    {
        if (!CanClearRocks) return;
        Battle.GetBattlefieldCtl()!.DespawnAllObstacles();
        // The hand is refilled to the full number because every obstacle has just been removed;
        // doing only one of the two would change how many rocks the player has.
        Battle._listInventory.SetUpForRockBuilder(currentRockBuilder!.numStone);
    }

    void ShowGem(object? fallen)
    {
        // The prize appears only during the wave, so enemies removed in other states show none.
        if (IsRockBuilder && state == ModPhuState.InWave && fallen is BotController enemy) Battle.Hud.OnPrize(enemy.Position);
    }

    EndOfSideMode CountEnemies()
    {
        var waves = Battle._waveController;
        // The finished share is clamped to 0 to 1, while the two counts are passed on as they are.
        return new EndOfSideMode(currentModePhuInfor, Math.Clamp(waves.GetPerFinished(), 0, 1), waves.DieMonsters, waves.totalNumInWave);
    }
}
