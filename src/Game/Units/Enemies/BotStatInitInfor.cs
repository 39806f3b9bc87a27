namespace WindingKeep.Units;

/// <summary>What an enemy begins its life with. If <paramref name="botID"/> is 0, it gets the board's next number.</summary>
public readonly record struct BotStatInitInfor(float maxhp, float speed, string codename, BLOCKTYPE gate, int botID = 0);
