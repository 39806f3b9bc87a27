namespace Tarvik.UI;

public enum ActiveCondition { Always, LargerRatio, SmallerRatio }
public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent }

/// <summary>Keeps a rectangle in its proportions. Where the condition doesn't hold, it fills its parent.</summary>
public class TarvikAspectFitter : Component, IResized
{
    AspectMode mode;
    float ratio = 1;
    bool isFitting;

    public ActiveCondition ActiveCondition { get; set; }

    public AspectMode aspectMode
    {
        get => mode;
        set
        {
            if (mode == value) return;
            mode = value;
            UpdateRect();
        }
    }

    /// <summary>Width by height.</summary>
    public float aspectRatio
    {
        get => ratio;
        set
        {
            if (ratio == value) return;
            ratio = value;
            UpdateRect();
        }
    }

    protected override void OnEnable() => UpdateRect();

    void IResized.OnResized() => UpdateRect();

    public void UpdateRect()
    {
        if (isFitting || !IsRunning || Object.Rect is not { } rect) return;
        isFitting = true;
        Fit(rect);
        isFitting = false;
    }

    protected Vector2 GetParentSize() => Object.Parent is null ? Vector2.Zero : Object.Rect!.ParentRect?.Size ?? Canvas.Size;

    protected virtual void Fit(Rect rect)
    {
        if (mode == AspectMode.WidthControlsHeight) rect.SetSize(rect.Width, rect.Width / ratio);
        else if (mode == AspectMode.HeightControlsWidth) rect.SetSize(rect.Height * ratio, rect.Height);
        else if (mode != AspectMode.None) FitParent(rect, GetParentSize());
    }

    void FitParent(Rect rect, Vector2 room)
    {
        rect.Fill();
        var wanted = ActiveCondition switch
        {
            ActiveCondition.LargerRatio when room.X < room.Y * ratio => room.X / room.Y,
            ActiveCondition.SmallerRatio when room.X > room.Y * ratio => room.X / room.Y,
            _ => ratio,
        };
        if (room.Y * wanted < room.X != (mode == AspectMode.FitInParent)) rect.SetSize(room.X, room.X / wanted);
        else rect.SetSize(room.Y * wanted, room.Y);
        rect.AnchoredPosition = Vector2.Zero;
    }
}
