namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] BattlePass() =>
    [
        Serve(BattlePassRequests.ClaimTask, PassRules.ClaimTask),
        Serve(BattlePassRequests.ClaimRewards, PassRules.ClaimRewards),
        Serve(BattlePassRequests.BuyLevel, PassRules.BuyLevel),
    ];
}
