using System.Diagnostics;

namespace WindingKeep.Desktop;

/// <summary>Waits between frames. There are 60 a second, 30 for players who want to save power, and only a few while the window is hidden.</summary>
sealed class FramePace(bool savesPower)
{
    const uint RestMilliseconds = 250, AwaitedMilliseconds = 60;

    readonly double frame = savesPower ? 1d / 30 : 1d / 60;
    long last = Stopwatch.GetTimestamp();
    double due;

    /// <summary>Waits until the next frame is due, and returns the seconds since the last one.</summary>
    public double NextFrame()
    {
        var passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
        if (passed < due) SDL_DelayPrecise((ulong)((due - passed) * 1e9));
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        // If one wait was too long, the next is shorter by as much.
        due = Math.Clamp(frame - (seconds - frame), frame / 2, frame);
        last = now;
        return seconds;
    }

    /// <summary>
    /// Waits a while because the window is hidden, and returns the seconds since the last frame. Game time slows down
    /// meanwhile, as a frame makes up for 1/15 s at most. While an opponent is waiting, the waits are short enough for
    /// it to go on as usual.
    /// </summary>
    public double Rest(GameWindow window, bool isAwaited)
    {
        window.WaitForEvent(isAwaited ? AwaitedMilliseconds : RestMilliseconds);
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        return seconds;
    }
}
