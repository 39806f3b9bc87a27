namespace WindingKeep.Network;

/// <summary>
/// How a player comes to the account and the main screen: by the server that the program has named, else with the account that
/// lies on this device.
/// </summary>
public sealed class AccountEntrance
{
    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(10);
    static readonly WorldLocal<AccountEntrance> entrances = new(static () => new AccountEntrance());

    public static AccountEntrance Of(World world) => entrances.In(world);

    /// <summary>May still be starting.</summary>
    public Task<ServerAccess>? Server { get; set; }

    public void Enter()
    {
        if (Server is null) PlayAlone();
        else _ = WaitForServer(World.Current, Server);
    }

    async Task WaitForServer(World world, Task<ServerAccess> server)
    {
        try
        {
            var access = await server.WaitAsync(longestStart).ConfigureAwait(false);
            world.Post(() => SignIn(access));
        }
        // Whatever keeps a server from starting must not keep the player from playing.
        catch (Exception failure)
        {
            world.Post(() => PlayWithoutServer(failure.Message));
        }
    }

    void SignIn(ServerAccess access)
    {
        var client = GameClient.Instance!;
        client.Connect(access.URL, access.Key);
        client.LoginDevice(access.DeviceID, login =>
        {
            var battles = new ServerBattles(client);
            (BattleController.Instance!.Server, BattleUserInfor.Instance!.Source) = (battles, battles);
            GUIManager.Instance!.SetScreen(GUIManager.Main);
            if (login.battleUInfo is { } battle) battles.OfferSavedBattle(battle, login.saveWaveInfor);
        }, PlayWithoutServer);
    }

    static void PlayWithoutServer(string reason)
    {
        World.Current.Log.Warning($"The game goes on without its server, with the account of this device: {reason}");
        PlayAlone();
    }

    static void PlayAlone()
    {
        var client = GameClient.Instance!;
        client.UInfo = LocalAccount.Load(World.Current);
        (BattleController.Instance!.Server, BattleUserInfor.Instance!.Source) = (new LocalBattles(client), new LocalBattleSource(World.Current.Random));
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }
}
