namespace Tarvik.GUI;

public enum MessagePopupType { TEXT, ERROR, FAST_TEXT }

/// <summary>
/// A short text that pops up, rises and fades by itself, even while the battle is paused. A new text replaces it at once. It
/// moves up when it would cover what has just been pressed.
/// </summary>
public sealed class PopupMessage : Popup<PopupMessage>
{
    const float Swollen = 1.2f, TextSize = 42, Rest = 30, Risen = 40, Covered = 230, Aside = 460;

    static readonly SKColor ErrorColour = new(255, 137, 137);

    readonly record struct Pace(float Pop, float Rise, float Hold, float Fade, float Gone);

    static readonly Pace normal = new(0.2f, 0.6f, 1.8f, 0.3f, 0.3f), fast = new(0.1f, 0.3f, 0.75f, 0.3f, 0.2f);

    OpacityGroup bars = null!;
    Label lblMessage = null!;

    public static readonly Template Template = Define(popup =>
    {
        (popup.addToBackStack, popup.hideIsDestroy) = (false, false);
        var bars = popup.Object.AddFilled("Bars");
        popup.bars = bars.Add<OpacityGroup>();
        bars.AddPicture("ui/toast", 540, 960, Canvas.Width);
        var holder = popup.Object.AddBox("Message", 0, 958 - 100 + Risen, Canvas.Width, 200);
        popup.lblMessage = holder.AddText("", 160, 50, 760, 100, Letters.Bright(TextSize), wraps: true);
    });

    /// <summary>Shows the text with this key.</summary>
    public static void Say(string key) => Create(MessagePopupType.TEXT, Localization.Get(key));

    /// <summary>Shows the text with this key to say why a press changes nothing, with the sound for that.</summary>
    public static void Refuse(string key)
    {
        QuarnTools.PlaySound("refused");
        Say(key);
    }

    public static void Create(MessagePopupType type, string text)
    {
        // Rules can run without an interface, where there is nobody to tell.
        if (PopupManager.instance is not null) OpenAgain().Show(type, text);
    }

    /// <summary>Hides the message when a battle ends, because it was about the last enemies.</summary>
    public static void Hush() => Instance?.Object.SetActive(false);

    void Show(MessagePopupType type, string text)
    {
        lblMessage.Style = lblMessage.Style with { Colour = type == MessagePopupType.ERROR ? ErrorColour : SKColors.White };
        lblMessage.Text = text;
        StopAllRoutines();
        Tween.StopAll(this);
        (bars.Opacity, lblMessage.Opacity) = (1, 1);
        var isCovering = PopupManager.instance!.KeepsMiddleFree || MathF.Abs(World.Input.Position.Y - Canvas.Height / 2) < Covered;
        Object.Rect!.AnchoredPosition = new Vector2(0, isCovering ? Aside : 0);
        Lift(Rest);
        lblMessage.Object.LocalScale = Vector3.One;
        StartRoutine(Play(type == MessagePopupType.FAST_TEXT ? fast : normal));
        MakePopupToTop();
    }

    void Lift(float height) => lblMessage.Object.LocalPosition = new Vector3(0, height, 0);

    IEnumerator<Wait> Play(Pace pace)
    {
        Tween.To(this, 1, Swollen, 0.1f, s => lblMessage.Object.LocalScale = new Vector3(s)).Ease(Ease.Linear).InRealTime();
        yield return Wait.Real(pace.Pop);
        Tween.To(this, Rest, Risen, pace.Rise, Lift).Ease(Ease.Linear).InRealTime();
        yield return Wait.Real(pace.Hold);
        Tween.To(this, 1, 0, pace.Fade, o => bars.Opacity = lblMessage.Opacity = o).Ease(Ease.Linear).InRealTime();
        yield return Wait.Real(pace.Gone);
        Object.SetActive(false);
    }
}
