namespace WindingKeep.Battle;

/// <summary>The greatest weakness of a board. New players often build towers that reach no path, and many small ones that never merge.</summary>
/// <param name="Name">The key of its text, with "_Lost" added after a defeat. Null when there is no flaw. The text contains the two numbers.</param>
/// <param name="IsOpen">At least one gate sends enemies that no tower will shoot at.</param>
/// <param name="IsNearlyOpen">Hardly any tower will shoot at the enemies.</param>
/// <param name="IsAdvice">The path is guarded well, so this is only advice. Some players merge late on purpose.</param>
public readonly record struct BuildFlaw(string? Name, int First = 0, int Second = 0, bool IsOpen = false, bool IsNearlyOpen = false, bool IsAdvice = false)
{
    const int Crowd = 12, ManyInHand = 3;

    public static BuildFlaw Of(BattlefieldController board) => board.WayWatch switch
    {
        { Unguarded: > 0 and var gate } => new("GateUnguarded", gate, IsOpen: true),
        { IsFree: true } => new("WayOutOfReach", IsOpen: true),
        { IsWeak: true } watch => new("FewReachTheirWay", watch.Fewest, watch.Towers, IsNearlyOpen: watch.IsNearlyFree),
        { Towers: >= Crowd } when board.numMergeTower == 0 => new("MergeTheCrowd", IsAdvice: true),
        _ => default,
    };

    /// <summary>Returns the flaw to name after a defeat. Only now is it certain that towers in the hand were forgotten.</summary>
    public static BuildFlaw OfDefeat(BattlefieldController board, HandSlots hand) => Of(board) switch
    {
        { Name: null } when hand.Of<InventoryElement>().Count is >= ManyInHand and var forgotten => new("TowersInHand", forgotten),
        var flaw => flaw,
    };

    public string Text => Name is null ? "" : Localization.Format(Name, First, Second);

    public string TextAfterDefeat => Name is null ? "" : Localization.Format(Name + "_Lost", First, Second);
}
