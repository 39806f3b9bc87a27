/*
 * Checks the four lists of event slots, then two settings of the climb. Within a list the waves
 * must rise, and every candidate event goes through Problem, which looks it up in the event table
 * by type and tier.
 */
namespace WindingKeep.Workbench.Checks;

/// <summary>The events between waves are in order, and each finds its offer and its challenge.</summary>
sealed class EventRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var slots = tables.BattleEvents!;
        foreach (var (name, list) in ((string, IReadOnlyList<EventWaveInfor>)[])[("waveEvents", slots.waveEvents), ("waveEventsLeoThap", slots.waveEventsLeoThap),
            ("waveEventsForChap1", slots.waveEventsForChap1), ("waveEventsForPvP", slots.waveEventsForPvP)])
        {
            // Equal waves are reported too: 5 after 5 is wrong, 6 after 5 is right.
            for (var i = 1; i < list.Count; i++)
                if (list[i].wave <= list[i - 1].wave) yield return $"BattleEventConfig {name}: the slots must rise by wave";
            foreach (var slot in list)
                foreach (var candidate in slot.events)
                    if (Problem(tables, candidate) is { } problem) yield return $"BattleEventConfig {name} wave {slot.wave}: {problem}";
        }
        if (tables.LeoThap!.buffsPassive.Count(b => b.RandomRate > 0) < 3) yield return "LeoThapConfig: at least three boosts must be possible";
        if (tables.LeoThap.lockJoinTime >= tables.LeoThap.soGioDienRa) yield return "LeoThapConfig: nobody could ever join a climb";
    }

    /// <summary>
    /// Returns the first problem found, or null if the candidate is in order.
    /// </summary>
    static string? Problem(ConfigTables tables, EventConfig candidate)
    {
        if (tables.Events!.events.Find(e => e.type == candidate.type) is not { } kind) return $"no event {candidate.type}";
        // Tiers count from 1, so tier 2 needs two entries. BuffPassive is exempt from this test
        // but not from the one for challenges.
        if (candidate.type != EventTypeNum.BuffPassive && kind.eventRewards.Count < candidate.tier) return $"{candidate.type} has no tier {candidate.tier}";
        var challenge = tables.Events.requires.Find(r => r.type == candidate.type);
        // The count is tested before the lookup, which keeps tier - 1 within the list. A tier
        // without options counts as lacking.
        return kind.hasRequired && (challenge is null || challenge.stats.Count < candidate.tier || challenge.stats[candidate.tier - 1].options.Count == 0)
            ? $"{candidate.type} lacks its challenge" : null;
    }
}
