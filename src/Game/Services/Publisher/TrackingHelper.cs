namespace WindingKeep.Services;

/// <summary>Opens the gate of the analytics once the player has been asked.</summary>
public sealed class TrackingHelper
{
    static readonly WorldLocal<TrackingHelper> helpers = new(static () => new TrackingHelper());

    bool isOpen;

    /// <summary>Events before that are gone.</summary>
    public static bool FirebaseCheckDependenciesSuccess => helpers.Value.isOpen;

    public static void InitFirebaseTracking()
    {
        helpers.Value.isOpen = true;
        LogSendService.Analytics.Begin();
    }
}
