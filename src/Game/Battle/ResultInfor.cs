namespace WindingKeep.Battle;

/// <summary>How a battle ended, with the number of waves survived now and in the best battle before.</summary>
public sealed record ResultInfor(ResultBattle _result, int newWave, int oldWave, int chapter, int currentHardMode);
