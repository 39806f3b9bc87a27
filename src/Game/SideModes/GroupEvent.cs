namespace WindingKeep.Menu;

/// <summary>The other ways to play.</summary>
public sealed class GroupEvent : ComingPlace;
