namespace WindingKeep.Engine;

/// <summary>Translates the names by which the game's rules ask for motions into clips. Unknown names and missing clips change nothing.</summary>
static class FigureAnimator
{
    readonly record struct Answer(string Clip, string? Then = null, bool Holds = false);

    static readonly Dictionary<string, Answer> answers = new()
    {
        ["isAttack"] = new("attack"), ["isAttack2"] = new("attack2"), ["isFastAttack"] = new("fastAttack"),
        ["isSkill"] = new("skill"), ["crafting"] = new("skill"),
        ["isReady"] = new("ready", Holds: true), ["isReadyAhead"] = new("readyAhead", Holds: true), ["isCharge"] = new("charge"), ["isChargeAhead"] = new("chargeAhead"),
        ["isHitted"] = new("hit"), ["isDie"] = new("die", Holds: true), ["isSpilit"] = new("die", Holds: true),
        ["isKnockdown"] = new("knockdown", Holds: true), ["isRevive"] = new("revive"), ["isGone"] = new("gone", Holds: true),
        ["isDive"] = new("dive", "swim"), ["isDiveHor"] = new("swim"), ["isDiveVer"] = new("swimUp"),
    };

    static readonly HashSet<string> resting = ["isIdle", "isMove", "isIdleOnCloud", "spawnToMove"];

    public static void Trigger(FigurePlayer player, string name, double time)
    {
        if (resting.Contains(name)) player.Rest(time);
        else if (answers.TryGetValue(name, out var answer)) player.Play(answer.Clip, time, answer.Then, answer.Holds);
    }

    /// <summary>Ends a motion if it is the one being shown.</summary>
    public static void Stop(FigurePlayer player, string name, double time)
    {
        if (answers.TryGetValue(name, out var answer) && player.At(time, out _)?.Name == answer.Clip) player.Rest(time);
    }

    /// <summary>Returns the part that a number of this name shows or hides, or null.</summary>
    public static string? PartOf(string name) => name == "onCloud" ? "cloud" : null;
}
