namespace WindingKeep.Cards;

/// <summary>A deck that is being arranged. Empty places have an empty name.</summary>
public sealed class DeckDraft(IReadOnlyList<string> saved)
{
    readonly List<string> towers = [.. saved];

    public IReadOnlyList<string> Towers => towers;
    public bool FullDeck => !towers.Contains("");
    public bool HasChanged => !towers.SequenceEqual(saved);

    public bool Has(string tower) => towers.Contains(tower);

    /// <summary>The tower takes the place. If it stood elsewhere in the deck, the two change places.</summary>
    public void ChangeTower(int place, string tower)
    {
        var before = towers.IndexOf(tower);
        if (before >= 0) towers[before] = towers[place];
        towers[place] = tower;
    }

    public void RemoveTowerFromDeck(string tower) => towers[towers.IndexOf(tower)] = "";

    /// <summary>False when there is no room.</summary>
    public bool Add(string tower)
    {
        if (FullDeck) return false;
        towers[towers.IndexOf("")] = tower;
        return true;
    }
}
