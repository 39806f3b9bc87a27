namespace WindingKeep.Services;

/// <summary>The services were asked for something impossible.</summary>
public class KSdkException(string message, Exception? reason = null) : Exception(message, reason);
