namespace WindingKeep.Server;

/// <summary>What every player may know about another one.</summary>
sealed record Neighbour(long GID, string Name, int Flag, int BestTrophy, int Trophy, float CritDamage, DateTime LastSeen);
