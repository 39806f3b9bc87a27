namespace WindingKeep.Workbench.Careers;

/// <summary>What a day has brought.</summary>
sealed class Day(int number)
{
    public int Number => number;
    public int Battles, Won, Flawless, Bought, Learned;
    /// <summary>Gold that was fought for, and gold that had waited for the player to look in.</summary>
    public long Earned, Found;
    /// <summary>How often there were two good things to choose between.</summary>
    public int Choices;
    public int Chapter;
    /// <summary>Cleared until then.</summary>
    public int HardLevels;
    public double Power;
    public long Gold, Gems, Runes, Shards;
    /// <summary>The mean level of the deck, and how many towers the player has.</summary>
    public double DeckLevel;
    public int Towers;
    public List<string> News { get; } = [];
}
