namespace WindingKeep.Server;

sealed partial class Resident
{
    const float Talkative = .3f, Studious = .2f;

    /// <summary>
    /// Returns what the resident tells the clan, at most one thing at each visit: a new level of a card, or now and then a new mastery.
    /// </summary>
    public IEnumerable<(DateTime Time, ServerMessageChat News)> News(DateTime after, DateTime until)
    {
        var towers = ConfigManager.towerConfig.towerConfigInfos;
        for (var visit = LastSeen(after) + Rest; visit <= until; visit += Rest)
        {
            var chance = Chance(visit);
            if (!chance.Chance(Talkative)) continue;
            var (risen, other) = (towers.Find(tower => IsNews(tower, visit)), towers[chance.Next(towers.Count)]);
            if (risen is not null) yield return (visit, Tell(cards[risen.cardQuality].News, risen, $"{CardLevel(risen, visit)}"));
            else if (chance.Chance(Studious) && CardLevel(other, visit) > 1) yield return (visit, Tell(SrvMssType.UpgradeMasterySrvMss, other));
        }
    }

    ServerMessageChat Tell(SrvMssType what, TowerConfigInfo tower, string level = "") => new() { type = what, str0 = Name, str1 = level, str3 = tower.towerName };

    bool IsNews(TowerConfigInfo tower, DateTime visit)
    {
        var (before, level) = (CardLevel(tower, visit - Rest), CardLevel(tower, visit));
        return level > Math.Max(1, before) && ConfigManager.IsLevelNews(tower, level);
    }
}
