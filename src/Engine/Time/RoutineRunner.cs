namespace WindingKeep.Engine;

/// <summary>Continues the waiting routines of a world, in the order in which they began to wait.</summary>
sealed class RoutineRunner(World world)
{
    List<Routine> stepping = [], framing = [], ending = [], resumed = [];
    List<Routine> spare = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, owner, steps);
        (owner.Routines ??= []).Add(routine);
        routine.Advance(world);
        return routine;
    }

    internal void Queue(Routine routine) => (routine.Waiting.Awaited switch
    {
        Wait.Kind.Step or Wait.Kind.Game => stepping,
        Wait.Kind.EndOfFrame => ending,
        _ => framing,
    }).Add(routine);

    /// <summary>Queues a routine to continue, because the routine that it waited for has ended.</summary>
    internal void Resume(Routine follower)
    {
        if (!follower.IsDone) resumed.Add(follower);
    }

    public void RunStep()
    {
        Run(ref stepping);
        RunResumed();
    }

    public void RunFrame()
    {
        Run(ref framing);
        RunResumed();
    }

    public void RunEndOfFrame() => Run(ref ending);

    void RunResumed()
    {
        for (var i = 0; i < resumed.Count; i++) resumed[i].Advance(world);
        resumed.Clear();
    }

    void Run(ref List<Routine> waiting)
    {
        if (waiting.Count == 0) return;
        // Routines that wait again during this round are added to the new list and checked in the next round.
        var round = waiting;
        waiting = spare;
        foreach (var routine in round)
        {
            if (routine.IsDone) continue;
            if (IsDue(routine)) routine.Advance(world);
            else if (!routine.IsDone) waiting.Add(routine);
        }
        round.Clear();
        spare = round;
    }

    bool IsDue(Routine routine) => routine.Waiting.Awaited switch
    {
        Wait.Kind.Game => world.Time.GameTime >= routine.Due - 1e-6,
        Wait.Kind.Real => world.Time.RealTime >= routine.Due - 1e-6,
        Wait.Kind.Until => routine.Holds(world),
        _ => true,
    };
}
