/*
 * Shows one band of season rewards as a row with cup, name, required trophies and reward tiles;
 * SetItem adds new objects on each call, so a row is filled once.
 */
namespace WindingKeep.Duels;

/// <summary>A rank, with its reward at the end of a season.</summary>
public sealed class SeasonItemReward : Component
{
    const float Width = 920, Height = 234, TileSize = 180, End = 40;

    internal static SeasonItemReward Create(SceneObject list, float top) => list.AddRow(0, top, Width, Height).Add<SeasonItemReward>();

    public void SetItem(EndSeasonReward band, bool isHighlight)
    {
        Object.Paint(isHighlight ? Tint.Blue : Tint.Plain);
        Object.AddImage(RankItem.PictureOf(band.name), 32, 24, 176, 176);
        Object.AddText(Localization.Get(band.name), 232, 44, 380, 70, Letters.Strong(52));
        Object.AddText(Prices.Write("Trophy", $" {band.trophyRequire}"), 232, 112, 380, 60, Letters.Soft(42));
        // Aligns the tiles to the right: two start at 920 - 40 - 360 = 520 and end at 880.
        var left = Width - End - band.rewards.Count * TileSize;
        foreach (var (code, count) in band.rewards)
        {
            Object.AddTile("", "", left, 18, TileSize).Object.Add<ItemChung>().SetItem(code, count, 1);
            left += TileSize;
        }
    }
}
