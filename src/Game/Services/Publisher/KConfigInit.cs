namespace WindingKeep.Services;

/// <summary>Fetches the publisher's values once per run of the game. After a failure the values of the last run stay valid.</summary>
public sealed class KConfigInit : IKInit
{
    public IEnumerator Init()
    {
        var publisher = PublisherEntrance.Current;
        if (!publisher.HasAddress) yield break;
        var (asked, answer, failure) = (new ConfigRequest(), default(ConfigResponse), default(Exception));
        var pull = new UnitAction(() => (answer, failure) = UpdateFromWeb(publisher, asked));
        KorvanConfig.UpdateFromNet = ExecState.Processing;
        pull.Schedule();
        while (!pull.Done) yield return null;
        if (answer is not null)
        {
            KorvanConfig.Save(answer);
            yield break;
        }
        KorvanConfig.UpdateFromNet = ExecState.Failed;
        World.Current.Log.Note($"The publisher's values could not be had: {failure?.Message}");
    }

    static (ConfigResponse?, Exception?) UpdateFromWeb(PublisherEntrance publisher, ConfigRequest asked)
    {
        var request = new HttpRequest(publisher.Http) { RequestType = HttpMethod.Post,
            URL = publisher.Address + "/abtestingservice/sdk-request/get-config", JsonBody = Json.Write(asked) };
        return (Read(request.InvokeAndGet()), request.Exception);
    }

    static ConfigResponse? Read(string? text)
    {
        try
        {
            if (Json.Read<ConfigResponse>(text ?? "") is not { } answer) return null;
            // The publisher may send null for something empty.
            (answer.campaignMeta, answer.configs) = (answer.campaignMeta ?? [], answer.configs ?? []);
            answer.abTestingFields = [.. (answer.abTestingFields ?? []).OfType<string>()];
            return answer;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
