namespace WindingKeep.Duels;

/// <summary>A button that sends a boss to the opponent, with its price.</summary>
public sealed class PvPSummonBossButton : Component
{
    const float Top = 1548, Height = 336, AntiSpam = 0.5f, Ground = 232, TallestFigure = 208, LargestScale = 1.62f, ButtonHeight = 112;

    string botName = "";
    int costSummon;
    double nextAllowed;
    bool? wasOffered;
    Image frame = null!;
    PictureWindow rays = null!;
    FigureImage figure = null!;
    KitButton price = null!;
    Action<string, SceneObject> launched = null!;

    static BattleController Battle => BattleController.Instance!;
    static PvpController? Duel => Battle.Mode as PvpController;

    /// <summary>launched is called with the name of the boss and the picture from which his flight starts.</summary>
    internal static PvPSummonBossButton Create(SceneObject parent, float left, float width, Action<string, SceneObject> launched)
    {
        var made = Pieces.Begin(parent, "Boss", left, Top, width, Height);
        var button = made.Add<PvPSummonBossButton>();
        button.launched = launched;
        button.frame = made.AddFilledFrame("slot", Tint.Red, 1.2f);
        button.rays = made.AddRays(16, 16, width - 32, Height - 46, 14, 1.5f, 0.5f);
        button.figure = made.AddFigure("", width / 2, Ground);
        button.price = made.AddButton("", 20, Height - 100, width - 40, ButtonHeight, Tint.Yellow, button.OnBtnSummon, size: 54);
        button.price.Refused = SayWhen;
        // The picture can be pressed as well.
        made.Add<Button>().OnClick(() => (button.price.Interactable ? button.OnBtnSummon : (Action)SayWhen)());
        made.Ready();
        return button;
    }

    static void SayWhen() => PopupMessage.Create(MessagePopupType.FAST_TEXT, Localization.Get("SendBossWhen"));

    public void SetInfo(string name, int cost)
    {
        (botName, costSummon, wasOffered) = (name, cost, null);
        price.Object.Name = "Send" + name;
        figure.SetPicture(ConfigManager.GetBotSkeleton(name) ?? "");
        if (figure.Picture is { Box: var box }) figure.Scale = MathF.Min(LargestScale, MathF.Min(TallestFigure / -box.Top, Object.Rect!.Width / box.Width));
        Show();
    }

    protected override void OnUpdate() => Show();

    /// <summary>Draws anew only what has changed.</summary>
    void Show()
    {
        price.Interactable = Duel is { enemyState: PVPSTATE.INWAVE };
        var isOffered = Battle._goldController.currentGold >= costSummon;
        if (isOffered == wasOffered) return;
        wasOffered = isOffered;
        frame.Colour = isOffered ? Tint.Red : Tint.Night;
        rays.Opacity = isOffered ? 0.5f : 0.2f;
        price.ShowPrice("Silver", costSummon, isOffered);
    }

    public void OnBtnSummon()
    {
        if (Duel is not { } duel) return;
        if (World.Time.RealTime < nextAllowed) PopupMessage.Create(MessagePopupType.FAST_TEXT, Localization.Get("CanNotSpamSummonBoss"));
        else if (duel.SummonQuaiSangNhaDich(botName))
        {
            nextAllowed = World.Time.RealTime + AntiSpam;
            launched(botName, figure.Object);
        }
        else if (wasOffered == false) BattleDrag.Say(BattleRefusal.NotEnoughSilver);
    }
}
