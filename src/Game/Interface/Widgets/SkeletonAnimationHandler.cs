namespace WindingKeep.Interface;

/// <summary>
/// Plays a figure's clips by the names of states. Between two clips it plays their transition, if there is one. After a clip
/// that is played only once, the figure goes back to what it did before.
/// </summary>
public sealed class SkeletonAnimationHandler : Component
{
    readonly Queue<string> waiting = [];
    Figure figure = null!;
    float moment, end;

    public Dictionary<string, string> statesAndAnimations { get; } = [];
    public Dictionary<(string From, string To), string> transitions { get; } = [];
    /// <summary>The clip to which the figure returns when nothing else is asked of it.</summary>
    public string? TargetAnimation { get; private set; }
    public string? CurrentAnimation { get; private set; }

    protected override void OnWake() => figure = Object.Get<Figure>()!;

    public string? GetAnimForState(string state) => statesAndAnimations.GetValueOrDefault(state);

    public string? TryGetTransition(string? from, string? to) => from is null || to is null ? null : transitions.GetValueOrDefault((from, to));

    public void PlayAnimForState(string state, float timescale = 0)
    {
        if (GetAnimForState(state) is { } clip) PlayNewAnimation(clip, timescale);
    }

    public void PlayNewAnimation(string target, float timescale = 0)
    {
        Begin(timescale, TryGetTransition(CurrentAnimation, target), target);
        TargetAnimation = target;
    }

    /// <summary>Plays the clip of a state once the present one has ended.</summary>
    public void AddNewAnimation(string state)
    {
        if (GetAnimForState(state) is not { } clip) return;
        if (waiting.Count == 0 && end > 0) end *= MathF.Ceiling(moment / end);
        if (TryGetTransition(CurrentAnimation, clip) is { } way) waiting.Enqueue(way);
        waiting.Enqueue(clip);
        TargetAnimation = clip;
    }

    public void PlayOneShort(string clip, float timeScale = 0) => Begin(timeScale, clip, TryGetTransition(clip, TargetAnimation), TargetAnimation);

    public void SetTimeScaleAnim(float timeScale) => figure.Speed = timeScale;

    public void SetFlip(float horizontal)
    {
        if (horizontal != 0) figure.FacesLeft = horizontal < 0;
    }

    public void SetLayer(int layerOrder) => figure.Order = layerOrder;

    void Begin(float speed, params ReadOnlySpan<string?> clips)
    {
        if (speed != 0) SetTimeScaleAnim(speed);
        waiting.Clear();
        foreach (var clip in clips)
            if (clip is not null) waiting.Enqueue(clip);
        Next();
    }

    void Next()
    {
        var clip = waiting.Dequeue();
        if (!figure.Play(clip, hold: true)) return;
        (CurrentAnimation, moment, end) = (clip, 0, figure.Picture!.Clips.Find(clip)!.Length);
    }

    protected override void OnStep()
    {
        moment += Clock.Step * figure.Speed;
        if (waiting.Count > 0 && moment >= end) Next();
    }
}
