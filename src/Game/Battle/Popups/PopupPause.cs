namespace WindingKeep.Battle;

/// <summary>The battle waits: go on, or leave it as lost.</summary>
public sealed class PopupPause : Popup<PopupPause>
{
    const float ButtonLeft = 72, ButtonWidth = 600, ButtonHeight = 160, FirstTop = 16, Step = 184, TextSize = 58;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupPause_Title"), 2 * Step, hasButtons: false);
        var goOn = panel.Content.AddButton(Localization.Get("Btn_Continue"), ButtonLeft, FirstTop, ButtonWidth, ButtonHeight, Tint.Green, () => popup.OnCloseBtnClick(false), size: TextSize);
        var quit = panel.Content.AddButton(Localization.Get("PopupPause_Quit"), ButtonLeft, FirstTop + Step, ButtonWidth, ButtonHeight, Tint.Red, popup.Quit, size: TextSize);
        (goOn.Object.Name, quit.Object.Name) = ("Continue", "Quit");
    });

    public static PopupPause Create()
    {
        var popup = Open();
        // A duel goes on below the popup.
        popup.PausesBattle = BattleController.Instance?.CanPauseBattle() ?? false;
        if (BattleController.Instance?.Mode?.buffCurrent is { } buffs) popup.ShowBoosts(buffs);
        return popup;
    }

    public void ShowBoosts(IReadOnlyDictionary<TypeStats, float> buffs)
    {
        panel.ContentHeight = 2 * Step + PauseBoosts.Height;
        panel.Content.AddBoosts(2 * Step, buffs);
    }

    public void Quit()
    {
        OnCloseBtnClick(false);
        BattleController.Instance?.BackToMenu();
    }
}
