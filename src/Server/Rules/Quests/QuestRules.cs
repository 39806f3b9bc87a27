namespace WindingKeep.Server;

/// <summary>Pays finished quests, each one once. The game names the quest, but only the server knows how far it is.</summary>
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

    /// <summary>Pays a watched video, so many times a day. The video also counts for quests that ask for some.</summary>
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

    /// <summary>Refuses a request and tells how the quests stand now, because the day may have ended while the popup was open.</summary>
    static NhiemVuResponse Refuse(Visit visit, string why)
    {
        var refusal = Refusal.Of<NhiemVuResponse>(why);
        refusal.UInfo = visit.Parts("quest");
        return refusal;
    }

    /// <summary>Answers a game that reports its progress, and changes nothing: the server counts deeds itself.</summary>
    public static NhiemVuResponse HearProgress(Visit visit, NhiemVuRequest request) => new() { UInfo = visit.Parts("quest") };
}
