namespace WindingKeep.Network;

/// <summary>What opens for a player who comes, and closes behind one who leaves.</summary>
public abstract class Household : SingletonMono<Household>
{
    public abstract void Open(LoginResponse login);

    /// <summary>What is played waits for the next visit.</summary>
    public abstract void Keep();

    public abstract void Close();
}
