namespace WindingKeep.Server;

/// <summary>Answers that say no. A message is the key of a text that the player reads in the language of the game.</summary>
static class Refusal
{
    const string Translated = "[LOCAL]";

    public static T Of<T>(string message, ERROR_CODE code = ERROR_CODE.DISPLAY_MESSAGE) where T : ExDataBase, new() =>
        new() { ErrorCode = code, ErrorMessage = message.Length > 0 ? Translated + message : null };
}
