namespace WindingKeep.Account;

public sealed partial class UserInfo
{
    sealed class Place
    {
        public UserInfo Account = new();
    }

    static readonly WorldLocal<Place> places = new(static () => new Place());

    /// <summary>The account that this world plays. Empty before the player has signed in.</summary>
    public static UserInfo Current
    {
        get => places.Value.Account;
        set => places.Value.Account = value;
    }
}
