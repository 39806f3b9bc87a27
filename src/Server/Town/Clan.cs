namespace WindingKeep.Server;

sealed record Clan(long ID, string Name, int Flag, string Words, RecruitType Rule, long Owner, DateTime Made);

/// <summary>Players who have left or were sent away stay on the list as gone, because they still have to be told.</summary>
enum MemberState { Asked, Member, Gone }
