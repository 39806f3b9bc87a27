namespace WindingKeep.Services;

/// <summary>Checks once, when the publisher's values have arrived, whether the player should update the game.</summary>
public static class CorePopupForceUpdate
{
    public static void OnInitComplete()
    {
        var (config, version) = (KorvanConfig.Instance<ForceUpdateConfig>(), KDeviceInfoRepo.AppVersion);
        if (CompareVersion(config.k_core_popupUpdate_minVersion_android, version) >= 1) Ask(isOptional: false);
        else if (CompareVersion(config.k_core_popupUpdate_targetVersion_android, version) >= 1) Ask(isOptional: true);
    }

    /// <summary>Asks again when the question was closed without an answer, for example by a log-out or the start of a battle.</summary>
    static void Ask(bool isOptional)
    {
        var (world, question) = (World.Current, KorvanPopupForceUpdate.Create(isOptional));
        question.onPopupClosed += () =>
        {
            if (!question.IsAnswered) world.Enqueue(() => Ask(isOptional));
        };
    }

    /// <summary>
    /// Returns 1 when the first version is newer, -1 when it is older. Compares only the parts that both have: 1.2 and 1.2.7 are
    /// equal. Returns -1 when either isn't a version.
    /// </summary>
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
