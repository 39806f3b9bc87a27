namespace WindingKeep.Network;

/// <summary>What the program that runs a game provides so that the game can reach an account.</summary>
public sealed class AccountEntrance
{
    static readonly WorldLocal<AccountEntrance> entrances = new(static () => new AccountEntrance());

    public static AccountEntrance Of(World world) => entrances.In(world);

    /// <summary>Finds or starts the game server. Called again after a failure. Null in a game that plays without a server, as on the bench.</summary>
    public Func<Task<ServerAccess>>? FindServer { get; set; }

    /// <summary>The folder that keeps downloaded tables for the next start.</summary>
    public string? TablesFolder { get; set; }

    /// <summary>True once the game has loaded its texts. From then on every opening screen leads to an account.</summary>
    public bool IsOpen { get; set; }
}
