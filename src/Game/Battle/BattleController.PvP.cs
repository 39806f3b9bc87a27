namespace WindingKeep.Battle;

/// <summary>Reports every change on the player's board that the opponent in a duel must see.</summary>
public sealed partial class BattleController
{
    /// <summary>
    /// Returns the witness that tells the opponent about changes on this board. Null outside duels, and for the opponent's
    /// board, whose changes came from the opponent.
    /// </summary>
    IBoardWitness? Reports(BattlefieldController? board) => board is not null && board == GetBattlefieldCtl() ? Mode?.Witness : null;

    public void OnChangeBlood() => Reports(GetBattlefieldCtl())?.Blood(bloodController.CurrentBlood, bloodController.MaxBlood);
    public void OnBuffBlock(BuffBlock cell, BattlefieldController board) => Reports(board)?.BuffCell(cell);
    public void OnPutTower(TowerController tower, BlockController cell) => Reports(cell.battlefield)?.Put(tower, cell);
    public void OnUpTower(int id, BlockController cell, int level) => Reports(cell.battlefield)?.Up(id, cell, level);
    public void OnMergeTower(int id, BlockController source, BlockController target, int level, List<CompleteItemInfor> items) =>
        Reports(target.battlefield)?.Merge(id, source, target, level, items);
    public void OnSwapTower(BlockController cell1, BlockController cell2) => Reports(cell1.battlefield)?.Swap(cell1, cell2);
    public void OnMoveTower(BlockController source, BlockController target) => Reports(target.battlefield)?.Move(source, target);
    public void OnSwapTowers(List<int> ids1, List<int> ids2, BattlefieldController board) => Reports(board)?.Shuffle(ids1, ids2);
    public void OnUpdateItemsTower(TowerController tower, List<CompleteItemInfor> items) => Reports(tower.battlefield)?.Items(tower, items);
    public void OnTowerGetEff(int kind, BattlefieldController board, IReadOnlyList<TowerController> towers) => Reports(board)?.Towers(kind, towers);
    public void OnTowerGetFrozen(float seconds, BattlefieldController board, IReadOnlyList<TowerController> towers) =>
        Reports(board)?.Towers(ENetTowerEFFType.FROZEN, towers, seconds: seconds);
    public void OnTowerGetFrozenByTurn(int waves, BattlefieldController board, IReadOnlyList<TowerController> towers) =>
        Reports(board)?.Towers(ENetTowerEFFType.FROZEN_BY_TURN, towers, waves);
    public void OnSpawnedBotInGate(int id, float maxHp, float speed, string botName, BLOCKTYPE gate, GridPos pos, BattlefieldController board) =>
        Reports(board)?.Spawn(id, maxHp, speed, botName, gate, pos);
    public void OnSpawnedBotNotInGate(BotController bot, float maxHp, float speed, string botName, BLOCKTYPE gate, Vector3 local, BattlefieldController board) =>
        Reports(board)?.Spawn(bot, maxHp, speed, botName, gate, local);
    public void OnBotDie(BotController bot, float delay, bool reachedEnd) => Reports(bot.battlefield)?.Kill(bot, delay, reachedEnd);
    public void OnBotActiveSkill(SkillBoss boss)
    {
        Reports(boss.battlefield)?.Skill(boss);
        OnBotTurn(boss);
    }
    public void OnBotMoveAction(BotController bot) => Reports(bot.battlefield)?.Walk(bot);
    /// <summary>Reports at once that an enemy has changed its direction or speed.</summary>
    public void OnBotTurn(BotController bot) => Reports(bot.battlefield)?.Turn(bot);
    public void OnBotGetJellySplit(JellyFish jelly) => Reports(jelly.battlefield)?.Split(jelly);
    public void OnBotGetSlow(BotController bot, float percent, float most, float seconds) => Reports(bot.battlefield)?.Effect(bot, ENetUnitEFFType.SLOW, percent, most, seconds);
    public void OnBotGetWeaken(BotController bot, float percent, float most, float seconds) =>
        Reports(bot.battlefield)?.Effect(bot, ENetUnitEFFType.WEAKEN, percent, most, seconds);
    public void OnBotGetStun(BotController bot, float seconds, bool fromTower) => Reports(bot.battlefield)?.Stun(bot, seconds, fromTower);
}
