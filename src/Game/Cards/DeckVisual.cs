namespace WindingKeep.Cards;

/// <summary>Shows a whole deck, which the player can only choose as one.</summary>
public sealed class DeckVisual : Component
{
    CardImage[] towers = [];

    /// <summary>The frame around the deck, with its button and its selection.</summary>
    public KitTeam Team { get; private set; } = null!;

    public IReadOnlyList<CardImage> Towers => towers;

    internal void Build(KitTeam team) => (Team, towers) = (team, [.. team.Places.Select(static place => place.AsCard(hasInfo: false))]);

    /// <param name="towerNames">Names of towers, or of skins, which are shown on their towers.</param>
    public void ShowDeck(IReadOnlyList<string> towerNames, IReadOnlyList<int>? levels = null) => towers.Show(towerNames, levels);
}

public static class Decks
{
    public static void Show(this IReadOnlyList<CardImage> towers, IReadOnlyList<string> towerNames, IReadOnlyList<int>? levels)
    {
        for (var i = 0; i < towers.Count; i++) Show(towers[i], towerNames.ElementAtOrDefault(i) ?? "", levels?.ElementAtOrDefault(i) ?? 0);
    }

    static void Show(CardImage card, string name, int level)
    {
        var skin = ConfigManager.heroSkinConfigs.GetValueOrDefault(name);
        var (tower, table) = (skin?.Hero ?? name, ConfigManager.towerConfig);
        card.ChangeTower(tower, skin?.Name, level, table.GetTowerConfigInfor(tower)?.cardQuality ?? table.qualityInfos[0].cardQuality);
    }

    /// <summary>Adds a deck of 1016 x 276.</summary>
    public static DeckVisual AddDeck(this SceneObject parent, float left, float top, Action chosen)
    {
        var team = parent.AddTeam(left, top, chosen);
        var deck = team.Object.Add<DeckVisual>();
        deck.Build(team);
        return deck;
    }
}
