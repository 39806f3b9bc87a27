namespace WindingKeep.Menu;

/// <summary>Greets a new player. After it the way to the first battle is shown.</summary>
public sealed class PopupWelcome : Popup<PopupWelcome>
{
    const float SceneWidth = 920, SceneHeight = 680;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupWelcome_Title"), 930, isWide: true);
        popup.AddPicture(panel.Content.AddScene("scenes/Welcome", 0, 0, SceneWidth, SceneHeight).Object);
        var words = panel.Content.AddFilled("Words");
        // The squire stays on the left, also in languages written from right to left.
        words.Add<ReadingOrder>().Follows = false;
        words.AddSquire(Localization.Get("PopupWelcome_Text"), 40, 700, 840, 212, tip: null, squireX: 100);
        popup.startNow = panel.AddMainButton(Localization.Get("PopupWelcome_Start"), () => popup.OnCloseBtnClick(true));
        popup.startNow.Object.Name = "StartNow";
    });

    public KitButton startNow { get; private set; } = null!;

    /// <summary>Adds a small scene: monsters walk past towers to the castle.</summary>
    void AddPicture(SceneObject scene)
    {
        scene.AddPicture("tiles/gate", 124, 196, 156, parts: "shadow body swirl");
        scene.AddFigure("enemies/WingBot", 311, 226, 0.8f);
        scene.AddFigure("enemies/NormalBot", 440, 234, 0.85f);
        scene.AddFigure("enemies/NormalBot", 569, 247, 0.9f);
        scene.AddFigure("towers/Magic", 659, 349, 1.05f, level: 1);
        scene.AddFigure("enemies/ImpBot", 808, 313, 0.95f, flipped: true);
        scene.AddFigure("towers/Crossbow", 341, 464, 1.3f, level: 1);
        scene.AddPicture("tiles/base", 750, 492, 270, parts: "shadow flag body");
    }

    public static void Create()
    {
        if (Instance is null) Open();
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        base.OnCloseBtnClick(playSound);
        PopupMenuTutorial.Creat(PopupMenuTutorial.Battle);
    }
}
