namespace WindingKeep.Server;

/// <summary>Builds answers that refuse a request. The message is the name of a text, which the game shows in the player's language.</summary>
static class Refusal
{
    public static T Of<T>(string message, ERROR_CODE code = ERROR_CODE.DISPLAY_MESSAGE) where T : ExDataBase, new() =>
        new() { ErrorCode = code, ErrorMessage = message.Length > 0 ? GameClient.Translated + message : null };

    /// <summary>Refuses a request that a game with up-to-date data wouldn't have sent. The game then fetches the account again.</summary>
    public static T Outdated<T>(string message) where T : ExDataBase, new() => Of<T>(message, ERROR_CODE.INVALID_REQUEST);
}
