namespace WindingKeep.Network;

/// <summary>Saved accounts that nobody can read any more. They still lie in their folder.</summary>
public sealed class DamagedSavesException(string folder, Exception reason) : IOException($"The accounts in {folder} are damaged: {reason.Message}", reason)
{
    public string Folder { get; } = folder;
}
