namespace WindingKeep.Engine;

/// <summary>Game time, which the board lives in, and real time, which the interface lives in.</summary>
public sealed class Clock
{
    public const int StepsPerSecond = 120;
    public const float Step = 1f / StepsPerSecond;
    /// <summary>The frame of a game that runs without a window.</summary>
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
    /// <summary>Game seconds: of one step inside a step, of the whole frame outside.</summary>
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
        // A display at 60 Hz gives exactly two steps a frame, however uneven its frames are measured.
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
