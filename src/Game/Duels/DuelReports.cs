using System.Numerics;

namespace WindingKeep.Duels;

/// <summary>Puts what happens on the own board into words that the opponent's game can repeat.</summary>
public sealed class DuelReports(PvpController duel) : IBoardWitness
{
    static BattlePvpClient Client => BattlePvpClient.Instance!;

    PvPAction Make(ENetAction kind, int[] ints, float[]? floats, string?[]? texts) =>
        new() { id = duel.GetNextActionID(), bTime = duel.battleTime, action = kind, iParams = ints, fParams = floats, sParams = texts };

    void Now(ENetAction kind, int[] ints, float[]? floats = null, string?[]? texts = null) => Client.SendAction(Make(kind, ints, floats, texts));
    void Later(ENetAction kind, int[] ints, float[]? floats = null, string?[]? texts = null) => Client.Packer.QueueAction(Make(kind, ints, floats, texts));

    public void State(PVPSTATE state, int lives, int most, int wave, string description) => Now(ENetAction.CHANGE_STATE, [(int)state, lives, most, wave], texts: [description]);
    public void Blood(int lives, int most) => Now(ENetAction.CHANGE_BLOOD, [lives, most]);
    public void BuffCell(BuffBlock cell) => Now(ENetAction.BLOCK_BUFF, [cell.pos.x, cell.pos.y, (int)cell.type], [cell.stats]);
    public void SendBoss(string boss, int silver, int before, int lives, int most) => Now(ENetAction.DROP_UNIT, [silver, before, lives, most], texts: [boss]);

    public void Put(TowerController tower, BlockController cell) => Now(ENetAction.SPAWN_TOWER, [(int)tower._level, cell.postion.x, cell.postion.y, tower.ID], texts: [Json.Write(tower._infor), ""]);
    public void Up(int id, BlockController cell, int level) => Now(ENetAction.UP_TOWER, [cell.postion.x, cell.postion.y, id, level]);
    public void Merge(int id, BlockController from, BlockController to, int level, List<CompleteItemInfor> items) =>
        Now(ENetAction.MERGE_TOWER, [from.postion.x, from.postion.y, to.postion.x, to.postion.y, id, level], texts: [Json.Write(items)]);
    public void Swap(BlockController a, BlockController b) => Now(ENetAction.SWAP_TOWER, [a.postion.x, a.postion.y, b.postion.x, b.postion.y]);
    public void Move(BlockController from, BlockController to) => Now(ENetAction.MOVE_TOWER, [from.postion.x, from.postion.y, to.postion.x, to.postion.y, to._towerController!.ID]);
    public void Items(TowerController tower, List<CompleteItemInfor> items) => Now(ENetAction.UPDATE_ITEMS, [tower.ID], texts: [Json.Write(items)]);

    public void Shuffle(List<int> first, List<int> second)
    {
        var count = Math.Min(first.Count, second.Count);
        Now(ENetAction.SWAP_TOWERS, [count, .. first.Take(count), .. second.Take(count)]);
    }

    public void Towers(int effect, IReadOnlyList<TowerController> towers, int? waves = null, float? seconds = null)
    {
        List<int> ints = [effect, towers.Count];
        foreach (var tower in towers) ints.Add(tower == null ? 0 : tower.ID);
        if (waves is { } turns) ints.Add(turns);
        Now(ENetAction.TOWER_GET_EFF, [.. ints], seconds is { } time ? [time] : null);
    }

    public void Spawn(int id, float hp, float speed, string name, BLOCKTYPE gate, GridPos cell) =>
        Later(ENetAction.SPAWN_UNIT, [0, cell.x, cell.y, (int)gate, id], [hp, speed], [name]);

    public void Spawn(BotController bot, float hp, float speed, string name, BLOCKTYPE gate, Vector3 place) =>
        Later(ENetAction.SPAWN_UNIT, bot is JellyFish jelly ? [1, (int)gate, bot.ID, jelly.GetNumSplit()] : [1, (int)gate, bot.ID], [hp, speed, place.X, place.Y, place.Z], [name]);

    public void Kill(BotController bot, float delay, bool reachedEnd) => Later(ENetAction.KILL_UNIT, [bot.ID, reachedEnd ? 1 : 0], [delay]);
    public void Turn(BotController bot) => bot.Get<NetMoveUnit>()?.SendMoveUnit();
    public void Skill(SkillBoss boss) => Now(ENetAction.UNIT_ACTIVE_SKILL, [boss.ID, (int)boss.skillBotSate]);
    public void Effect(BotController bot, int effect, float percent, float most, float seconds) => Later(ENetAction.UNIT_GET_EFF, [bot.ID, effect], [percent, most, seconds]);
    public void Stun(BotController bot, float seconds, bool fromTower) => Later(ENetAction.UNIT_GET_EFF, [bot.ID, ENetUnitEFFType.STUN, fromTower ? 1 : 0], [seconds]);
    public void Split(JellyFish jelly) => Later(ENetAction.UNIT_GET_EFF, [jelly.ID, ENetUnitEFFType.JELLY_SPLIT, jelly.GetNumSplit()]);

    public void Walk(BotController bot)
    {
        if (duel.gameState is not (PVPSTATE.INWAVE or PVPSTATE.DELAYENDWAVE)) return;
        var place = bot.battlefield.GetLocalPosFromWorldPos(bot.Position);
        Later(ENetAction.MOVE_UNIT, [bot.ID, bot._aiGroundUnit.currentWayPoint], [place.X, place.Z, bot.MayWalk ? bot.GetCurrentSpeed() : 0, bot.GetMaxSpd()]);
    }

    /// <summary>The whole own board, so that both games agree before each wave, whatever got lost.</summary>
    public void ResyncTowerPvP()
    {
        var actions = duel.mainfield.blocks.ConvertAll(cell => new PvPAction
        {
            bTime = duel.battleTime,
            action = cell._towerController is null ? ENetAction.KILL_TOWER : ENetAction.SPAWN_TOWER,
            iParams = cell._towerController is { } tower ? [(int)tower._level, cell.postion.x, cell.postion.y, tower.ID] : [-1, cell.postion.x, cell.postion.y],
            sParams = cell._towerController is { } carrier ? [Json.Write(carrier._infor), carrier._itemController.items.Count > 0 ? Json.Write(carrier._itemController.items) : ""] : null,
        });
        Client.SyncTowersOnBoard(actions.Count, PvpNetPackAction.Fill(actions));
    }
}
