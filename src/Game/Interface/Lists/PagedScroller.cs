namespace Tarvik.UI;

/// <summary>
/// Pages side by side, of which one fills the view. A sideways drag or flick turns to a neighbouring page. Lists inside the
/// pages still scroll.
/// </summary>
public sealed class PagedScroller : Component, IPointerTarget, IBeginDrag, IDrag, IEndDrag
{
    const float ShareToTurn = 0.25f, FlickSpeed = 900, RubberAtEnds = 0.35f, Smoothing = 0.11f, Near = 0.5f, Slow = 20;

    readonly TarvikScrollConflictManager handed = new();
    float start, pointerStart, speed, measured;
    bool isDragging, isMoving;

    public SceneObject Content { get; internal set; } = null!;
    public int Pages { get; internal set; }

    /// <summary>The page that is moved to, or at which the pager rests.</summary>
    public int TargetPanel { get; private set; }

    /// <summary>The page that fills most of the view.</summary>
    public int CurrentPanel => Math.Clamp((int)MathF.Round(Place), 0, Math.Max(0, Pages - 1));

    /// <summary>Raised when the player or the game has chosen another page, before it has arrived.</summary>
    public event Action<int>? PanelSelected;

    /// <summary>The scroll position in pages, for things that move along with them.</summary>
    public float Place => -X / Width;

    bool IPointerTarget.CatchesPointer => true;

    float Width => Object.Rect!.Width;

    float X
    {
        get => Content.Rect!.AnchoredPosition.X;
        set => Content.Rect!.AnchoredPosition = new Vector2(value, 0);
    }

    public void GoToPanel(int page, bool atOnce = false)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Pages - 1));
        var isAnother = page != TargetPanel;
        if (!isAnother && Place == page) return;
        TargetPanel = page;
        isMoving = true;
        if (isAnother) PanelSelected?.Invoke(page);
        if (atOnce) Arrive();
    }

    void Arrive() => (X, speed, isMoving) = (-TargetPanel * Width, 0, false);

    /// <summary>Turns pages only by sideways drags. Any other drag is handed to the list in which the pager stands.</summary>
    public void OnBeginDrag(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (way.X < way.Y)
        {
            if (Object.Parent?.GetInParent<TarvikScrollRect>() is { } list) handed.Begin(list.Object, pointer);
            return;
        }
        (start, pointerStart, speed, measured, isDragging, isMoving) = (X, pointer.Position.X, 0, X, true, false);
    }

    public void OnDrag(PointerEvent pointer)
    {
        handed.Move();
        if (!isDragging) return;
        var place = start + pointer.Position.X - pointerStart;
        var least = -(Pages - 1) * Width;
        X = place > 0 ? place * RubberAtEnds : place < least ? least + (place - least) * RubberAtEnds : place;
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        handed.End();
        if (!isDragging) return;
        if (X != measured) MeasureSpeed();
        isDragging = false;
        var way = Place - TargetPanel;
        var turn = MathF.Abs(speed) > FlickSpeed ? -MathF.Sign(speed) : MathF.Abs(way) > ShareToTurn ? MathF.Sign(way) : 0;
        GoToPanel(TargetPanel + turn);
    }

    void MeasureSpeed()
    {
        speed += ((X - measured) / MathF.Max(World.Time.RealDelta, 0.001f) - speed) * 0.5f;
        measured = X;
    }

    protected override void OnUpdate()
    {
        if (isDragging) MeasureSpeed();
        else if (isMoving) Glide();
    }

    /// <summary>Moves on to the chosen page, starting with the speed of the finger.</summary>
    void Glide()
    {
        var (goal, from) = (-TargetPanel * Width, X);
        (X, speed) = TarvikScrollRect.Spring(from, goal, speed, Smoothing, World.Time.RealDelta);
        var isPast = (X - goal) * (from - goal) < 0;
        if (isPast || MathF.Abs(X - goal) < Near && MathF.Abs(speed) < Slow) Arrive();
    }

    protected override void OnDisable()
    {
        handed.End();
        isDragging = false;
        if (Place != TargetPanel) Arrive();
    }
}
