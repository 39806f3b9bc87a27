using static WindingKeep.Duels.NetAction;

namespace WindingKeep.Duels;

/// <summary>Sends what happens on the player's own board, so that the opponent's game can repeat it.</summary>
public sealed class DuelReports(PvpController duel) : IBoardWitness
{
    static BattlePvpClient Client => BattlePvpClient.Instance!;

    PvPAction Number(NetAction action) => action.Write() with { id = duel.GetNextActionID(), bTime = duel.battleTime };
    void Now(NetAction action) => Client.SendAction(Number(action));
    void Later(NetAction action) => Client.Packer.QueueAction(Number(action));

    public void OnChangeState(PVPSTATE state, int lives, int most, int wave, string description) => Now(new ChangeState(state, lives, most, wave, description));
    public void Blood(int lives, int most) => Now(new ChangeBlood(lives, most));
    public void BuffCell(BuffBlock cell) => Now(new BlockBuff(cell.pos, cell.type, cell.stats));
    public void OnSummonQuaiNhaDich(string boss, int silver, int before, int lives, int most) => Now(new DropUnit(boss, silver, before, lives, most));

    public void Put(TowerController tower, BlockController cell) => Now(new SpawnTower((int)tower._level, cell.postion, tower.ID, Json.Write(tower._infor)));
    public void Up(int id, BlockController cell, int level) => Now(new UpTower(cell.postion, id, level));
    public void Merge(int id, BlockController from, BlockController to, int level, List<CompleteItemInfor> items) =>
        Now(new MergeTower(from.postion, to.postion, id, level, Json.Write(items)));
    public void Swap(BlockController a, BlockController b) => Now(new SwapTower(a.postion, b.postion));
    public void Move(BlockController from, BlockController to) => Now(new MoveTower(from.postion, to.postion, to._towerController!.ID));
    public void Items(TowerController tower, List<CompleteItemInfor> items) => Now(new UpdateItems(tower.ID, Json.Write(items)));

    public void Shuffle(List<int> first, List<int> second)
    {
        var count = Math.Min(first.Count, second.Count);
        Now(new SwapTowers([.. first.Take(count)], [.. second.Take(count)]));
    }

    public void Towers(int effect, IReadOnlyList<TowerController> towers, int? waves = null, float? seconds = null) =>
        Now(new TowerEffect(effect, [.. towers.Select(static tower => tower == null ? 0 : tower.ID)], seconds, waves));

    public void Spawn(int id, float hp, float speed, string name, BLOCKTYPE gate, GridPos cell) => Later(new SpawnUnit(name, cell, gate, id, hp, speed));
    public void Spawn(BotController bot, float hp, float speed, string name, BLOCKTYPE gate, Vector3 place) =>
        Later(new SpawnUnitAt(name, place, gate, bot.ID, hp, speed, (bot as JellyFish)?.GetNumSplit()));
    public void Kill(BotController bot, float delay, bool reachedEnd) => Later(new KillUnit(bot.ID, reachedEnd, delay));
    public void Turn(BotController bot) => bot.Get<NetMoveUnit>()?.SendMoveUnit();
    public void Skill(SkillBoss boss) => Now(new UnitActiveSkill(boss.ID, boss.skillBotSate));
    public void Effect(BotController bot, int effect, float percent, float most, float seconds) => Later(new UnitEffect(bot.ID, effect, percent, most, seconds));
    public void Stun(BotController bot, float seconds, bool fromTower) => Later(new StunUnit(bot.ID, fromTower, seconds));
    public void Split(JellyFish jelly) => Later(new SplitUnit(jelly.ID, jelly.GetNumSplit()));

    public void Walk(BotController bot)
    {
        if (duel.gameState is not (PVPSTATE.INWAVE or PVPSTATE.DELAYENDWAVE)) return;
        var place = bot.battlefield.GetLocalPosFromWorldPos(bot.Position);
        Later(new MoveUnit(bot.ID, bot._aiGroundUnit.currentWayPoint, place.X, place.Z, bot.MayWalk ? bot.GetCurrentSpeed() : 0, bot.GetMaxSpd()));
    }

    /// <summary>Sends the player's whole board. Done before each wave, so that both games agree even when something got lost.</summary>
    public void ResyncTowerPvP()
    {
        var actions = duel.mainfield.blocks.ConvertAll(cell => Tell(cell).Write() with { bTime = duel.battleTime });
        Client.SyncTowersOnBoard(actions.Count, PvpNetPackAction.Fill(actions));
    }

    static NetAction Tell(BlockController cell) => cell._towerController is not { } tower ? new KillTower(KillTower.Any, cell.postion)
        : new SpawnTower((int)tower._level, cell.postion, tower.ID, Json.Write(tower._infor), tower._itemController.items.Count > 0 ? Json.Write(tower._itemController.items) : "");
}
