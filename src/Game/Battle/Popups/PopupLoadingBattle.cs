namespace WindingKeep.Battle;

/// <summary>A curtain that hides the screen while a battle is set up.</summary>
public sealed class PopupLoadingBattle : Popup<PopupLoadingBattle>
{
    /// <summary>Used in place of a mode to resume a saved battle, whose record is loaded already.</summary>
    public const int SavedBattle = -1, SavedClimb = -2;

    const float FallSeconds = 0.35f, RiseSeconds = 0.45f, StaysAfterEnd = 2;

    SceneObject curtain = null!;
    int sceneId, currentMod;
    bool isEnding;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        var curtain = popup.curtain = popup.Object.AddFilled("Curtain");
        curtain.Layer = ObjectLayer.Hover;
        curtain.AddFilled("Ground").Add<Shade>(s => (s.Colour, s.CatchesPointer) = (Ink.Ground, true));
        curtain.AddFilled("Scenery").Add<Scenery>(s => s.PictureName = "screens/title");
        curtain.AddSpinner(540, 1712, 120);
        curtain.AddText(Localization.Get("loading"), 60, 1780, 960, 100, Letters.Bright(56));
    });

    static BattleController? Battle => BattleController.Instance;

    /// <summary>Opens the curtain. <paramref name="mod"/> is the number of a <see cref="BattleMode"/>, or a constant for a saved battle.</summary>
    public static PopupLoadingBattle Creat(int sceneId, int mod)
    {
        var popup = Open();
        SimplePool.ClearPool();
        (popup.sceneId, popup.currentMod) = (sceneId, mod);
        return popup;
    }

    protected override void OnStart()
    {
        Lift(1);
        Tween.To(this, 1, 0, FallSeconds, Lift).Ease(Ease.OutQuad).InRealTime().OnDone(StartLoad);
    }

    void Lift(float share) => curtain.Rect!.AnchoredPosition = new Vector2(0, Canvas.Height * share);

    public void StartLoad() => StartRoutine(Load());

    IEnumerator<Wait> Load()
    {
        var load = World.LoadScene(sceneId);
        while (!load.Done) yield return Wait.Frame;
        StartLoadData();
    }

    public void StartLoadData()
    {
        var mode = currentMod switch { SavedBattle => BattleMode.Normal, SavedClimb => BattleMode.LeoThap, _ => (BattleMode)currentMod };
        Battle?.Begin(mode, isSaved: currentMod < 0);
        StartRoutine(WaitForBattle());
    }

    /// <summary>Waits until the battle is loaded, because its record may take a while to arrive.</summary>
    IEnumerator<Wait> WaitForBattle()
    {
        while (Battle?.CheckLoadTime() ?? false) yield return Wait.Frame;
        EndLoad();
    }

    public void EndLoad()
    {
        if (isEnding) return;
        isEnding = true;
        Tween.To(this, 0, 1, RiseSeconds, Lift).Ease(Ease.InQuad).InRealTime().OnDone(() => curtain.SetActive(false));
        Delay.Game(this, StaysAfterEnd, () => OnCloseBtnClick(false));
    }
}
