namespace WindingKeep.Battle;

/// <summary>A transparent tower on the cell where the dragged one could be placed.</summary>
sealed class PreviewTower : Component
{
    const int Order = 8000;
    const float Shown = 0.75f;

    public static readonly Template Template = new("Prefabs/Board/Ghost", static made =>
    {
        made.Add<Figure>(f => (f.Order, f.Opacity) = (Order, Shown));
        made.Add<PreviewTower>();
    });

    public void MovePreviewTower(BlockController cell, TowerInfor tower, TOWERLEVEL level)
    {
        var figure = Get<Figure>()!;
        figure.SetPicture(ConfigManager.GetTowerPicture(tower.codeName, tower.skinName));
        (figure.Under, figure.UnderParts) = (World.Resources.Pictures.Get(ConfigManager.TowerBase), ConfigManager.GetTowerPlate(level));
        figure.Size = ConfigManager.GetSacleTowerByTier((int)level);
        Position = cell.Position;
        Object.SetActive(true);
    }
}
