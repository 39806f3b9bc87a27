namespace WindingKeep.Network;

/// <summary>An account as one text. One that can't be read is none.</summary>
public static class SaveData
{
    public static string Write(UserInfo account) => Json.Write(account);

    public static UserInfo? Read(string text) => RequestSaveData.Try<UserInfo>(text);
}

/// <summary>Waiting requests as one text.</summary>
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
