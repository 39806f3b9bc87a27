namespace WindingKeep.Server;

/// <summary>What everybody may know of somebody.</summary>
sealed record Neighbour(long GID, string Name, int Flag, int BestTrophy, int Trophy, float CritDamage, DateTime LastSeen);
