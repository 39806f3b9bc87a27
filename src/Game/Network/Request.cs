namespace WindingKeep.Network;

/// <summary>Something that can be asked of the game server, said once for both sides: its name, what it brings and what comes back.</summary>
public sealed record Request<TAsk, TAnswer>(string Name) where TAsk : GIDRequest where TAnswer : ExDataBase;
