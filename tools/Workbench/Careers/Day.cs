namespace WindingKeep.Workbench.Careers;

/// <summary>What a day of a career has brought.</summary>
sealed class Day(int number)
{
    public int Number => number;
    public int Battles, Won, Flawless, Bought, Learned;
    /// <summary>Gold from battles, and gold that had waited for the player to open the game.</summary>
    public long Earned, Found;
    /// <summary>How often the player could choose between several good things to buy.</summary>
    public int Choices;
    public int Chapter;
    /// <summary>The hard levels cleared until this day.</summary>
    public int HardLevels;
    public double Power;
    public long Gold, Gems, Runes, Shards;
    /// <summary>The mean level of the deck, and how many towers the player has.</summary>
    public double DeckLevel;
    public int Towers;
    public List<string> News { get; } = [];
}
