namespace WindingKeep.Rewards;

/// <summary>
/// A button above all other popups that shares a success with the clan. After a few seconds it folds into a small flag at the screen's
/// edge, and after two minutes it disappears.
/// </summary>
public sealed class PopupShareClanButton : Popup<PopupShareClanButton>
{
    const float Width = 540, Height = 132, LifeTime = 120, InSeconds = 0.3f, Hidden = 1, From = -400;
    const float AsideAfter = 5, FlagSize = 136, FromEdge = 20;

    SceneObject buttonShareParent = null!, whole = null!, flag = null!;
    List<ServerMessageChat> listShare = [];
    float startTime, unfoldTime;
    PopupBase? success;
    bool isHiding, isAside;

    public static readonly Template Template = Define(static popup =>
    {
        popup.addToBackStack = false;
        popup.buttonShareParent = popup.Object.AddBox("Share", (Canvas.Width - Width) / 2, (Canvas.Height - Height) / 2, Width, Height);
        popup.buttonShareParent.Add<ReadingOrder>();
        popup.whole = popup.buttonShareParent.AddBox("Whole", 0, 0, Width, Height);
        var share = popup.whole.AddButton(Localization.Get("PopupShareClanButton_Share"), 0, 0, Width, Height, Tint.Blue, popup.ShareClan, size: 48);
        share.Object.Name = "TellClan";
        share.Label!.Object.PutAt(130, 0, Width - 166, 110);
        share.Face.AddIcon("Clan", 74, 50, 108);
        popup.whole.AddIconButton("Close", Width - 40, -38, 76, 80, Tint.Red, popup.HidePopup, 40).Object.Name = "TellNobody";
        var flag = popup.buttonShareParent.AddIconButton("Clan", 0, Height - FlagSize, FlagSize, FlagSize, clicked: popup.Unfold);
        flag.Face.AddIcon("Share", 98, 88, 50);
        popup.flag = flag.Object;
        popup.flag.Name = "ClanFlag";
        popup.flag.SetActive(false);
    });

    /// <summary>Shows the button. yPosition counts up from the middle of the canvas.</summary>
    public static PopupShareClanButton Create(List<ServerMessageChat> mess, float yPosition)
    {
        var popup = Open();
        popup.listShare = mess;
        popup.startTime = popup.unfoldTime = (float)popup.World.Time.GameTime;
        popup.success = PopupManager.instance!.activePopups.LastOrDefault(popup.IsCovered);
        var rect = popup.buttonShareParent.Rect!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.AnchoredPosition = default;
        popup.Slide(From + yPosition, yPosition, Ease.OutBack);
        return popup;
    }

    void Slide(float from, float to, Ease ease)
    {
        var rect = buttonShareParent.Rect!;
        Tween.To(this, from, to, InSeconds, y => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y }).Ease(ease).InRealTime();
    }

    /// <summary>Folds the button into a flag, and moves that to the screen's edge just above the tabs, where it covers little.</summary>
    void StepAside()
    {
        isAside = true;
        Show(isWhole: false);
        var edge = (Canvas.Width + Width) / 2 - FlagSize - FromEdge;
        MoveTo(ReadingOrder.IsMirrored(buttonShareParent) ? -edge : edge);
    }

    /// <summary>Brings the whole button back, which says what it does. Only a press on that one tells the clan.</summary>
    void Unfold()
    {
        if (isHiding) return;
        (isAside, success, unfoldTime) = (false, null, (float)World.Time.GameTime);
        MoveTo(0).OnDone(() => Show(isWhole: true));
    }

    void Show(bool isWhole)
    {
        whole.SetActive(isWhole);
        flag.SetActive(!isWhole);
    }

    Tween MoveTo(float x)
    {
        var rect = buttonShareParent.Rect!;
        var (from, to) = (rect.AnchoredPosition, new Vector2(x, MenuPlace.Below + (Height - Canvas.Height) / 2));
        return Tween.Share(this, InSeconds, share => rect.AnchoredPosition = Vector2.Lerp(from, to, share)).Ease(Ease.InOutQuad).InRealTime();
    }

    protected override void OnUpdate()
    {
        buttonShareParent.SetActive(PopupLittleTheatre.Instance is null && !(isAside && CoversPopup()));
        var now = World.Time.GameTime;
        // A running battle needs the whole screen.
        if (now - startTime > LifeTime || BattleController.Instance is { Mode: { IsOver: false } }) HidePopup();
        // After a few seconds, or when the popup with the success is closed, the button would cover other things.
        else if ((now - unfoldTime > AsideAfter || success is not null && success == null) && !isAside && !isHiding) StepAside();
        if (Object.Parent is { } parent && parent.Children[^1] != Object) MakePopupToTop();
    }

    bool IsCovered(PopupBase other) => other != this && other is not PopupMessage and not PopupNetworkLoading;

    /// <summary>Whether a popup is open beside the one with the success. The flag would stand on its buttons, and comes back when it is closed.</summary>
    bool CoversPopup()
    {
        foreach (var other in PopupManager.instance!.activePopups)
            if (other != success && IsCovered(other)) return true;
        return false;
    }

    public void HidePopup()
    {
        if (isHiding) return;
        isHiding = true;
        var place = buttonShareParent.Rect!.AnchoredPosition.Y;
        Slide(place, place + From - Height, Ease.InQuad);
        Delay.Real(this, Hidden, () => OnCloseBtnClick(false));
    }

    public void ShareClan()
    {
        if (isHiding) return;
        GameClient.Instance!.RequestShareQua(listShare);
        HidePopup();
    }
}
