namespace WindingKeep.Climb;

/// <summary>The ranks of the climb, which are the floors of its tower.</summary>
static class ClimbRank
{
    /// <summary>The player's rank, counted from 0.</summary>
    public static int Own => UserInfo.Current.gamer?.leoThapData?.rankIndex ?? 0;

    /// <summary>False on the highest floor. CanFall is false on the lowest.</summary>
    public static bool CanRise => Own < ConfigManager.leoThapConfig.totalRank - 1;
    public static bool CanFall => Own > 0;

    public static string NameOf(int rank) => Localization.Get($"HardLevel_0{rank + 1}");
}
