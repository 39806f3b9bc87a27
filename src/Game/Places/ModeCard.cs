namespace WindingKeep.Places;

/// <summary>The banner of a game mode. While the mode is closed, a cover says which chapter opens it.</summary>
public abstract class ModeCard : Component
{
    public const float Step = 394;
    protected const float ButtonTop = 206, ButtonHeight = 126;
    const float Left = 32, Top = 140, Width = 1016, Height = 380, TextLeft = 48, TextWidth = 620;

    SceneObject lockObj = null!;

    protected BattleMode Mode { get; private set; }

    /// <summary>Holds the controls of the mode. Hidden while the mode is closed.</summary>
    protected SceneObject Ways { get; private set; } = null!;

    /// <summary>Says how many tries are left, or when there are new ones.</summary>
    protected Label informText { get; private set; } = null!;

    public bool IsLocked => lockObj.Active;

    internal static T Create<T>(SceneObject places, BattleMode mode, Action rules) where T : ModeCard, new() =>
        Create<T>(places, mode.ToString(), ConfigManager.GetChapterUnLockModePhu(mode), card =>
        {
            card.Mode = mode;
            card.Object.AddText(Localization.Get(mode.ToString()), TextLeft, 24, TextWidth, 90, Letters.Bright(64, TextAlign.Start));
            card.informText = card.Ways.AddText("", TextLeft, 106, TextWidth, 56, Letters.Bright(40, TextAlign.Start) with { Colour = Ink.Gold });
            card.Ways.AddIconButton("Info", 890, 28, 96, 104, Tint.Blue, rules, 56).Object.Name = "Rules";
        });

    /// <param name="chapter">The chapter that opens the mode.</param>
    protected static T Create<T>(SceneObject places, string banner, int chapter, Action<T>? describe = null) where T : ModeCard, new()
    {
        var scene = places.AddScene("banners/" + banner, Left, Top, Width, Height, turns: true, corners: 1.1f);
        scene.Object.Name = banner;
        var card = scene.Object.Add<T>();
        card.Ways = card.Object.AddFilled("Ways");
        describe?.Invoke(card);
        card.Build();
        card.lockObj = card.Object.AddLock(Localization.Format("ReachChapterToUnlock", chapter));
        card.lockObj.SetActive(false);
        return card;
    }

    protected abstract void Build();

    public void SetLockObj(bool enable)
    {
        lockObj.SetActive(enable);
        Ways.SetActive(!enable);
    }

    /// <summary>Puts the card at a place counted from the top. There is room for four.</summary>
    internal void PutAt(int place) => Object.PutAt(Left, Top + place * Step, Width, Height);
}
