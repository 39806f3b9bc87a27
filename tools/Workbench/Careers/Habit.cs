namespace WindingKeep.Workbench.Careers;

/// <summary>How somebody plays from day to day.</summary>
/// <param name="Name">Also that of the player who fights the battles.</param>
/// <param name="Hours">Of the day, at which the game is opened.</param>
sealed record Habit(string Name, int Battles, int[] Hours)
{
    /// <summary>Who fights in his place where he has lost before: even a careless one tries a tower in the enemies' way then.</summary>
    public string TakesCare { get; init; } = Name;
    /// <summary>Takes the first thing that shines instead of what helps most.</summary>
    public bool LikesShiny { get; init; }
    /// <summary>How good something must be beside the best wish to be bought at once instead of saving.</summary>
    public double Patience { get; init; } = 0.6;
    /// <summary>Tries of each side mode a day, and whether the tower is climbed.</summary>
    public int SideGames { get; init; }
    public bool Climbs { get; init; }
    /// <summary>Duels each time that the game is opened, and how many per cent of them are won among beginners, further up, and at the height of rivals who play as well.</summary>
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
