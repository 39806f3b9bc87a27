namespace WindingKeep.Engine;

/// <summary>The two times of a world: the board lives in game time, the interface in real time.</summary>
public sealed class Clock
{
    public const int StepsPerSecond = 120;
    public const float Step = 1f / StepsPerSecond;
    /// <summary>Seconds of a frame at 60 Hz. Games without a window use it for all their frames.</summary>
    public const double UsualFrame = 1d / 60;

    const double LongestFrame = 1d / 3;
    const double LongestGameFrame = 1d / 15;
    const double FrameJitter = 0.002;

    long steps;
    long frameSteps;
    double due;

    /// <summary>Speed of the game: 0 paused, 1, 1.5.</summary>
    public float Scale { get; set; } = 1;

    public double GameTime => (double)steps / StepsPerSecond;
    public double RealTime { get; private set; }
    /// <summary>Game seconds that have passed: in one step while steps run, in the whole frame otherwise.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public long FrameNumber { get; private set; }
    public long StepNumber => steps;

    internal void BeginFrame(double realSeconds)
    {
        FrameNumber++;
        realSeconds = Math.Clamp(realSeconds, 0, LongestFrame);
        RealDelta = (float)realSeconds;
        RealTime += realSeconds;
        // A frame of nearly 1/60 s counts as exactly that, so that a display at 60 Hz always gives two steps a frame.
        if (Math.Abs(realSeconds - UsualFrame) < FrameJitter) realSeconds = UsualFrame;
        due += Math.Min(realSeconds, LongestGameFrame) * Scale * StepsPerSecond;
        frameSteps = steps;
        Delta = Step;
    }

    internal bool NextStep()
    {
        if (Scale <= 0 || due < 1 - 1e-6) return false;
        due -= 1;
        steps++;
        return true;
    }

    internal void EndSteps()
    {
        if (Scale <= 0) due = 0;
        Delta = (float)(steps - frameSteps) / StepsPerSecond;
    }
}
