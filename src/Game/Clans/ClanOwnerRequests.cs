namespace WindingKeep.Network;

/// <summary>What the leader of a clan decides about one member.</summary>
public static class ClanOwnerRequests
{
    public static readonly Request<TransferRequest, TransferRespone> Transfer = new("RequestTransferOwner");
    public static readonly Request<KickRequest, KickRespone> Kick = new("RequestKickPlayer");
}
