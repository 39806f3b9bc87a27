using System.Diagnostics;

namespace WindingKeep.Desktop;

/// <summary>Sixty pictures a second, half as many for who wants to save power, and almost none for a window that nobody sees.</summary>
sealed class FramePace(bool savesPower)
{
    const uint RestMilliseconds = 250, AwaitedMilliseconds = 60;

    readonly double frame = savesPower ? 1d / 30 : 1d / 60;
    long last = Stopwatch.GetTimestamp();
    double due;

    /// <summary>Waits for the next picture's time and answers the seconds since the last one.</summary>
    public double NextFrame()
    {
        var passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
        if (passed < due) SDL_DelayPrecise((ulong)((due - passed) * 1e9));
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        // What one wait was too long, the next is shorter.
        due = Math.Clamp(frame - (seconds - frame), frame / 2, frame);
        last = now;
        return seconds;
    }

    /// <summary>Game time goes on as usual only while an opponent waits for it.</summary>
    public double Rest(GameWindow window, bool isAwaited)
    {
        window.WaitForEvent(isAwaited ? AwaitedMilliseconds : RestMilliseconds);
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        return seconds;
    }
}
