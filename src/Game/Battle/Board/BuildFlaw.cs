namespace WindingKeep.Battle;

/// <summary>What most keeps a board from being strong. Newcomers build walls that look on, and many small towers.</summary>
/// <param name="Name">That of its text, in which the two numbers stand. With "_Lost" it says the same after a defeat.</param>
/// <param name="IsOpen">Whoever comes out of one of the gates will not be shot at.</param>
/// <param name="IsNearlyOpen">Hardly anybody will shoot at them.</param>
/// <param name="IsAdvice">The way is guarded well, and some players merge late on purpose.</param>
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

    /// <summary>Only now it is certain that who still lies in the hand was forgotten there.</summary>
    public static BuildFlaw OfDefeat(BattlefieldController board, HandSlots hand) => Of(board) switch
    {
        { Name: null } when hand.Of<InventoryElement>().Count is >= ManyInHand and var forgotten => new("TowersInHand", forgotten),
        var flaw => flaw,
    };

    public string Text => Name is null ? "" : Localization.Format(Name, First, Second);

    public string TextAfterDefeat => Name is null ? "" : Localization.Format(Name + "_Lost", First, Second);
}
