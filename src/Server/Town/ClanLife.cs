namespace WindingKeep.Server;

/// <summary>
/// What residents do in clans. Nothing runs while nobody looks: when somebody does, everything that has happened since is written into the
/// tables. The rules then treat it like the deeds of real players.
/// </summary>
sealed class ClanLife(Database database, Residents residents, Town town)
{
    const int DaysBack = 14, GiftsADay = 2, MostNewcomers = 12, MostAtTheDoor = 3;
    /// <summary>Seconds that a resident takes to decide or to answer.</summary>
    const float LeastThought = 8, MostThought = 28;
    static readonly TimeSpan firstNewcomer = TimeSpan.FromMinutes(10), betweenNewcomers = TimeSpan.FromHours(5), pause = TimeSpan.FromHours(1);

    DateTime settled;

    /// <summary>Puts every resident who has arrived by now into his clan.</summary>
    public void Settle(DateTime now)
    {
        foreach (var resident in residents.At(now).Where(resident => resident.Arrival > settled && resident.Clan > 0).OrderBy(static resident => resident.Arrival))
        {
            if (town.Clans.Find(resident.Clan) is null) Found(resident);
            if (town.Clans.StateOf(resident.Clan, resident.GID) is null && town.HasRoom(resident.Clan)) town.Clans.Add(resident.Clan, resident.GID, resident.Arrival);
        }
        settled = now;
    }

    /// <summary>
    /// Founds the clan of a resident who is the first to arrive there, and who leads it. In every third clan the leader decides who may
    /// join.
    /// </summary>
    void Found(Resident founder)
    {
        var rule = founder.Clan % 3 == 0 ? RecruitType.PrivateJoin : RecruitType.OpenToJoin;
        database.Run("INSERT INTO clan (id, name, flag, words, rule, owner, made, lived) VALUES ($id, $name, $flag, '', $rule, $owner, $made, $made)",
            ("$id", founder.Clan), ("$name", Residents.Clans[founder.Clan - 1]), ("$flag", founder.Flag),
            ("$rule", (int)rule), ("$owner", founder.GID), ("$made", founder.Arrival.Ticks));
    }

    /// <summary>Writes down what has happened in a clan since somebody last looked, but no further back than its chat goes.</summary>
    public void CatchUp(long id, DateTime now)
    {
        if (!residents.HasAny) return;
        Settle(now);
        if (town.Clans.Find(id) is not { } clan) return;
        var lived = new DateTime((long)database.Ask("SELECT lived FROM clan WHERE id = $id", ("$id", id))!, DateTimeKind.Utc);
        var since = lived < now.AddDays(-DaysBack) ? now.AddDays(-DaysBack) : lived;
        var happened = Decide(clan, now) | Arrive(clan, lived, now) | Talk(clan, since, now) | Answer(clan, now);
        if (happened || now - lived > pause) database.Run("UPDATE clan SET lived = $now WHERE id = $id", ("$now", now.Ticks), ("$id", id));
    }

    /// <summary>Lets applicants into a clan that a resident leads.</summary>
    bool Decide(Clan clan, DateTime now)
    {
        if (!Residents.IsOne(clan.Owner)) return false;
        var happened = false;
        foreach (var (gid, since) in town.Clans.Waiting(clan.ID))
        {
            if (since.AddSeconds(new RandomSource((ulong)since.Ticks).Range(LeastThought, MostThought)) > now || !town.HasRoom(clan.ID)) continue;
            town.Admit(clan, gid, now);
            happened = true;
        }
        return happened;
    }

    /// <summary>Sends residents without a clan to the clans that real players have founded lately.</summary>
    bool Arrive(Clan clan, DateTime since, DateTime now)
    {
        if (Residents.IsOne(clan.Owner)) return false;
        var happened = false;
        for (var (come, count) = (clan.Made + firstNewcomer, 0); come <= now && count < MostNewcomers; come += betweenNewcomers, count++)
        {
            if (come <= since) continue;
            var newcomer = residents.At(come)
                .FirstOrDefault(resident => resident.Clan == 0 && town.Clans.HomeOf(resident.GID) is null && town.Clans.StateOf(clan.ID, resident.GID) is null);
            if (newcomer is null || !town.HasRoom(clan.ID)) break;
            if (clan.Rule == RecruitType.OpenToJoin) town.Admit(clan, newcomer.GID, come);
            else if (town.Clans.Waiting(clan.ID).Count < MostAtTheDoor) town.Clans.Set(clan.ID, newcomer.GID, MemberState.Asked, come);
            happened = true;
        }
        return happened;
    }

    /// <summary>Residents who were here since then tell the clan what they have achieved, and take gifts.</summary>
    bool Talk(Clan clan, DateTime since, DateTime now)
    {
        var members = town.Clans.Who(clan.ID, MemberState.Member).Select(residents.Find).OfType<Resident>().Where(resident => resident.LastSeen(now) > since).ToList();
        if (members.Count == 0) return false;
        foreach (var (time, news, who) in members.SelectMany(who => who.News(since, now).Select(told => (told.Time, told.News, who))).OrderBy(static told => told.Time))
        {
            var gift = town.Chat.CountResidentGifts(clan.ID, time.Date) < GiftsADay ? ConfigManager.clanConfig.GetQuaByType(news.type) : null;
            town.Chat.Say(clan.ID, time, who.GID, who.Name, Town.Write(news), gift);
        }
        foreach (var message in town.Chat.Gifts(clan.ID))
            foreach (var who in members)
                if (who.LastSeen(now) > message.CreatTime && who.GID != message.GID && message.CheckHaveReward() && !message.RewardData!.IsClaimed(who.GID)
                    && town.Clans.HomeOf(who.GID) is var (_, joined) && joined <= message.CreatTime)
                    town.Chat.Take(long.Parse(message.ID), who.GID, now);
        return true;
    }

    /// <summary>Lets a resident wave at each player who has written something, once a day, so that nobody goes unanswered.</summary>
    bool Answer(Clan clan, DateTime now)
    {
        var happened = false;
        foreach (var (gid, name, time) in town.Chat.Unanswered(clan.ID, now.AddDays(-1)))
        {
            var chance = new RandomSource((ulong)time.Ticks);
            var heard = time.AddSeconds(chance.Range(LeastThought, MostThought));
            if (heard > now || town.Clans.Who(clan.ID, MemberState.Member).Select(residents.Find).OfType<Resident>().ToList() is not { Count: > 0 } members) continue;
            var who = members[chance.Next(members.Count)];
            town.Chat.Say(clan.ID, heard, who.GID, who.Name,
                Town.Write(new ServerMessageChat { type = SrvMssType.WaveSrvMss, str0 = who.Name, str1 = name, str2 = gid.ToString() }));
            happened = true;
        }
        return happened;
    }
}
