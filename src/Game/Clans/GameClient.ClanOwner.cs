namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestTransfer(long clanID, long userGid) =>
        Ask(ClanOwnerRequests.Transfer, new TransferRequest { clanID = clanID, userGid = userGid }, answer => UpdateUserInfo(answer.UInfo), showLoading: true);

    public void RequestKick(long clanID, long userGid) =>
        Ask(ClanOwnerRequests.Kick, new KickRequest { clanID = clanID, userGid = userGid }, answer => UpdateUserInfo(answer.UInfo), showLoading: true);
}
