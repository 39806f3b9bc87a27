namespace WindingKeep.Server;

/// <summary>Finished quests pay once. The game names the quest; how far it is, only this side knows.</summary>
static class QuestRules
{
    public static NhiemVuResponse Claim(Visit visit, NhiemVuRequest request)
    {
        var quest = Find(visit, request);
        // Quests for videos pay with every video, and not once more at the end.
        if (quest is null || QuestProgress.Design(quest) is not { type: NhiemVuType.NhiemVuHangNgay or NhiemVuType.NhiemVuLoginAchievement } design
            || quest.Luot < design.luot || !QuestProgress.IsOpen(visit, design)) return Refuse(visit, "InvalidRequest");
        if (quest.GetReward) return Refuse(visit, "Claimed");
        quest.GetReward = true;
        return new NhiemVuResponse { reward = Rewards.Give(visit, design.reward) };
    }

    /// <summary>A video was watched: it pays at once, so many times a day, and counts for whoever has to watch some.</summary>
    public static NhiemVuResponse WatchVideo(Visit visit, NhiemVuRequest request)
    {
        var quest = Find(visit, request);
        if (quest is null || QuestProgress.Design(quest) is not { function: NhiemVuFunction.WATCH_ADS or NhiemVuFunction.WATCHADS_GETREWARD } design
            || !QuestProgress.IsOpen(visit, design)) return Refuse(visit, "InvalidRequest");
        if (quest.Luot >= design.luot) return Refuse(visit, "OutOfAttempt");
        if (design.function == NhiemVuFunction.WATCHADS_GETREWARD) quest.Luot++;
        QuestProgress.Count(visit, NhiemVuFunction.WATCH_ADS);
        return new NhiemVuResponse { reward = design.type == NhiemVuType.NhiemVuDailyAds ? Rewards.Give(visit, design.reward) : null };
    }

    static NhiemVuData? Find(Visit visit, NhiemVuRequest request) => visit.Account.listNhiemVu!.Find(quest => quest.Codename == request.nhiemvuData?.Codename);

    /// <summary>The day may have ended under the player's eyes: he gets to see how the quests stand now.</summary>
    static NhiemVuResponse Refuse(Visit visit, string why)
    {
        var refusal = Refusal.Of<NhiemVuResponse>(why);
        refusal.UInfo = visit.Parts("quest");
        return refusal;
    }

    /// <summary>Deeds are counted where they are done. What a game says about them changes nothing.</summary>
    public static NhiemVuResponse HearProgress(Visit visit, NhiemVuRequest request) => new() { UInfo = visit.Parts("quest") };
}
