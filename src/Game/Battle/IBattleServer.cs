namespace WindingKeep.Battle;

/// <summary>What a battle asks of the keeper of the account. Answers come later, through the battle's own operations.</summary>
public interface IBattleServer
{
    /// <summary>Answered by <see cref="BattleUserInfor.UpdateBattleUserInfor"/>.</summary>
    void RequestStartBattle(int chapter, int hardModeLevel);
    /// <summary>The snapshot shares its lists with the battle: it must be written down inside this call.</summary>
    void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence);
    /// <summary>Answered by the result that the player sees.</summary>
    void RequestEndBattleData(BattleUInfo battle, EndOfBattle end);
    /// <summary>Forgets the stored battle; the player may want the same one anew.</summary>
    void ResetBattleData(bool reload);
}

/// <summary>What is reported when a battle is over.</summary>
public sealed record EndOfBattle(ResultBattle Result, int WaveClear, SaveWaveInfor Wave, ProtectInforWave Evidence, int CountBotDie, int CountBossDie);
