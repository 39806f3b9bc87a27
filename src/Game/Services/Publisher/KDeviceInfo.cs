namespace WindingKeep.Services;

/// <summary>The values of <see cref="KDeviceInfoRepo"/> under their older names.</summary>
public static class KDeviceInfo
{
    public static string GameId => KDeviceInfoRepo.PackageName;
    public static string GameName => KDeviceInfoRepo.GameName;
    public static string Platform => KDeviceInfoRepo.Platform;
    public static string AppVersion => KDeviceInfoRepo.AppVersion;
    public static string SdkCoreVersion => KDeviceInfoRepo.SdkCoreVersion;
    public static string DeviceName => KDeviceInfoRepo.DeviceName;
    public static string DeviceId => KDeviceInfoRepo.DeviceId;
    public static DateTime FirstLogInDateTime => KPlayerInfoRepo.FirstLogInDateTime;
    public static long FirstLogInMillis => KPlayerInfoRepo.FirstLogInMillis;
}

/// <summary>The values of <see cref="KPlayerInfoRepo"/> under their older names.</summary>
public static class PlayerParams
{
    public static string AccountID => KPlayerInfoRepo.AccountID;
    public static string? AbTestingVariable => KPlayerInfoRepo.AbTestingVariable;
    public static string AbTestingValue => KPlayerInfoRepo.AbTestingValue;
    public static DateTime FirstLoginDate => KPlayerInfoRepo.FirstLoginDate;
    public static int MaxPassedLevel => KPlayerInfoRepo.MaxPassedLevel;
    public static int InterstitialAdCount => KPlayerInfoRepo.Ad.AdCountOf(AdType.Interstitial);
    public static int RewardAdCount => KPlayerInfoRepo.Ad.AdCountOf(AdType.Reward);
    public static int SessionId => KPlayerInfoRepo.SessionId;
}
