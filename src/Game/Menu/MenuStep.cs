namespace WindingKeep.Menu;

/// <summary>
/// A button that a lesson asks the player to press, with an optional text. "After" is a delay in seconds, because the button may not
/// be visible at once.
/// </summary>
/// <param name="TakesAnyPress">A press anywhere counts as a press on the button.</param>
sealed record MenuStep(Func<Button?> Find, string? Text = null, float After = 0, float Room = 12, float Darkness = 0.8f, bool TakesAnyPress = false)
{
    const float ScrollSeconds = 0.7f, InTab = -24;

    static ScreenMain Menu => ScreenMain.instance!;

    public static readonly IReadOnlyList<MenuStep> Battle = [new(static () => Menu.grpChapter.goBtn.Button, "PopupMenuTutorial_Battle")];

    public static readonly IReadOnlyList<MenuStep> Shop =
    [
        new(static () => Menu.ButtonOf(ScreenMain.Shop), "PopupMenuTutorial_Shop", Room: InTab),
        new(static () =>
        {
            Menu.grpShop.ShowChest();
            return Menu.grpShop.woodenChest;
        }, After: ScrollSeconds),
        new(static () => PopupConfirmPurchase.Instance?.ConfirmButton, After: 0.3f, Darkness: 0, TakesAnyPress: true),
    ];

    public static readonly IReadOnlyList<MenuStep> Cards =
    [
        new(static () => Menu.ButtonOf(ScreenMain.Cards), "PopupMenuTutorial_Cards", Room: InTab),
        new(static () => Menu.grpCard.CardToLookAt, "PopupMenuTutorial_Card", ScrollSeconds),
    ];
}
