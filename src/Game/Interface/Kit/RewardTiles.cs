namespace WindingKeep.Interface.Kit;

/// <summary>Tiles side by side for what something pays. They are kept and filled again.</summary>
sealed class RewardTiles(SceneObject parent, float left, float top, float gap)
{
    readonly List<KitTile> tiles = [];

    /// <summary>The answer is where the tiles end.</summary>
    public float Show(IReadOnlyList<Prize> prizes, float size)
    {
        for (var i = 0; i < Math.Max(tiles.Count, prizes.Count); i++)
        {
            if (i == tiles.Count) tiles.Add(parent.AddTile("", "", left + i * (size + gap), top, size));
            tiles[i].Object.SetActive(i < prizes.Count);
            if (i < prizes.Count) tiles[i].Show(prizes[i].Picture, prizes[i].Count, prizes[i].Colour);
        }
        return left + prizes.Count * (size + gap) - gap;
    }
}
