namespace WindingKeep.Cards;

/// <summary>A deck that can only be chosen as a whole.</summary>
public sealed class DeckVisual : Component
{
    CardImage[] towers = [];

    /// <summary>For its button, and to keep it raised.</summary>
    public KitTeam Team { get; private set; } = null!;

    public IReadOnlyList<CardImage> Towers => towers;

    internal void Build(KitTeam team) => (Team, towers) = (team, [.. team.Places.Select(static place => place.AsCard(hasInfo: false))]);

    /// <param name="towerNames">Towers, or skins that stand for the towers in them.</param>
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

    /// <summary>1016 x 276.</summary>
    public static DeckVisual AddDeck(this SceneObject parent, float left, float top, Action chosen)
    {
        var team = parent.AddTeam(left, top, chosen);
        var deck = team.Object.Add<DeckVisual>();
        deck.Build(team);
        return deck;
    }
}
