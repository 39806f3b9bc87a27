/*
 * Drives an iterator of waits, from one unmet wait to the next. Advance pulls waits until IsMet
 * finds one that must be waited for, which leaves the routine either in a list of the runner or
 * among the followers of another routine. The runner calls Advance again once the wait is over.
 * Whether the iterator finishes, throws or is stopped, End takes the routine from its owner and
 * hands its followers to the runner.
 */
namespace WindingKeep.Engine;

/// <summary>Work that spreads over time, written as an iterator of waits.</summary>
public sealed class Routine
{
    readonly RoutineRunner runner;
    readonly IEnumerator<Wait> steps;
    readonly Component owner;
    List<Routine>? followers;
    bool advancing;

    internal Routine(RoutineRunner runner, Component owner, IEnumerator<Wait> steps)
    {
        this.runner = runner;
        this.owner = owner;
        this.steps = steps;
    }

    public bool IsDone { get; private set; }

    internal Wait Waiting { get; private set; }
    /// <summary>
    /// Set only for game and real waits, in seconds of the clock that the wait counts on.
    /// </summary>
    internal double Due { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        End();
    }

    /// <summary>Runs to the next wait. An exception is logged and ends only this routine.</summary>
    internal void Advance(World world)
    {
        while (!IsDone)
        {
            bool goesOn;
            try
            {
                advancing = true;
                goesOn = steps.MoveNext();
            }
            catch (Exception failure)
            {
                world.Log.Error(failure, $"A routine of {owner}");
                goesOn = false;
            }
            finally
            {
                advancing = false;
            }
            if (IsDone) { steps.Dispose(); return; }
            if (!goesOn) { End(); return; }
            if (!IsMet(steps.Current, world)) return;
        }
    }

    bool IsMet(Wait wait, World world)
    {
        // Stored before the switch, because Holds and the runner's Queue read the wait from here.
        Waiting = wait;
        switch (wait.Awaited)
        {
            case Wait.Kind.Game: Due = world.Time.GameTime + wait.Seconds; break;
            case Wait.Kind.Real: Due = world.Time.RealTime + wait.Seconds; break;
            case Wait.Kind.Until when Holds(world): return true;
            case Wait.Kind.Routine:
                // No target, or one that has ended, lets the iterator go on within the same
                // Advance. Otherwise the routine joins no list of the runner: only the other's End
                // wakes it.
                if (wait.Target is not Routine { IsDone: false } other) return true;
                (other.followers ??= []).Add(this);
                return false;
        }
        runner.Queue(this);
        return false;
    }

    internal bool Holds(World world)
    {
        try
        {
            return ((Func<bool>)Waiting.Target!)();
        }
        catch (Exception failure)
        {
            world.Log.Error(failure, $"A routine of {owner}");
            End();
            return false;
        }
    }

    void End()
    {
        // Set before the iterator is disposed of, so that a finally block in it that calls Stop
        // returns at once.
        IsDone = true;
        owner.Routines?.Remove(this);
        // A running iterator can't be disposed of from inside. Advance does it as soon as the iterator returns.
        if (!advancing) steps.Dispose();
        if (followers is null) return;
        foreach (var follower in followers) runner.Resume(follower);
    }
}
