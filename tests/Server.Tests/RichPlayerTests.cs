namespace WindingKeep.Server.Tests;

/// <summary>The same with a player who has already come to something.</summary>
public abstract class RichPlayerTests(Action<UserInfo> enrich) : OnTheRoad(enrich);
