namespace WindingKeep.Engine;

public sealed partial class World
{
    /// <summary>
    /// Runs one frame. Game time moves in whole steps of 1/120 s: two per frame at 60 Hz, three at speed x1.5, none while
    /// paused. Time lost by a slow frame is dropped.
    /// </summary>
    public void Frame(double realSeconds)
    {
        using var scope = Enter();
        Time.BeginFrame(IsInBackground && WaitsForEyes ? 0 : realSeconds);
        RunPosted();
        Input.BeginFrame();
        RunStarts();
        while (Time.NextStep()) RunStep();
        Time.EndSteps();
        Hooks.Run(Hook.Update);
        Routines.RunFrame();
        Tweens.Run(realTime: true);
        Delays.Run(realTime: true);
        Hooks.Run(Hook.LateUpdate);
        RunStarts();
        Layout?.Invoke();
        Routines.RunEndOfFrame();
        RunDestroyHooks();
        Input.EndFrame();
        Settings.Save();
    }

    /// <summary>Brings interface layouts up to date; set by the interface toolkit.</summary>
    public Action? Layout { get; set; }

    void RunStep()
    {
        Hooks.Run(Hook.Step);
        Picking.RunTriggers();
        Routines.RunStep();
        Tweens.Run(realTime: false);
        Delays.Run(realTime: false);
        Hooks.Run(Hook.LateStep);
    }

    void RunPosted()
    {
        while (posted.TryDequeue(out var action)) Guard(action, static a => a(), "A queued action");
    }

    void RunStarts()
    {
        for (var i = 0; i < Starts.Count; i++) Starts[i].RunStart();
        Starts.Clear();
    }

    void RunDestroyHooks()
    {
        for (var i = 0; i < Dying.Count; i++) Dying[i].RunLastHooks();
        Dying.Clear();
    }
}
