namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    const float UsualSpeed = 1;

    double fallen;

    /// <summary>Enemies are out. The controller of the mode that is played says so.</summary>
    public bool IsInWaveBattle { get; set; }
    /// <summary>The same for the opponent in a duel.</summary>
    public bool IsOpponentInWave { get; set; }

    public int countBotDie { get; private set; }
    public int countBossDie { get; private set; }
    public int countMergeItem { get; private set; }

    /// <summary>Towers and skills rest between waves.</summary>
    public bool CheckSateDifferInWave(BattlefieldController? board = null) =>
        !(board is not null && board == _battleGround.pvpTeam2Field ? IsOpponentInWave : IsInWaveBattle);

    public void AddBotDie() => countBotDie++;
    public void AddBossDie() => countBossDie++;

    /// <summary>Until the last enemy has fallen. Nothing that follows a wave should cover that.</summary>
    public float SecondsOfFall => MathF.Max(0, (float)(fallen - World.Time.GameTime));

    internal void LetFall(float seconds) => fallen = Math.Max(fallen, World.Time.GameTime + seconds);

    /// <summary>Brings an enemy onto a cell. No such kind, no enemy.</summary>
    public BotController? SpawnBot(float maxHp, float speed, string? botName, BLOCKTYPE type, GridPos gridPos, BattlefieldController board, int id)
    {
        var bot = Spawn(maxHp, speed, botName, type, BattlefieldController.GetLocalPosByGridPos(gridPos, 0), board, id);
        if (bot is not null) OnSpawnedBotInGate(bot.ID, maxHp, speed, bot.codeName, type, gridPos, board);
        return bot;
    }

    /// <summary>Brings an enemy to a place of the board, where another one called it, for example.</summary>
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
        // One that cannot be hit or does not walk would never leave.
        (maxHp, speed) = (MathF.Max(1, maxHp), speed > 0 ? speed : UsualSpeed);
        return template.Name == nameof(JellyFish)
            ? _waveController.InternalSpawnJelly(id, maxHp, speed, template, type, local, 0, board)
            : _waveController.InternalSpawnBot(id, maxHp, speed, template, type, local, board);
    }
}
