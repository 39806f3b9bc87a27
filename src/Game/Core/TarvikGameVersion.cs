namespace WindingKeep.Core;

public static class TarvikGameVersion
{
    public const int GameVersion = 141;

    public static int GetGameVersion() => GameVersion;

    public static string GetGameVersionString() => "v1.0.41";
}
