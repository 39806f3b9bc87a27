using System.Text.Json;

namespace WindingKeep.Services;

/// <summary>Asks the publisher for his values, once in each run of the game. Whatever goes wrong, those of last time hold.</summary>
public static class KConfigInit
{
    public static Routine? Init() => KGameObj.Host.StartRoutine(UpdateFromWeb());

    static IEnumerator<Wait> UpdateFromWeb()
    {
        if (!PublisherEntrance.Current.HasAddress) yield break;
        var asked = new ConfigRequest();
        var request = new HttpRequest(PublisherEntrance.Current.Address + "/abtestingservice/sdk-request/get-config", () => Json.Write(asked)).Invoke();
        yield return Wait.Until(() => request.IsOver);
        if (Read(request.Result) is { } answer) KorvanConfig.Save(answer);
        else World.Current.Log.Note($"The publisher's values could not be had: {request.Failure}");
    }

    static ConfigResponse? Read(string? text)
    {
        try
        {
            if (Json.Read<ConfigResponse>(text ?? "") is not { } answer) return null;
            // What is sent as null is empty.
            (answer.abTestingFields, answer.campaignMeta, answer.configs) = (answer.abTestingFields ?? [], answer.campaignMeta ?? [], answer.configs ?? []);
            return answer;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
