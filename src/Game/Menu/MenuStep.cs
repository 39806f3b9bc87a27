namespace WindingKeep.Menu;

/// <summary>A button of the menu that a lesson asks for, perhaps with a word to it. It may take a moment until it can be seen.</summary>
/// <param name="TakesAnyPress">Wherever one presses, the button is meant.</param>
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
