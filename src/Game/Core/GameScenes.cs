namespace WindingKeep.Core;

/// <summary>The numbers of the game's scenes.</summary>
public static class GameScenes
{
    public const int Opening = 0, Main = 1, Battle = 2;

    public static string NameOf(int scene) => scene switch { Opening => nameof(Opening), Main => nameof(Main), Battle => nameof(Battle), _ => "" };
}
