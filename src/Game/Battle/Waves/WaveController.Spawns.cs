namespace WindingKeep.Battle;

public sealed partial class WaveController
{
    /// <summary>In seconds: how long a wave's horns delay the sound that announces a boss, and the least time between two such sounds.</summary>
    const float Horns = 0.9f, BetweenBosses = 3;

    double hornsUntil;

    static readonly BLOCKTYPE[] gates = [BLOCKTYPE.GATE1, BLOCKTYPE.GATE2, BLOCKTYPE.GATE3];

    public BotController? SpawnBotInGate(float maxHp, float speed, BLOCKTYPE type, string botName)
    {
        Harden(ref maxHp, ref speed);
        var board = Battle.GetBattlefieldCtl()!;
        if (!board.GetGatePos(type, out var pos) && !FindAnotherGate(board, botName, ref type, out pos)) return null;
        var sent = Battle.SpawnBot(maxHp, speed, botName, type, pos, board, 0);
        if (sent is not { IsBoss: true }) return sent;
        board.GetBlockControllerFromPos(pos)!.ShowBoss();
        Delay.Game(this, MathF.Max(0, (float)(hornsUntil - World.Time.GameTime)), static () => SoundFXController.Instance?.PlaySFX("boss_comes", BetweenBosses, isWarning: true));
        return sent;
    }

    /// <summary>Applies the rules of a hard level to an enemy.</summary>
    void Harden(ref float maxHp, ref float speed)
    {
        if (Battle.Mode is not { HasBossRules: true }) return;
        var rules = Battle._hardModeController;
        maxHp += maxHp * rules.HealthUpPercent / 100;
        if (World.Random.Next(100) is >= 1 and var drawn && rules.RateSpeedUp >= drawn) speed += speed * rules.SpeedUpPercent / 100;
    }

    /// <summary>
    /// Finds a gate in place of one that the board doesn't have. Returns false when the board has none at all: its enemies would
    /// never find a path, so they aren't spawned.
    /// </summary>
    bool FindAnotherGate(BattlefieldController board, string botName, ref BLOCKTYPE type, out GridPos pos)
    {
        foreach (var gate in gates)
        {
            if (!board.GetGatePos(gate, out pos)) continue;
            World.Log.Error($"Not found gate {type} for {botName}, changed to {gate}");
            type = gate;
            return true;
        }
        World.Log.Error("Map not have gate");
        pos = GridPos.None;
        return false;
    }

    /// <summary>Spawns a group where another enemy stands that has called it.</summary>
    public void SpawnBotEachTypeNotInGate(BotGateInfor group, Vector3 place) => Send(group.num, SpawnBotsNotInGate(group, place));

    IEnumerator<Wait> SpawnBotsNotInGate(BotGateInfor group, Vector3 place)
    {
        for (var i = 0; i < group.num && !Battle.CheckSateDifferInWave(); i++)
        {
            yield return Wait.Game(group.delayBetweenBot);
            if (Battle.CheckSateDifferInWave()) yield break;
            SpawnBotNotInGate(group.maxhp, group.speed, group.type, group.codeName, place);
            BoardEffects.Show(BoardEffects.Call, place);
        }
    }

    BotController? SpawnBotNotInGate(float maxHp, float speed, BLOCKTYPE type, string? botName, Vector3 place)
    {
        Harden(ref maxHp, ref speed);
        var board = Battle.GetBattlefieldCtl()!;
        return Battle.SpawnBotNotInGate(maxHp, speed, botName, type, board.GetLocalPosFromWorldPos(place), board, 0);
    }

    /// <summary>Puts an enemy on a board.</summary>
    public BotController InternalSpawnBot(int botID, float maxHp, float speed, Template template, BLOCKTYPE type, Vector3 local, BattlefieldController board)
    {
        var bot = Take(template, local, board);
        bot.SetStats(new BotStatInitInfor(maxHp, speed, template.Name, type, botID));
        Note(template, maxHp, speed, board);
        return bot;
    }

    /// <summary>Does the same for an enemy that splits, and has already done so <paramref name="numSplit"/> times.</summary>
    public BotController InternalSpawnJelly(int botID, float maxHp, float speed, Template template, BLOCKTYPE type, Vector3 local, int numSplit, BattlefieldController board)
    {
        var bot = Take(template, local, board);
        ((JellyFish)bot).SetJellyStats(new BotStatInitInfor(maxHp, speed, template.Name, type, botID), numSplit);
        Note(template, maxHp, speed, board);
        return bot;
    }

    static BotController Take(Template template, Vector3 local, BattlefieldController board)
    {
        var bot = SimplePool.Spawn(template, board.GetWorldPosFromLocalPos(local)).Get<BotController>()!;
        bot.AssignBattlefield(board);
        return bot;
    }

    void Note(Template template, float maxHp, float speed, BattlefieldController board)
    {
        if (board.IsMain) AddInforBot(template.Name, maxHp, speed);
    }

    /// <summary>Removes all enemies, which ends the wave at once.</summary>
    public void DespawnAllBots()
    {
        Tween.StopAll(this);
        Delay.CancelAll(this);
        StopAllRoutines();
        _waveInfor = null;
        Battle._battleGround.mainField?.DespawnAllBots();
        Battle._battleGround.pvpTeam2Field?.DespawnAllBots();
    }
}
