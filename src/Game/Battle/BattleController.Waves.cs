namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    const float UsualSpeed = 1;

    double fallen;

    /// <summary>True while a wave is being fought. The controller of the current mode sets it.</summary>
    public bool IsInWaveBattle { get; set; }
    /// <summary>True while the opponent in a duel is fighting a wave.</summary>
    public bool IsOpponentInWave { get; set; }

    public int countBotDie { get; private set; }
    public int countBossDie { get; private set; }
    public int countMergeItem { get; private set; }

    /// <summary>True when no wave is being fought on the board, which is the player's own by default. Towers and skills rest then.</summary>
    public bool CheckSateDifferInWave(BattlefieldController? board = null) =>
        !(board is not null && board == _battleGround.pvpTeam2Field ? IsOpponentInWave : IsInWaveBattle);

    public void AddBotDie() => countBotDie++;
    public void AddBossDie() => countBossDie++;

    /// <summary>
    /// Seconds of game time until the last killed enemy has fallen over. What follows a
    /// wave waits for this, so as not to cover it.
    /// </summary>
    public float SecondsOfFall => MathF.Max(0, (float)(fallen - World.Time.GameTime));

    internal void LetFall(float seconds) => fallen = Math.Max(fallen, World.Time.GameTime + seconds);

    /// <summary>Spawns an enemy on a cell. Returns null when there is no such enemy.</summary>
    public BotController? SpawnBot(float maxHp, float speed, string? botName, BLOCKTYPE type, GridPos gridPos, BattlefieldController board, int id)
    {
        var bot = Spawn(maxHp, speed, botName, type, BattlefieldController.GetLocalPosByGridPos(gridPos, 0), board, id);
        if (bot is not null) OnSpawnedBotInGate(bot.ID, maxHp, speed, bot.codeName, type, gridPos, board);
        return bot;
    }

    /// <summary>
    /// Spawns an enemy anywhere on the board, for example where another one has called it.
    /// Returns null when there is no such enemy.
    /// </summary>
    public BotController? SpawnBotNotInGate(float maxHp, float speed, string? botName, BLOCKTYPE type, Vector3 local, BattlefieldController board, int id)
    {
        var bot = Spawn(maxHp, speed, botName, type, local, board, id);
        if (bot is not null) OnSpawnedBotNotInGate(bot, maxHp, speed, bot.codeName, type, local, board);
        return bot;
    }

    BotController? Spawn(float maxHp, float speed, string? botName, BLOCKTYPE type, Vector3 local, BattlefieldController board, int id)
    {
        if (_waveController.GetBotPrefabByCodeName(botName) is not { } template)
        {
            World.Log.Error($"There is no enemy {botName}");
            return null;
        }
        // An enemy that can't be hit or doesn't walk would never leave the board.
        (maxHp, speed) = (MathF.Max(1, maxHp), speed > 0 ? speed : UsualSpeed);
        return template.Name == nameof(JellyFish)
            ? _waveController.InternalSpawnJelly(id, maxHp, speed, template, type, local, 0, board)
            : _waveController.InternalSpawnBot(id, maxHp, speed, template, type, local, board);
    }
}
