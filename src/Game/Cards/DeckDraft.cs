namespace WindingKeep.Cards;

/// <summary>A deck that the player is arranging. Empty places hold an empty string.</summary>
public sealed class DeckDraft(IReadOnlyList<string> saved)
{
    readonly List<string> towers = [.. saved];

    public IReadOnlyList<string> Towers => towers;
    public bool FullDeck => !towers.Contains("");
    public bool HasChanged => !towers.SequenceEqual(saved);

    public bool Has(string tower) => towers.Contains(tower);

    /// <summary>Puts the tower into the place. If it was in another place of the deck, the two towers change places.</summary>
    public void ChangeTower(int place, string tower)
    {
        var before = towers.IndexOf(tower);
        if (before >= 0) towers[before] = towers[place];
        towers[place] = tower;
    }

    public void RemoveTowerFromDeck(string tower) => towers[towers.IndexOf(tower)] = "";

    /// <summary>Puts the tower into the first empty place. Returns false when the deck is full.</summary>
    public bool Add(string tower)
    {
        if (FullDeck) return false;
        towers[towers.IndexOf("")] = tower;
        return true;
    }
}
