namespace WindingKeep.Battle;

/// <summary>What a running battle reports to the keeper of the account. Where it comes from is <see cref="IBattleSource"/>.</summary>
public interface IBattleServer
{
    /// <summary>The snapshot shares its lists with the battle: it must be written down inside this call.</summary>
    void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence);
    /// <summary>Answered by the result that the player sees.</summary>
    void RequestEndBattleData(BattleUInfo battle, EndOfBattle end);
    /// <summary>Answered by what it was worth.</summary>
    void RequestEndModPhu(EndOfSideMode end) { }
    /// <summary>Forgets the stored battle; the player may want the same one anew.</summary>
    void ResetBattleData(bool reload);
}

/// <summary>What is reported when a battle is over.</summary>
public sealed record EndOfBattle(ResultBattle Result, int WaveClear, SaveWaveInfor Wave, ProtectInforWave Evidence, int CountBotDie, int CountBossDie);

/// <summary>How much of a side mode was done: enemies or damage, of how many.</summary>
public sealed record EndOfSideMode(ModePhuInforInBattle Battle, float PerFinished, long Done, long Of);
