using WindingKeep.Engine;

namespace WindingKeep.Core;

/// <summary>What the program does with a new world.</summary>
public static class WindingKeepGame
{
    const float TitleSeconds = 2;

    public const int OpeningScene = 0, MainScene = 1, BattleScene = 2;

    public static void Begin(World world)
    {
        world.DefineScene(OpeningScene, () => GameInterface.Template.Create());
        // A battle is kept by its controller; entering its scene only clears away what was there.
        world.DefineScene(BattleScene, static () => { });
        world.LoadScene(OpeningScene);
    }

    /// <summary>What lives from the main screen on: the account, and what battles are run with.</summary>
    public static BattleController CreateServices(World world)
    {
        world.Create<GameClient>();
        world.Create<BattleUserInfor>();
        return world.Create<BattleController>();
    }

    /// <summary>Reads tables and texts beside the opening picture, which would else come later, and goes on to the main screen.</summary>
    public static async Task Load(World world)
    {
        await Task.Run(() => ConfigManager.Prepare(world.Resources)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        // What could not be read is said here, in the world's own log and to the player.
        world.Post(() => LoadTables(world));
    }

    /// <summary>The player's account, and the main screen.</summary>
    public static void OpenMenu(World world)
    {
        CreateServices(world);
        AccountEntrance.Of(world).Enter();
    }

    static void LoadTables(World world)
    {
        try
        {
            ConfigManager.LoadConfigs_Client();
            Delay.Real(GUIManager.Instance!, TitleSeconds, () => OpenMenu(world));
        }
        catch (InvalidDataException wrong)
        {
            world.Log.Error(wrong.Message);
            if (world.Resources.Find<TextAsset>("Localization") is { } texts) Localization.LoadCSV(texts.Bytes, merge: true);
            PopupConfirm.Create($"{Localization.Get("LoadFailed")}\n{wrong.Message.Split(':')[0]}", world.Quit);
        }
    }
}
