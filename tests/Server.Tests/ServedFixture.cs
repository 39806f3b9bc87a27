namespace WindingKeep.Server.Tests;

/// <summary>Tests with a game server of their own, as it runs on a player's device.</summary>
public abstract class ServedFixture : FolderFixture
{
    /// <param name="enrich">Changes the account of a player who has played before. Without it there is no account yet.</param>
    protected ServedFixture(Action<UserInfo>? enrich = null)
    {
        Server = Start();
        if (enrich is null) return;
        using (new PlayedGame(Server.Access)) { }
        Server.Dispose();
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(1))!;
            using (var tables = new World(1, GameContent.Shared).Entered())
            {
                ConfigManager.Prepare(tables.Resources);
                enrich(player.Account);
            }
            store.Write(1, Json.WriteBytes(player));
        }
        Server = Start();
    }

    protected HomeServer Server { get; }

    HomeServer Start() => Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }
}
