namespace WindingKeep.Network;

/// <summary>A request to the game server, defined once for both sides: its name, and the types of question and answer.</summary>
public sealed record Request<TAsk, TAnswer>(string Name) where TAsk : GIDRequest where TAnswer : ExDataBase;
