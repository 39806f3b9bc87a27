namespace Tarvik;

/// <summary>Lets testers' devices be asked for consent as if they were in another part of the world.</summary>
public sealed class GoogleUMPDebugSetting
{
    public string debugGeography = "EEA";
    public List<string> debugDevices = [];

    /// <summary>Returns null when no device is listed.</summary>
    public static GoogleUMPDebugSetting? Read(string text) => Json.Read<GoogleUMPDebugSetting>(text) is { debugDevices.Count: > 0 } setting ? setting : null;
}
