namespace WindingKeep.Battle;

/// <summary>The battle waits: go on, or leave it as lost.</summary>
public sealed class PopupPause : Popup<PopupPause>
{
    const float Width = 744, FirstTop = 16, GoOnWidth = 600, GoOnHeight = 160, QuitWidth = 380, QuitHeight = 124, Apart = 116;

    PopupPanel panel = null!;
    KitButton quit = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupPause_Title"), 0, hasButtons: false);
        var goOn = panel.Content.AddButton(Localization.Get("Btn_Continue"), (Width - GoOnWidth) / 2, FirstTop, GoOnWidth, GoOnHeight, Tint.Green, () => popup.OnCloseBtnClick(false), size: 58);
        popup.quit = panel.Content.AddButton(Localization.Get("PopupPause_Quit"), 0, 0, QuitWidth, QuitHeight, Tint.Red, popup.Quit);
        (goOn.Object.Name, popup.quit.Object.Name) = ("Continue", "Quit");
        popup.PutQuitBelow(FirstTop + GoOnHeight);
    });

    public static PopupPause Create()
    {
        var popup = Open();
        // A duel goes on below the popup.
        popup.PausesBattle = BattleController.Instance?.CanPauseBattle() ?? false;
        if (BattleController.Instance?.Mode?.buffCurrent is { } buffs) popup.ShowBoosts(buffs);
        return popup;
    }

    /// <summary>One press ends the battle, so it is far from the one that goes on.</summary>
    void PutQuitBelow(float place)
    {
        quit.Object.PutAt((Width - QuitWidth) / 2, place + Apart, QuitWidth, QuitHeight);
        panel.ContentHeight = place + Apart + QuitHeight;
    }

    public void ShowBoosts(IReadOnlyDictionary<TypeStats, float> buffs)
    {
        const float Top = FirstTop + GoOnHeight + 16;
        panel.Content.AddBoosts(Top, buffs);
        PutQuitBelow(Top + PauseBoosts.Height - Apart / 2);
    }

    public void Quit()
    {
        OnCloseBtnClick(false);
        BattleController.Instance?.BackToMenu();
    }
}
