namespace WindingKeep.Battle;

/// <summary>
/// Introduces an enemy that the player has never met. During a wave a spotlight shows it on the board, and its description covers
/// the hand, which isn't needed then. It closes at a press anywhere, or by itself after some seconds.
/// </summary>
public sealed class PopupShowMetNewBot : Popup<PopupShowMetNewBot>
{
    const float Left = 32, Top = 1584, Width = 1016, Height = 250, Dim = 0.5f, GoOnWidth = 310;
    const float WindowAside = 0.64f, WindowAbove = 1.05f, WindowBelow = 0.55f, BossWindow = 1.5f;
    const float LeastSeconds = 2.5f, SecondsPerLetter = 0.045f;

    ShowBotItem item = null!;
    Spotlight light = null!;
    Label goOn = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.PausesBattle = true;
        popup.light = popup.Object.AddSpotlight(Dim);
        var ground = popup.Object.AddFilled("GoOn");
        ground.Add<Shade>(static s => s.Opacity = 0).Shield();
        // Wary, because a press right now was meant for something that the popup has covered.
        ground.Add<Button>(b => (b.Clicked, b.IsWary) = (() => popup.OnCloseBtnClick(false), true));
        var card = popup.Object.AddBox("Card", Left, Top, Width, Height);
        card.Add<ReadingOrder>();
        popup.item = ShowBotItem.Create(card, Width, Height).Get<ShowBotItem>()!;
        card.AddRibbon(Localization.Get("PopupShowMetNewBot_Title"), Width / 2, -50, 520, Tint.Red);
        popup.goOn = card.AddText(Localization.Get("Tutorial_GoOn"), 0, 0, GoOnWidth, 60, Letters.Soft(32, TextAlign.End));
        popup.Object.Add<PopupMotion>(m => m.Panel = card);
    });

    public static PopupShowMetNewBot Create(string codeName) => Open(popup => popup.Init(codeName));

    void Init(string codeName)
    {
        item.SetItem(codeName);
        goOn.Object.PutAt(Width - GoOnWidth - 32, item.Top, GoOnWidth, 60);
        // A boss has already been announced with a sound.
        if (!ConfigManager.botConfigs.IsBoss(codeName)) QuarnTools.PlaySound("enemy_met");
        if (_guiManager.CurrentScreen != GUIManager.Battle) return;
        if (BattleController.Instance?.GetBattlefieldCtl()?.listBots.Find(bot => bot.codeName == codeName) is { } newcomer) light.Show(Around(newcomer));
        Delay.Real(this, LeastSeconds + SecondsPerLetter * Localization.Get(codeName + "_DES").Length, () => OnCloseBtnClick(false));
    }

    /// <summary>Returns the area of the spotlight on the canvas. It reaches up from the enemy's feet, and is larger for bosses.</summary>
    SKRect Around(BotController bot)
    {
        var (place, cell) = (World.Camera.WorldToCanvasPosition(bot.Position), World.Camera.Scale);
        var size = ConfigManager.botConfigs.IsBoss(bot.codeName) ? cell * BossWindow : cell;
        var ground = Canvas.FromTop(place.Y) + WindowBelow * cell;
        return new SKRect(place.X - WindowAside * size, ground - (WindowAbove + WindowBelow) * size, place.X + WindowAside * size, ground);
    }
}
