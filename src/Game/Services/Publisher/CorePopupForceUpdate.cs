namespace WindingKeep.Services;

/// <summary>Looks once, when the publisher's values are there, whether he wants this game to be newer.</summary>
public static class CorePopupForceUpdate
{
    public static void OnInitComplete()
    {
        var (config, version) = (KorvanConfig.Instance<ForceUpdateConfig>(), KDeviceInfoRepo.AppVersion);
        if (CompareVersion(config.k_core_popupUpdate_minVersion_android, version) >= 1) Ask(isOptional: false);
        else if (CompareVersion(config.k_core_popupUpdate_targetVersion_android, version) >= 1) Ask(isOptional: true);
    }

    /// <summary>Whoever is signed out or taken to a battle meanwhile has not answered yet.</summary>
    static void Ask(bool isOptional)
    {
        var (world, question) = (World.Current, KorvanPopupForceUpdate.Create(isOptional));
        question.onPopupClosed += () =>
        {
            if (!question.IsAnswered) world.Enqueue(() => Ask(isOptional));
        };
    }

    /// <summary>1 when the first is newer, as far as both go: 1.2 and 1.2.7 are equal. What is no version is older than all.</summary>
    public static int CompareVersion(string v1, string v2)
    {
        foreach (var (first, second) in v1.Split('.').Zip(v2.Split('.')))
        {
            if (!int.TryParse(first, CultureInfo.InvariantCulture, out var left) || !int.TryParse(second, CultureInfo.InvariantCulture, out var right)) return -1;
            if (left != right) return left > right ? 1 : -1;
        }
        return 0;
    }
}
