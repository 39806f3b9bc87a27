/*
 * Plays 12 pictures of a glint in the first half second of every three, choosing the picture from
 * the real time on each update.
 */
namespace WindingKeep.BattlePass;

/// <summary>A glint that runs over the premium ticket every few seconds.</summary>
sealed class TicketGlint : Component
{
    const int Steps = 12;
    const float BetweenGlints = 3, Seconds = 0.5f;

    static readonly string[] parts = [.. Enumerable.Range(0, Steps).Select(static step => $"glint{step}")];

    Image image = null!;

    protected override void OnWake() => image = Object.Get<Image>()!;

    protected override void OnUpdate()
    {
        // At 0.25 s the step is 6. From 0.5 s on it is 12 or more, past the end of parts, so the
        // image is hidden.
        var step = (int)(World.Time.RealTime % BetweenGlints / Seconds * Steps);
        image.Opacity = step < Steps ? 1 : 0;
        if (step < Steps) image.SetPicture("ui/ticket", only: parts[step]);
    }
}
