namespace WindingKeep.Interface.Kit;

/// <summary>A row of tiles with the rewards of something. The tiles are reused.</summary>
sealed class RewardTiles(SceneObject parent, float left, float top, float gap)
{
    readonly List<KitTile> tiles = [];

    /// <summary>Shows the prizes. Returns where the last tile ends.</summary>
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
