namespace WindingKeep.Server;

/// <summary>Answers that say no. A message is the key of a text that the player reads in the language of the game.</summary>
static class Refusal
{
    public static T Of<T>(string message, ERROR_CODE code = ERROR_CODE.DISPLAY_MESSAGE) where T : ExDataBase, new() =>
        new() { ErrorCode = code, ErrorMessage = message.Length > 0 ? GameClient.Translated + message : null };

    /// <summary>The game would not have asked if it had known better, and looks at the account anew.</summary>
    public static T Outdated<T>(string message) where T : ExDataBase, new() => Of<T>(message, ERROR_CODE.INVALID_REQUEST);
}
