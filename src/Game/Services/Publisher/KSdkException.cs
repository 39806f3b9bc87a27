namespace WindingKeep.Services;

/// <summary>The services were asked for something that can't be.</summary>
public class KSdkException(string message) : Exception(message);
