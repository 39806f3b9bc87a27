namespace WindingKeep.Services;

/// <summary>Starts the analytics once the player has been asked for consent.</summary>
public sealed class TrackingHelper
{
    static readonly WorldLocal<TrackingHelper> helpers = new(static () => new TrackingHelper());

    bool isOpen;

    /// <summary>True once the analytics have started. Events before that are dropped.</summary>
    public static bool FirebaseCheckDependenciesSuccess => helpers.Value.isOpen;

    public static void InitFirebaseTracking()
    {
        helpers.Value.isOpen = true;
        LogSendService.Analytics.Begin();
    }
}
