namespace WindingKeep.Server;

/// <summary>Who takes the place of an opponent for somebody who is alone.</summary>
static class Rivals
{
    const int Candidates = 6;

    /// <summary>One of the residents who have about as many trophies, and not the same twice in a row.</summary>
    public static DuelRecord.Side Choose(Visit visit)
    {
        var (trophies, last) = (visit.Account.pvpTrophy!.Trophy, visit.Player.Duel?.enemyTeam?.GID);
        var near = visit.Town.Residents.At(visit.Now).Where(resident => resident.GID != last).Select(resident => visit.Town.Find(resident.GID, visit.Now)!)
            .OrderBy(neighbour => Math.Abs(neighbour.Trophy - trophies)).Take(Candidates).ToList();
        var (face, teams) = (near[visit.Random.Next(near.Count)], visit.Account.rewardTrophy!.towerPacks);
        return new(new PvPTrophy { GID = face.GID, Trophy = face.Trophy, Name = face.Name, Avatar = face.Flag }, teams[visit.Random.Next(teams.Length)], Power(trophies));
    }

    /// <summary>A rival's towers hit that much harder or softer, so that most duels at its height are close.</summary>
    public static float Power(int trophies)
    {
        ReadOnlySpan<(int Trophies, float Power)> steps = [(0, 0.67f), (600, 0.71f), (1500, 0.82f), (2200, 0.9f)];
        for (var i = 1; i < steps.Length; i++)
            if (trophies < steps[i].Trophies)
                return float.Lerp(steps[i - 1].Power, steps[i].Power, (float)(trophies - steps[i - 1].Trophies) / (steps[i].Trophies - steps[i - 1].Trophies));
        return steps[^1].Power;
    }
}
