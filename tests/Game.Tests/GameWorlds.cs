namespace WindingKeep.Tests;

static class GameWorlds
{
    /// <summary>Creates a world with the game's real content.</summary>
    public static World Make(ulong seed = 1) => new(seed, GameContent.Shared);
}
