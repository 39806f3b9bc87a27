namespace WindingKeep.Tables;

/// <summary>
/// Finds the pictures for what tables, rewards and the server name. Returns null where there is none and no other can stand
/// in for it.
/// </summary>
public static partial class ConfigManager
{
    static readonly string[] maps = ["meadow", "desert", "snow", "volcano", "swamp"];
    static readonly string[] plates = [.. Enumerable.Range(1, (int)TOWERLEVEL.LEVEL7 + 1).Select(level => $"shadow level{level}")];

    /// <summary>The picture of what towers stand on. It has a plate for every level.</summary>
    public const string TowerBase = "towers/Base";

    /// <summary>Returns the parts of <see cref="TowerBase"/> that show a level.</summary>
    public static string GetTowerPlate(TOWERLEVEL level) => plates[Math.Clamp((int)level, 0, plates.Length - 1)];

    /// <summary>Returns the picture of a tower, in its skin if there is a picture of that.</summary>
    public static string GetTowerPicture(string tower, string? skin) => GetTowerSprite(skin) ?? "towers/" + tower;

    public static string? GetTowerSprite(string? name) => Picture("towers/", name);
    public static string? GetIconSprite(string? name) => Picture("icons/", name);
    public static string? GetShopSprite(string? name) => Picture("icons/", name);
    public static string? GetIconEvSprite(string? icon) => Picture("icons/", icon);
    public static string? GetBuffPassive(string? name) => Picture("icons/BuffPassive_", name);
    public static string? GetBannerEvent(string? textureName) => Picture("banners/", textureName);
    public static string? GetBgSprite(string? name) => Picture("scenes/", name);
    public static string? GetChapterImg(string? name) => Picture("chapters/", name);

    /// <summary>Returns the picture of a moving figure for the menus.</summary>
    public static string? GetTowerSkeleton(string? name) => Picture("towers/", name);
    public static string? GetTowerSkinSkeleton(string? name) => Picture("towers/", name);
    public static string? GetBotSkeleton(string? name) => Picture("enemies/", name);

    /// <summary>Returns the icon of an item in the bag. The table may give it the icon of another item.</summary>
    public static string? GetVPSprite(string? vpName) =>
        vpName is not null && otherConfig.Find("VPTT_Icon") is { ValueKind: JsonValueKind.Object } icons && icons.TryGetProperty(vpName, out var icon)
            ? GetIconSprite(icon.ToString()) : GetIconSprite(vpName);

    /// <summary>Returns the picture of a flag by its number in <see cref="Flags.All"/>. An unknown number gets the first flag.</summary>
    public static string GetFlagSprite(int id) => "flags/" + Flags.All[id >= 0 && id < Flags.All.Count ? id : 0];

    /// <summary>Returns the picture on the cells of a chapter: "2/Decor_Block" is the rock of the second map.</summary>
    public static string? GetMapSprite(string? name) => name?.Split('/') is [var map, "Decor_Block"] ? $"tiles/{GetMapLook("Map" + map)}-rock-1" : null;

    /// <summary>Returns the art of a map like "Map2". Numbers beyond the usual maps stand for duelling grounds.</summary>
    public static string GetMapLook(string mapName) => int.TryParse(mapName.Replace("Map", ""), out var map) && map >= 1 && map <= maps.Length ? maps[map - 1] : "arena";

    static string? Picture(string folder, string? name) =>
        !string.IsNullOrEmpty(name) && World.Current.Resources.Pictures.Has(folder + name) ? folder + name : null;
}
