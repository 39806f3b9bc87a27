namespace WindingKeep.Menu;

/// <summary>The shop, leftmost in the menu.</summary>
public sealed class GroupShop : ComingPlace;
