namespace WindingKeep.Battle;

/// <summary>Pauses the battle. The player can continue, or quit and lose. A battle that can be resumed later can also be put aside.</summary>
public sealed class PopupPause : Popup<PopupPause>
{
    const float Width = 744, FirstTop = 16, GoOnWidth = 600, GoOnHeight = 160, QuitWidth = 380, QuitHeight = 124, Apart = 116, WarningHeight = 60, LaterGap = 16;

    PopupPanel panel = null!;
    KitButton later = null!, quit = null!;
    Label warning = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupPause_Title"), 0, hasButtons: false);
        var goOn = panel.Content.AddButton(Localization.Get("Btn_Continue"), (Width - GoOnWidth) / 2, FirstTop, GoOnWidth,
            GoOnHeight, Tint.Green, () => popup.OnCloseBtnClick(false), size: 58);
        popup.later = panel.Content.AddButton(Localization.Get("PopupPause_Later"), (Width - GoOnWidth) / 2, 0, GoOnWidth, QuitHeight, Tint.Blue, popup.PutAside, size: 50);
        popup.later.Object.SetActive(false);
        popup.warning = panel.Content.AddText(Localization.Get("PopupPause_QuitEnds"), 0, 0, Width, WarningHeight, Letters.Soft(36, TextAlign.Centre));
        popup.quit = panel.Content.AddButton(Localization.Get("PopupPause_Quit"), 0, 0, QuitWidth, QuitHeight, Tint.Red, popup.AskToQuit);
        (goOn.Object.Name, popup.later.Object.Name, popup.quit.Object.Name) = ("Continue", "Later", "Quit");
        goOn.Object.Add<PressedByEnter>();
        popup.PutQuitBelow(FirstTop + GoOnHeight);
    });

    public static PopupPause Create()
    {
        var popup = Open();
        // A duel can't be paused and goes on below the popup.
        popup.PausesBattle = BattleController.Instance?.CanPauseBattle() ?? false;
        if (BattleController.Instance?.Mode is not { } mode) return popup;
        if (mode.buffCurrent is { } buffs) popup.ShowBoosts(buffs, mode.CanWait);
        return popup;
    }

    /// <summary>Puts the quit button far from the one that continues, because a single press on it ends the battle.</summary>
    void PutQuitBelow(float place)
    {
        warning.Object.PutAt(0, place + Apart - WarningHeight, Width, WarningHeight);
        quit.Object.PutAt((Width - QuitWidth) / 2, place + Apart, QuitWidth, QuitHeight);
        panel.ContentHeight = place + Apart + QuitHeight;
    }

    public void ShowBoosts(IReadOnlyDictionary<TypeStats, float> buffs, bool canWait)
    {
        var top = FirstTop + GoOnHeight + LaterGap;
        later.Object.SetActive(canWait);
        if (canWait)
        {
            later.Object.PutAt((Width - GoOnWidth) / 2, top, GoOnWidth, QuitHeight);
            top += QuitHeight + LaterGap;
        }
        panel.Content.AddBoosts(top, buffs);
        PutQuitBelow(top + PauseBoosts.Height - 2 * LaterGap);
    }

    void PutAside()
    {
        OnCloseBtnClick(false);
        BattleController.Instance?.Mode?.PutAside();
    }

    /// <summary>Quits the battle. Asks for confirmation first when the player could put the battle aside instead.</summary>
    void AskToQuit()
    {
        if (BattleController.Instance?.Mode is { CanWait: true })
            PopupConfirm.Create(Localization.Get("GiveUpLeoThap"), Quit, null, Localization.Get("PopupPause_Quit"))?.PreferNo();
        else Quit();
    }

    public void Quit()
    {
        OnCloseBtnClick(false);
        BattleController.Instance?.BackToMenu();
    }
}
