/*
 * Lets the leader work through the requests to join a clan. Create opens the popup and asks the
 * server for them, and ShowList takes in the answer, rebuilds the rows and passes the same players
 * to the gate above. Approve and Reject each handle one player: they send the decision, let the
 * gate show it and end with CheckEmpty, which reads both the rows and the clan's requestGID.
 */
namespace WindingKeep.Clans;

/// <summary>The players who have asked to join the clan. The leader accepts or rejects them.</summary>
public sealed class PopupApprove : Popup<PopupApprove>
{
    const float GateHeight = 364, ListTop = GateHeight + 20, LeastList = 145, MostList = 1130, RunsOn = 20;

    PopupPanel panel = null!;
    SceneObject content = null!, list = null!, loadingObj = null!, emptyList = null!;
    ClanGate gate = null!;

    /// <summary>
    /// Null until ShowList has run with a clan, and Reject does nothing while it is null.
    /// </summary>
    public ClanData? clan { get; set; }

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupApprove_Title"), ListTop + LeastList, isWide: true, hasButtons: false);
        gate = panel.Content.AddScene("scenes/Gate", 0, 0, 920, GateHeight, focus: 1).Object.Add<ClanGate>();
        var scroll = panel.Content.AddColumn(0, ListTop, 920, LeastList + RunsOn);
        (list, content) = (scroll.Object, scroll.content!.Object);
        emptyList = panel.Content.AddText(Localization.Get("PopupApprove_Empty"), 60, ListTop + 16, 800, 110, Letters.Dark(46, TextAlign.Centre), wraps: true).Object;
        emptyList.SetActive(false);
        loadingObj = panel.Content.AddSpinner(460, ListTop + LeastList / 2, 110);
    }

    public static PopupApprove Create(long clanID)
    {
        var popup = Open();
        if (GameClient.Instance is { IsConnected: true } client) client.RequestGetListUserRequestJoin(clanID);
        return popup;
    }

    public void ShowList(ClanData? clanData, List<LeaderBoardTrophyData>? listPlayer)
    {
        clan = clanData;
        var players = listPlayer ?? [];
        // The popup grows with its rows within limits. An empty list gets 145, so the content is
        // 384 + 145 = 529 high, as in Build; a very long one stops at 1130, or 1514 in all, and
        // has to scroll.
        var room = Math.Clamp(players.Count * PlayerRows.Step, LeastList, MostList);
        panel.ContentHeight = ListTop + room;
        list.PutAt(0, ListTop, 920, room + RunsOn);
        // The old rows must go before the new ones are created in the same object, or a second
        // call would destroy its own rows.
        content.DestroyChildren();
        foreach (var player in players) ApproveUserItem.Create(content, player, this);
        gate.Show(players);
        loadingObj.SetActive(false);
        CheckEmpty();
    }

    /// <summary>Accepts a player. A full clan accepts nobody, and the request remains open.</summary>
    public void Approve(long gid)
    {
        // Without a clan this comparison is false, so clan can't be null inside the branch.
        if (clan?.memberCount < ConfigManager.clanConfig.ClanMaxSize)
        {
            GameClient.Instance!.RequestApproveUser(clan.ClanID, gid);
            gate.Enter(gid);
        }
        else
        {
            PopupMessage.Say("ClanIsFull");
            gate.Leave(gid);
        }
        CheckEmpty();
    }

    public void Reject(long gid)
    {
        if (clan is null) return;
        // This comes before CheckEmpty, which counts requestGID: once the last request is removed,
        // the note appears even if its row is still in the list.
        clan.requestGID?.Remove(gid);
        GameClient.Instance!.RequestRejectUser(clan.ClanID, gid);
        gate.Leave(gid);
        CheckEmpty();
    }

    public void CheckEmpty() => emptyList.SetActive(content.Children.Count == 0 || clan?.requestGID is not { Count: > 0 });

    public override void OnCleanUp() => PopupClan.Instance?.groupClanMember.CheckAlertNewRequest();
}
