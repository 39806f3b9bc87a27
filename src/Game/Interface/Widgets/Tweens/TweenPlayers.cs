namespace Tarvik.GUI;

/// <summary>Plays several motions together.</summary>
public sealed class TweenController : Component
{
    public UITweener[] tweens { get; set; } = [];

    public void PlayTweenForward() => Play(true);

    public void PlayTweenReverse() => Play(false);

    void Play(bool forward)
    {
        foreach (var tween in tweens)
        {
            tween.Play(forward);
            tween.ResetToBeginning();
        }
    }
}

/// <summary>Plays its motions each time its object is shown.</summary>
public sealed class StartTweenWhenEnable : Component
{
    public bool isForward { get; set; } = true;
    public UITweener[] listTweeners { get; set; } = [];

    protected override void OnEnable()
    {
        foreach (var tween in listTweeners)
        {
            tween.Enabled = true;
            tween.Play(isForward);
            tween.ResetToBeginning();
        }
    }
}

/// <summary>Delays the motions of its object by a random time, so that several things of one kind don't move in step.</summary>
public sealed class RandomDelayTween : Component
{
    public float minDelay { get; set; }
    public float maxDelay { get; set; } = 1;

    protected override void OnStart()
    {
        var delay = World.LooksRandom.Range(minDelay, maxDelay);
        foreach (var component in Object.Components)
        {
            if (component is not UITweener tween) continue;
            tween.delay = delay;
            tween.ResetToBeginning();
        }
    }
}
