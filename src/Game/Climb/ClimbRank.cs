namespace WindingKeep.Climb;

/// <summary>The ranks of the climb are floors of its tower.</summary>
static class ClimbRank
{
    /// <summary>Of the player, from 0.</summary>
    public static int Own => UserInfo.Current.gamer?.leoThapData?.rankIndex ?? 0;

    /// <summary>Above the last floor there is only the sky, below the first one the ground.</summary>
    public static bool CanRise => Own < ConfigManager.leoThapConfig.totalRank - 1;
    public static bool CanFall => Own > 0;

    public static string NameOf(int rank) => Localization.Get($"HardLevel_0{rank + 1}");
}
