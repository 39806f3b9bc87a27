/*
 * Each update compares the pointer with its last place. Moving or pressing restarts the rest time
 * and removes the bubble. After the rest, one search runs for a cut label under the pointer, and
 * looked prevents another until the pointer moves or presses again.
 */
namespace Tarvik.GUI;

/// <summary>Shows the full text of a label that had to be cut, once the pointer rests on it.</summary>
sealed class TextTip : Component
{
    const double RestSeconds = 0.5;
    const float Width = 560, Height = 190, Margin = 16;

    Vector2 place;
    double restedSince;
    bool looked;
    SceneObject? tip;

    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.Position != place || input.Held)
        {
            (place, restedSince, looked) = (input.Position, World.Time.RealTime, false);
            if (tip != null) tip!.Destroy();
            tip = null;
            return;
        }
        if (looked || World.Time.RealTime - restedSince < RestSeconds) return;
        looked = true;
        if (HitTest.Top(World, place) is { } hit && FindCut(hit) is { } label) Show(label.Text);
    }

    /// <summary>
    /// Searches depth first below the hit object, skips inactive branches and returns the first
    /// match.
    /// </summary>
    Label? FindCut(SceneObject thing)
    {
        if (!thing.Active) return null;
        if (thing.Get<Label>() is { IsCut: true } label && label.Rect.Contains(place)) return label;
        foreach (var child in thing.Children)
            if (FindCut(child) is { } found) return found;
        return null;
    }

    void Show(string text)
    {
        // Centred on the pointer but kept inside the margins: at X 100, 100 - 280 = -180 becomes
        // 16.
        var left = Math.Clamp(place.X - Width / 2, Margin, Canvas.Width - Width - Margin);
        var top = MathF.Max(Margin, Canvas.FromTop(place.Y) - Height - 2 * Margin);
        var bubble = Object.AddBubble(text, left, top, Width, Height, Math.Clamp(place.X, left + 80, left + Width - 80), Tint.Night);
        bubble.Object.Parent!.Add<OpacityGroup>().Interactable = false;
        // Keeps the bubble's parent, so that destroying it removes the whole tip.
        tip = bubble.Object.Parent;
    }
}
