namespace WindingKeep.Units;

/// <summary>What an enemy comes into the world with. Without a number of its own it gets the board's next one.</summary>
public readonly record struct BotStatInitInfor(float maxhp, float speed, string codename, BLOCKTYPE gate, int botID = 0);
