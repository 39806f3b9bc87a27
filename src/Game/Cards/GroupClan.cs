namespace WindingKeep.Menu;

/// <summary>The talents, which make all towers stronger.</summary>
public sealed class GroupClan : ComingPlace;
