namespace WindingKeep.Server;

sealed record Clan(long ID, string Name, int Flag, string Words, RecruitType Rule, long Owner, DateTime Made);

/// <summary>Whoever has left or was sent away is remembered: he is the one who must hear of it.</summary>
enum MemberState { Asked, Member, Gone }
