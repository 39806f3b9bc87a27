namespace WindingKeep.Network;

/// <summary>Opens the game for a player who has signed in, and closes it when he logs out.</summary>
public abstract class Household : SingletonMono<Household>
{
    public abstract void Open(LoginResponse login);

    /// <summary>Saves what is being played for the next visit.</summary>
    public abstract void Keep();

    public abstract void Close();
}
