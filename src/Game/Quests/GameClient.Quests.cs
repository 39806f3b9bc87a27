using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>A refusal also brings how the quests stand: a new day may have begun.</summary>
    public void TakeRewardNhiemVu(NhiemVuData nhiemVuData, NhiemVuItem nhiemVuItem) => Ask(QuestRequests.Claim, new NhiemVuRequest { nhiemvuData = nhiemVuData }, answer =>
    {
        PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "daily_quest");
        nhiemVuItem.ShowAsIn(answer.UInfo);
    }, refusal =>
    {
        UpdateUserInfo(refusal?.UInfo);
        nhiemVuItem.ShowAsIn(UInfo);
    }, showLoading: true);
}
