namespace WindingKeep.Workbench.Careers;

/// <summary>How a player plays from day to day.</summary>
/// <param name="Name">Also the kind of scripted player that fights the battles.</param>
/// <param name="Hours">The hours of the day at which the game is opened.</param>
sealed record Habit(string Name, int Battles, int[] Hours)
{
    /// <summary>
    /// The kind of scripted player that fights where the player has lost before. Even a careless player then puts towers into the enemies'
    /// way.
    /// </summary>
    public string TakesCare { get; init; } = Name;
    /// <summary>True for a player who takes the first thing that shines instead of what helps most.</summary>
    public bool LikesShiny { get; init; }
    /// <summary>How good an affordable thing must be, as a share of the best wish, to be bought at once instead of saving.</summary>
    public double Patience { get; init; } = 0.6;
    /// <summary>Tries of each side mode a day, and whether the player climbs the tower.</summary>
    public int SideGames { get; init; }
    public bool Climbs { get; init; }
    /// <summary>
    /// Duels each time that the game is opened, and how many per cent of them are won: among beginners, further up, and where the rivals
    /// play as well as the player.
    /// </summary>
    public int Duels { get; init; }
    public required int[] DuelsWon { get; init; }
    public int Videos { get; init; }
    public int Revives { get; init; }

    public static readonly Habit[] All =
    [
        new("careless", 3, [20]) { TakesCare = "greedy", LikesShiny = true, SideGames = 1, Duels = 1, DuelsWon = [57, 53, 42] },
        new("decent", 8, [12, 20]) { SideGames = 2, Climbs = true, Duels = 2, DuelsWon = [68, 65, 63], Videos = 3, Revives = 1 },
        new("greedy", 20, [8, 14, 20]) { Patience = 0.9, SideGames = 2, Climbs = true, Duels = 3, DuelsWon = [57, 53, 42], Videos = 6, Revives = 3 },
    ];
}
