namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Cards() =>
    [
        Serve(CardRequests.LevelUp, CardRules.LevelUp),
        Serve(CardRequests.ChangeDeck, CardRules.ChangeDeck),
        Serve(CardRequests.ConvertToShards, CardRules.ConvertToShards),
        Serve(CardRequests.LearnMastery, MasteryRules.Learn),
        Serve(CardRequests.WearSkin, SkinRules.Wear),
        Serve(CardRequests.BuySkin, SkinRules.Buy),
        Serve(CardRequests.LearnTalent, TalentRules.Learn),
    ];
}
