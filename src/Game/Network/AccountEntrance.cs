namespace WindingKeep.Network;

/// <summary>What the program that runs a game gives it to come in by.</summary>
public sealed class AccountEntrance
{
    static readonly WorldLocal<AccountEntrance> entrances = new(static () => new AccountEntrance());

    public static AccountEntrance Of(World world) => entrances.In(world);

    /// <summary>Finds or starts the game server, and does so again after a failure. A game without one plays by itself, as on the bench.</summary>
    public Func<Task<ServerAccess>>? FindServer { get; set; }

    /// <summary>Where downloaded tables are kept for the next start.</summary>
    public string? TablesFolder { get; set; }

    /// <summary>The game can speak: every opening screen now leads to an account.</summary>
    public bool IsOpen { get; set; }
}
