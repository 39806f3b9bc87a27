namespace WindingKeep.Battle;

/// <summary>How a battle ended: the waves survived, and the best before.</summary>
public sealed record ResultInfor(ResultBattle _result, int newWave, int oldWave, int chapter, int currentHardMode);
