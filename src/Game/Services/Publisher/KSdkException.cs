namespace WindingKeep.Services;

/// <summary>The services were asked for something impossible.</summary>
public class KSdkException(string message) : Exception(message);
