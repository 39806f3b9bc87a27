/*
 * Makes a player's row with a button to reject and one to approve. Both lead to Decide, which
 * passes the player's gid to the popup's method and then removes the row.
 */
namespace WindingKeep.Clans;

/// <summary>A player who wants to join the clan. The row disappears when the leader has decided.</summary>
public sealed class ApproveUserItem : Component
{
    const float ButtonsRoom = 252, ButtonSize = 112;

    long gid;

    internal static ApproveUserItem Create(SceneObject parent, LeaderBoardTrophyData player, PopupApprove popup)
    {
        var row = parent.AddPlayerRow(0, 0, () => PopupProfile.Create(player.GID), buttonsRoom: ButtonsRoom);
        row.Show(new RowEntry(player.avatar, player.Name, player.highestTrophy));
        var item = row.Object.Add<ApproveUserItem>(made => made.gid = player.GID);
        row.Object.AddIconButton("Close", 664, 8, ButtonSize, ButtonSize, Tint.Red, () => item.Decide(popup.Reject), 56).Object.Name = "Reject" + player.Name;
        row.Object.AddIconButton("Check", 790, 8, ButtonSize, ButtonSize, Tint.Green, () => item.Decide(popup.Approve), 66).Object.Name = "Approve" + player.Name;
        return item;
    }

    void Decide(Action<long> decision)
    {
        // The decision receives only the gid and needs nothing from the row, which goes as soon as
        // the call returns.
        decision(gid);
        Object.Destroy();
    }
}
