namespace WindingKeep.Network;

/// <summary>Writes an account as one text and reads it back. A text that can't be read returns null.</summary>
public static class SaveData
{
    public static string Write(UserInfo account) => Json.Write(account);

    public static UserInfo? Read(string text) => RequestSaveData.Try<UserInfo>(text);
}

/// <summary>Writes waiting requests as one text and reads them back. A text that can't be read returns an empty list.</summary>
public static class RequestSaveData
{
    public static string Write(List<RequestData> requests) => Json.Write(requests);

    public static List<RequestData> Read(string text) => Try<List<RequestData>>(text) ?? [];

    internal static T? Try<T>(string text) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
