namespace WindingKeep.Server;

/// <summary>Chooses the rival for a player who finds no opponent.</summary>
static class Rivals
{
    const int Candidates = 6;

    /// <summary>Returns one of the residents with about as many trophies as the player, but not the one he met last.</summary>
    public static DuelRecord.Side Choose(Visit visit)
    {
        var (trophies, last) = (visit.Account.pvpTrophy!.Trophy, visit.Player.Duel?.enemyTeam?.GID);
        var near = visit.Town.Residents.At(visit.Now).Where(resident => resident.GID != last).Select(resident => visit.Town.Find(resident.GID, visit.Now)!)
            .OrderBy(neighbour => Math.Abs(neighbour.Trophy - trophies)).Take(Candidates).ToList();
        var (face, teams) = (near[visit.Random.Next(near.Count)], visit.Account.rewardTrophy!.towerPacks);
        return new(new PvPTrophy { GID = face.GID, Trophy = face.Trophy, Name = face.Name, Avatar = face.Flag }, teams[visit.Random.Next(teams.Length)], Power(trophies));
    }

    /// <summary>Factor on the damage of a rival's towers against players with so many trophies. It makes most duels close.</summary>
    public static float Power(int trophies)
    {
        ReadOnlySpan<(int Trophies, float Power)> steps = [(0, 0.67f), (600, 0.71f), (1500, 0.82f), (2200, 0.9f)];
        for (var i = 1; i < steps.Length; i++)
            if (trophies < steps[i].Trophies)
                return float.Lerp(steps[i - 1].Power, steps[i].Power, (float)(trophies - steps[i - 1].Trophies) / (steps[i].Trophies - steps[i - 1].Trophies));
        return steps[^1].Power;
    }
}
