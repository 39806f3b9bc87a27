namespace WindingKeep.Battle;

/// <summary>What most keeps a board from being strong. Newcomers build walls that look on, and many small towers.</summary>
public readonly record struct BuildFlaw(string? Name, int Watching = 0, int Towers = 0)
{
    const int Crowd = 12;

    public static readonly BuildFlaw NobodyReaches = new("WayOutOfReach");

    public static BuildFlaw Of(BattlefieldController board) => board.WayWatch switch
    {
        { IsFree: true } => NobodyReaches,
        { IsWeak: true } watch => new("FewReachTheirWay", watch.Fewest, watch.Towers),
        { Towers: >= Crowd } when board.numMergeTower == 0 => new("MergeTheCrowd"),
        _ => default,
    };

    public string Text => Name is null ? "" : Localization.Format(Name, Watching, Towers);
}
