namespace WindingKeep.Menu;

/// <summary>The player's cards, and the deck that goes into battle.</summary>
public sealed class GroupCard : ComingPlace;
