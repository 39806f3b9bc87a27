/*
 * Switches up to four edge marks on or off whenever the list reports a change. It listens only
 * while enabled, and the marks keep their state until the next report.
 */
namespace Tarvik.UI;

/// <summary>Shows marks at the edges of a list while there is more beyond them.</summary>
public sealed class TarvikScrollRectDirectionNotice : Component
{
    /// <summary>
    /// When left null, the list on the same object is used. Set it before enabling, since OnEnable
    /// subscribes to the list found then.
    /// </summary>
    public TarvikScrollRect? scrollRect { get; set; }
    public SceneObject? upNotice { get; set; }
    public SceneObject? downNotice { get; set; }
    public SceneObject? leftNotice { get; set; }
    public SceneObject? rightNotice { get; set; }
    public float horizontalThresold { get; set; } = 0.1f;
    public float verticalThresold { get; set; } = 0.1f;

    TarvikScrollRect Scroll => scrollRect ??= Object.Get<TarvikScrollRect>()!;

    protected override void OnEnable() => Scroll.onValueChanged += OnScrollRectValueChanged;

    protected override void OnDisable() => Scroll.onValueChanged -= OnScrollRectValueChanged;

    void OnScrollRectValueChanged(Vector2 _)
    {
        var (place, across, down) = (Scroll.normalizedPosition, Scroll.hNeedScrollContent, Scroll.vNeedScrollContent);
        // With a threshold of 0.1, both marks of an axis show between 0.1 and 0.9.
        leftNotice?.SetActive(across && place.X > horizontalThresold);
        rightNotice?.SetActive(across && place.X < 1 - horizontalThresold);
        downNotice?.SetActive(down && place.Y > verticalThresold);
        upNotice?.SetActive(down && place.Y < 1 - verticalThresold);
    }
}
