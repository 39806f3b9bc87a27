/*
 * Every trigger, be it a changed property, enabling or a resize, ends in UpdateRect, which hands
 * the rectangle to the overridable Fit. Two modes derive one side from the other; the parent modes
 * go through FitParent, the only place where ActiveCondition counts.
 */
namespace Tarvik.UI;

public enum ActiveCondition { Always, LargerRatio, SmallerRatio }
public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent }

/// <summary>Keeps a rectangle in its proportions. If the condition doesn't hold, the rectangle fills its parent.</summary>
public class TarvikAspectFitter : Component, IResized
{
    bool isFitting;

    public ActiveCondition ActiveCondition { get; set; }

    public AspectMode aspectMode { get; set => Set(ref field, value); }

    /// <summary>Width divided by height.</summary>
    public float aspectRatio { get; set => Set(ref field, value); } = 1;

    protected override void OnChanged() => UpdateRect();

    protected override void OnEnable() => UpdateRect();

    void IResized.OnResized() => UpdateRect();

    public void UpdateRect()
    {
        // Sizing the rectangle may itself raise OnResized, so isFitting keeps a fit from starting
        // inside another.
        if (isFitting || !IsRunning || Object.Rect is not { } rect) return;
        isFitting = true;
        Fit(rect);
        isFitting = false;
    }

    protected Vector2 GetParentSize() => Object.Parent is null ? Vector2.Zero : Object.Rect!.ParentRect?.Size ?? Canvas.Size;

    protected virtual void Fit(Rect rect)
    {
        if (aspectMode == AspectMode.WidthControlsHeight) rect.SetSize(rect.Width, rect.Width / aspectRatio);
        else if (aspectMode == AspectMode.HeightControlsWidth) rect.SetSize(rect.Height * aspectRatio, rect.Height);
        else if (aspectMode != AspectMode.None) FitParent(rect, GetParentSize());
    }

    void FitParent(Rect rect, Vector2 room)
    {
        rect.Fill();
        // A parent ratio on the wrong side of aspectRatio is used itself, which makes both sizes
        // below equal the parent's.
        var wanted = ActiveCondition switch
        {
            ActiveCondition.LargerRatio when room.X < room.Y * aspectRatio => room.X / room.Y,
            ActiveCondition.SmallerRatio when room.X > room.Y * aspectRatio => room.X / room.Y,
            _ => aspectRatio,
        };
        // In a 200 by 100 parent with ratio 1, FitInParent takes the height and gives 100 by 100,
        // while EnvelopeParent takes the width and gives 200 by 200.
        if (room.Y * wanted < room.X != (aspectMode == AspectMode.FitInParent)) rect.SetSize(room.X, room.X / wanted);
        else rect.SetSize(room.Y * wanted, room.Y);
        rect.AnchoredPosition = Vector2.Zero;
    }
}
