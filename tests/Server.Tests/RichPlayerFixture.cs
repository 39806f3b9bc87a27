namespace WindingKeep.Server.Tests;

/// <summary>Like <see cref="OnTheRoad"/>, with a player who has played before and whose account the test changes first.</summary>
public abstract class RichPlayerFixture(Action<UserInfo> enrich) : OnTheRoad(enrich);
