namespace Tarvik;

/// <summary>Lets the devices of testers be asked as if they stood elsewhere.</summary>
public sealed class GoogleUMPDebugSetting
{
    public string debugGeography = "EEA";
    public List<string> debugDevices = [];

    /// <summary>None without a device.</summary>
    public static GoogleUMPDebugSetting? Read(string text) => Json.Read<GoogleUMPDebugSetting>(text) is { debugDevices.Count: > 0 } setting ? setting : null;
}
