using System.Runtime.InteropServices;

namespace WindingKeep.Server;

/// <summary>Changes a player's trophies after each duel and when a season ends.</summary>
static class Trophies
{
    const int KeptSeasons = 26;

    /// <summary>Adds the trophies that a duel has won. A negative number takes them away.</summary>
    public static void Book(PlayerState player, int trophies)
    {
        var record = player.Account.pvpTrophy!;
        record.Trophy = Math.Max(0, record.Trophy + trophies);
        record.highestTrophy = Math.Max(record.highestTrophy, record.Trophy);
        player.HasDuelled = true;
    }

    /// <summary>Returns how many trophies are left after so many seasons have ended.</summary>
    public static int After(int trophies, int seasons)
    {
        for (var left = seasons; left > 0 && trophies > ConfigManager.pvpConfig.MocRankTruongThanh; left--) trophies = ConfigManager.pvpConfig.GetResetRankTrophy(trophies);
        return trophies;
    }

    /// <summary>Ends the player's season when a new one has begun, even when several have gone by since the last visit.</summary>
    public static void BringUpToDate(Visit visit)
    {
        var (record, season) = (visit.Account.pvpTrophy!, Season.At(visit.Now));
        if (record.STime == season.Begins) return;
        visit.HasTurned = true;
        if (record.STime > season.Begins) TurnBack(visit, season);
        else if (record.ID is not null) End(visit, record, season);
        season.Describe(visit.Account.pvpTrophy!);
    }

    static void End(Visit visit, LeaderBoardTrophyData record, Season next)
    {
        var (account, ended) = (visit.Account, Season.At(record.STime));
        visit.Player.Before = new() { Trophies = record, Claimed = [.. account.rewardTrophy!.listRankTruongThanhClaimed], HasDuelled = visit.Player.HasDuelled };
        if (visit.Player.HasDuelled)
        {
            account.lastSeasonPVP = [.. account.lastSeasonPVP!.TakeLast(KeptSeasons - 1), record];
            PayPlace(visit, record, ended);
        }
        // The season's best decides, and not the last value: it is what the player is shown, and steps of the road that were reached can
        // still be claimed.
        var trophies = After(record.highestTrophy, next.Number - ended.Number);
        account.pvpTrophy = new LeaderBoardTrophyData { GID = account.GID, Name = record.Name, avatar = record.avatar, Trophy = trophies, highestTrophy = trophies };
        CollectionsMarshal.AsSpan(account.rewardTrophy!.listRankTruongThanhClaimed).Clear();
        visit.Player.HasDuelled = false;
    }

    static void PayPlace(Visit visit, LeaderBoardTrophyData record, Season ended)
    {
        if (record.highestTrophy <= 0 || !visit.Town.Standings.Knows(record.GID, ended)) return;
        var place = visit.Town.PlaceAtEnd(ended, record.GID, record.highestTrophy);
        if (LeaderBoardConfig.FindReward(ConfigManager.leaderBoardConfig.listRewardTrophy, place) is { } prize) visit.Send("Season", $"Place {record.ID}", prize);
    }

    /// <summary>Undoes the end of a season that only came because the clock was ahead. The season goes on where it stood.</summary>
    static void TurnBack(Visit visit, Season season)
    {
        var (account, player) = (visit.Account, visit.Player);
        account.lastSeasonPVP!.RemoveAll(record => record.ETime > visit.Now);
        if (player.Before is not { } before || before.Trophies.STime != season.Begins) return;
        (account.pvpTrophy, player.HasDuelled) = (before.Trophies, before.HasDuelled);
        account.rewardTrophy!.listRankTruongThanhClaimed = [.. before.Claimed];
    }
}
