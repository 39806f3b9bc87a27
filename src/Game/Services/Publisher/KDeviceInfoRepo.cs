using System.Runtime.InteropServices;

namespace WindingKeep.Services;

/// <summary>What the publisher is told about the device. The id is random and used only by the services: no account can be opened with it.</summary>
public sealed class KDeviceInfoRepo
{
    static readonly WorldLocal<KDeviceInfoRepo> repos = new(static () => new KDeviceInfoRepo());

    readonly string deviceId = KDataPool.Instance.GetOrSet("KDeviceInfoRepo_Device_Id", Guid.NewGuid().ToString("N"));

    public const string PackageName = "winding-keep", GameName = "winding keep", SdkCoreVersion = "2.2.4";
    /// <summary>The only name that publishers know, whatever system the game runs on.</summary>
    public const string Platform = GameClient.platform;

    public static string DeviceId => repos.Value.deviceId;
    public static string IDFV => DeviceId;
    public static string AppVersion => TarvikGameVersion.GetGameVersionString().TrimStart('v');

    /// <summary>The kind of system instead of the computer's name, because people name computers after themselves.</summary>
    public static string DeviceName => DeviceModel;
    public static string DeviceModel { get; } = OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : "linux";
    public static string DeviceOs { get; } = RuntimeInformation.OSDescription.ToLowerInvariant();
    public static string DeviceCpu { get; } = RuntimeInformation.ProcessArchitecture.ToString().ToLowerInvariant();
    /// <summary>None, because the processor does all the drawing.</summary>
    public const string DeviceGpu = "none";
    public const float ScreenDpi = 96;
    public static int ScreenWidth => (int)World.Current.Screen.Size.X;
    public static int ScreenHeight => (int)World.Current.Screen.Size.Y;
    public static string Language => SystemLanguage.Name;
}
