/*
 * Checks that names from tables and servers lead to the path of a picture, and that names without
 * one give null or a fallback instead of a path to nothing.
 */
namespace WindingKeep.Tests;

public class PictureNameTests
{
    [Fact]
    public void Names_of_tables_and_servers_find_their_picture_or_none()
    {
        using var world = GameWorlds.Make().Entered();
        Assert.Equal(("towers/Magic", "icons/item_atk_2", "enemies/Bear", "chapters/Chapter03"),
            (ConfigManager.GetTowerSprite("Magic"), ConfigManager.GetIconSprite("item_atk_2"), ConfigManager.GetBotSkeleton("Bear"), ConfigManager.GetChapterImg("Chapter03")));
        // VP_Gift loses its prefix on the way to its icon, while VP_PVPTicket keeps it.
        Assert.Equal(("icons/Gift", "icons/VP_PVPTicket"), (ConfigManager.GetVPSprite("VP_Gift"), ConfigManager.GetVPSprite("VP_PVPTicket")));
        // The number before the slash picks the set of tiles; a number alone names no tile and
        // gives null.
        Assert.Equal(("tiles/desert-rock-1", "tiles/arena-rock-1", null),
            (ConfigManager.GetMapSprite("2/Decor_Block"), ConfigManager.GetMapSprite("100/Decor_Block"), ConfigManager.GetMapSprite("2")));
        foreach (var name in (string?[])[null, "", "Nobody", "../screens/title", "/etc/passwd"]) Assert.Null(ConfigManager.GetTowerSprite(name));
    }

    [Fact]
    public void Every_flag_is_drawn_and_found_by_its_region()
    {
        using var world = GameWorlds.Make().Entered();
        for (var i = 0; i < Flags.All.Count; i++) Assert.True(world.Resources.Pictures.Has(ConfigManager.GetFlagSprite(i)), Flags.All[i]);
        // An unknown region and an index below 0 or just past the end show the Keep flag.
        Assert.Equal(("flags/VN", "flags/Keep", "flags/Keep", "flags/Keep"),
            (Flag("VN"), Flag("ZZ"), ConfigManager.GetFlagSprite(-1), ConfigManager.GetFlagSprite(Flags.All.Count)));
    }

    static string Flag(string region) => ConfigManager.GetFlagSprite(Flags.GetSpriteIdx(region));
}
