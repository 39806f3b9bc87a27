namespace WindingKeep.Network;

/// <summary>The saved accounts can't be read any more. They are left in their folder.</summary>
public sealed class DamagedSavesException(string folder, Exception reason) : IOException($"The accounts in {folder} are damaged: {reason.Message}", reason)
{
    public string Folder { get; } = folder;
}
