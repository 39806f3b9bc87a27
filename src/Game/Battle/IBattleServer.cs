namespace WindingKeep.Battle;

/// <summary>Saves a running battle and reports its result. New battles come from <see cref="IBattleSource"/>.</summary>
public interface IBattleServer
{
    /// <summary>Saves the battle before a wave. The snapshot shares its lists with the battle, so serialise it before this call returns.</summary>
    void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence);
    /// <summary>Reports the end of a battle, then shows its result to the player.</summary>
    void RequestEndBattleData(BattleUInfo battle, EndOfBattle end);
    /// <summary>Reports the end of a side mode, then shows the player what it earned.</summary>
    void RequestEndModPhu(EndOfSideMode end) { }
    /// <summary>Deletes the saved battle. With <paramref name="reload"/> the same battle then begins again.</summary>
    void ResetBattleData(bool reload);
}

/// <summary>What is reported at the end of a battle.</summary>
public sealed record EndOfBattle(ResultBattle Result, int WaveClear, SaveWaveInfor Wave, ProtectInforWave Evidence, int CountBotDie, int CountBossDie);

/// <summary>What is reported at the end of a side mode: the number of enemies killed or the damage done, and the most that was possible.</summary>
public sealed record EndOfSideMode(ModePhuInforInBattle Battle, float PerFinished, long Done, long Of);
