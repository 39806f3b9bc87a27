/*
 * Shows a small popup menu that is built once, starts inactive and is reused for each opening.
 * Show stores the clan and arranges the buttons for a leader or an ordinary member; the button
 * handlers then work on that stored clan. A press outside, opening the requests or confirming the
 * departure ends in Hide, which raises Hidden for listeners.
 */
namespace WindingKeep.Clans;

/// <summary>The menu of the clan page: the clan's number, the requests to join, and the button to leave. A press elsewhere closes it.</summary>
public sealed class ClanMenu : Component
{
    public const float Height = 414;
    /// <summary>
    /// Height without the requests button: the leave button moves up from 272 to 142, and 142 + 116
    /// + 26 = 284. With both buttons it is 272 + 116 + 26 = 414.
    /// </summary>
    const float WithoutRequests = 284, OpenSeconds = 0.2f;

    Label clanID = null!;
    SceneObject approve = null!, noti = null!;
    KitButton leaveButton = null!;
    ClanData? clan;

    public event Action? Hidden;

    protected override void OnWake()
    {
        Object.AddFilledFrame("plate", Tint.Night, 1.4f).Shield();
        Object.AddIcon("Clan", 76, 74, 84);
        clanID = Object.AddText("", 130, 38, 260, 72, Letters.Bright(46, TextAlign.Start));
        Object.AddIconButton("Copy", 410, 20, 104, 108, Tint.Blue, Copy, 64).Object.Name = "CopyNumber";
        approve = Object.AddButton(Localization.Get("PopupClan_Requests"), 26, 142, 488, 116, Tint.Green, ShowRequests, size: 44).Object;
        approve.Name = "Requests";
        noti = approve.AddDot(476, 14, 52).Object;
        leaveButton = Object.AddButton(Localization.Get("PopupClan_Leave"), 26, 272, 488, 116, Tint.Red, Leave, size: 44);
        leaveButton.Object.Name = "LeaveClan";
        Object.SetActive(false);
    }

    /// <summary>Opens the menu. Only the leader sees the requests to join.</summary>
    public void Show(ClanData? clanData)
    {
        if (clanData is null || Object.Active) return;
        // Must be set before IsOwner is read below, because IsOwner dereferences it.
        clan = clanData;
        clanID.Text = clan.ClanID.ToString();
        approve.SetActive(IsOwner);
        // The dot is a child of the requests button, so an ordinary member doesn't see it even if
        // requests are waiting.
        noti.SetActive(clan.requestGID is { Count: > 0 });
        leaveButton.Object.PutAt(26, IsOwner ? 272 : 142, 488, 116);
        Object.PutAt(380, 506, 540, IsOwner ? Height : WithoutRequests);
        Object.SetActive(true);
        // Starts at half height and unfolds to full size.
        Object.LocalScale = new Vector3(1, 0.5f, 1);
        Tween.ScaleTo(Object, 1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
    }

    bool IsOwner => clan!.OwnerGID == UserInfo.Current.GID;

    public void Hide()
    {
        Object.SetActive(false);
        Hidden?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (World.Input.Pressed && !Object.Rect!.Contains(World.Input.PressedAt)) Hide();
    }

    void Copy()
    {
        World.Input.Clipboard.Text = clanID.Text;
        PopupMessage.Create(MessagePopupType.FAST_TEXT, Localization.Get("IDCopied"));
    }

    void ShowRequests()
    {
        PopupApprove.Create(clan!.ClanID);
        Hide();
    }

    /// <summary>Asks for confirmation and leaves the clan. The leader can't leave while there are other members.</summary>
    void Leave()
    {
        // A leader who is the only member passes this check and may leave.
        if (IsOwner && clan!.memberCount > 1)
        {
            PopupConfirm.Create(Localization.Get("OwnerCantLeave"), null);
            return;
        }
        PopupConfirm.Create(Localization.Get("ConfirmLeave"), () =>
        {
            GameClient.Instance!.RequestLeaveClan();
            // The answer comes later, when the menu may already have been destroyed.
            if (this != null) Hide();
        }, hasNoBtn: true)?.PreferNo();
    }
}
