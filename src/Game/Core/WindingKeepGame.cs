using WindingKeep.Engine;

namespace WindingKeep.Core;

/// <summary>What the program does with a new world.</summary>
public static class WindingKeepGame
{
    public const int OpeningScene = 0, MainScene = 1, BattleScene = 2;

    public static void Begin(World world)
    {
        world.DefineScene(OpeningScene, () => GameInterface.Template.Create());
        world.LoadScene(OpeningScene);
    }
}
