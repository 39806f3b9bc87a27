namespace Tarvik.UI;

public enum MovementType { Unrestricted, Elastic, Clamped }

/// <summary>
/// Scrolls content that is larger than its view: by dragging, with momentum, or by the wheel. A drag across its own direction
/// is handed to the list or pager around it. Positions and sizes are worked out in <c>TarvikScrollRect.Bounds.cs</c>.
/// </summary>
public sealed partial class TarvikScrollRect : Component, IPointerTarget, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float SpringDelayOfWheel = 3, VelocityFollow = 10, SlowestSpeed = 1, RubberStrength = 0.55f, Tiny = 1e-10f, Tie = 0.01f;

    readonly TarvikScrollConflictManager handed = new();
    Vector2 pointerStart, contentStart, velocity, shownPosition, shownContentSize, shownReach, shownViewSize;
    bool isDragging, isWheeling, isBeyond;

    public Rect? content { get; set; }
    /// <summary>The window in which the content is seen. Null means the component's own rectangle.</summary>
    public Rect? viewport { get; set; }
    public bool horizontal { get; set; }
    public bool vertical { get; set; } = true;
    public MovementType movementType { get; set; } = MovementType.Elastic;
    public float elasticity { get; set; } = 0.1f;
    public bool inertia { get; set; } = true;
    /// <summary>Share of the speed that is left after a second.</summary>
    public float decelerationRate { get; set; } = 0.135f;
    /// <summary>Canvas units for one notch of the wheel.</summary>
    public float scrollSensitivity { get; set; } = 160;

    /// <summary>Raised with the scroll position when that or a size has changed.</summary>
    public event Action<Vector2>? onValueChanged;

    public bool IsDragging => isDragging;
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    bool IPointerTarget.CatchesPointer => true;

    Rect View => viewport ?? Object.Rect!;

    public void StopMovement() => velocity = Vector2.Zero;

    void IPotentialDrag.OnPotentialDrag(PointerEvent pointer) => StopMovement();

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (FindAround(pointer) is { } around)
        {
            handed.Begin(around, pointer);
            return;
        }
        if (content is null) return;
        StopMovement();
        Measure();
        (pointerStart, contentStart, isDragging) = (View.ToLocal(pointer.Position), content.AnchoredPosition, true);
    }

    /// <summary>
    /// Finds the list or pager around this one that scrolls in the direction of the drag. Returns null when the drag belongs
    /// to this list, as it does when its direction isn't clear.
    /// </summary>
    SceneObject? FindAround(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (horizontal == vertical || (vertical ? way.X - way.Y : way.Y - way.X) < Tie) return null;
        for (var at = Object.Parent; at is not null; at = at.Parent)
            if (at.Get<IDrag>() is { } other && (other is not TarvikScrollRect list || list.horizontal == vertical)) return at;
        return null;
    }

    public void OnDrag(PointerEvent pointer)
    {
        handed.Move();
        if (!isDragging || content is null) return;
        Measure();
        var position = contentStart + View.ToLocal(pointer.Position) - pointerStart;
        var offset = OffsetAfter(position - content.AnchoredPosition);
        position += offset;
        if (movementType == MovementType.Elastic) position -= new Vector2(Rubber(offset.X, viewSize.X), Rubber(offset.Y, viewSize.Y));
        SetContentAnchoredPosition(position);
    }

    static float Rubber(float beyond, float view) =>
        beyond == 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * RubberStrength / view + 1)) * view * MathF.Sign(beyond);

    public void OnEndDrag(PointerEvent pointer)
    {
        handed.End();
        isDragging = false;
    }

    public void OnWheel(PointerEvent pointer)
    {
        if (content is null) return;
        Measure();
        isWheeling = true;
        var step = -pointer.Wheel * scrollSensitivity;
        var way = vertical ? new Vector2(0, step) : new Vector2(step, 0);
        if (movementType == MovementType.Clamped) way += OffsetAfter(way);
        SetContentAnchoredPosition(content.AnchoredPosition + way);
    }

    public void SetContentAnchoredPosition(Vector2 position)
    {
        var now = content!.AnchoredPosition;
        if (!horizontal) position.X = now.X;
        if (!vertical) position.Y = now.Y;
        if (Vector2.DistanceSquared(position, now) < Tiny) return;
        content.AnchoredPosition = position;
        Measure();
    }

    protected override void OnDisable()
    {
        handed.End();
        isDragging = isWheeling = false;
        StopMovement();
    }

    protected override void OnLateUpdate()
    {
        if (content is null || IsAtRest) return;
        Measure();
        var seconds = World.Time.RealDelta;
        var offset = OffsetAfter(Vector2.Zero);
        isBeyond = offset.LengthSquared() > NeedsMargin * NeedsMargin;
        if (!isDragging && (offset.LengthSquared() >= Tiny || velocity.LengthSquared() >= Tiny)) Glide(offset, seconds);
        if (isDragging && inertia && seconds > 0)
        {
            var fresh = (content.AnchoredPosition - shownPosition) / seconds;
            velocity += (fresh - velocity) * Math.Clamp(seconds * VelocityFollow, 0, 1);
        }
        isWheeling = false;
        Notice(offset);
    }

    /// <summary>True when nothing has changed since the last frame and nothing is moving.</summary>
    bool IsAtRest => !isDragging && !isWheeling && !isBeyond && velocity == Vector2.Zero && !CheckAllBoundContent
        && content!.AnchoredPosition == shownPosition && content.Size == shownContentSize && View.Size == shownViewSize;

    void Notice(Vector2 offset)
    {
        var reach = contentMax - contentMin;
        if (content!.AnchoredPosition == shownPosition && content.Size == shownContentSize && View.Size == shownViewSize
            && Vector2.Distance(reach, shownReach) < NeedsMargin) return;
        (shownPosition, shownContentSize, shownReach, shownViewSize) = (content.AnchoredPosition, content.Size, reach, View.Size);
        ShowScrollbars(offset);
        onValueChanged?.Invoke(normalizedPosition);
    }

    void Glide(Vector2 offset, float seconds)
    {
        var position = content!.AnchoredPosition;
        (position.X, velocity.X) = Glide(position.X, velocity.X, offset.X, seconds);
        (position.Y, velocity.Y) = Glide(position.Y, velocity.Y, offset.Y, seconds);
        if (movementType == MovementType.Clamped) position += OffsetAfter(position - content.AnchoredPosition);
        SetContentAnchoredPosition(position);
    }

    (float Place, float Speed) Glide(float place, float speed, float offset, float seconds)
    {
        if (movementType == MovementType.Elastic && offset != 0)
        {
            (place, speed) = Spring(place, place + offset, speed, isWheeling ? SpringDelayOfWheel * elasticity : elasticity, seconds);
            if (MathF.Abs(speed) >= SlowestSpeed) return (place, speed);
            return (MathF.Abs(offset) < 0.5f ? place + offset : place, 0);
        }
        if (!inertia) return (place, 0);
        speed *= MathF.Pow(decelerationRate, seconds);
        return MathF.Abs(speed) < SlowestSpeed ? (place, 0) : (place + speed * seconds, speed);
    }

    /// <summary>One step of a spring that reaches its target without swinging past it.</summary>
    internal static (float Place, float Speed) Spring(float place, float target, float speed, float smoothing, float seconds)
    {
        if (seconds <= 0) return (place, speed);
        var pull = 2 / MathF.Max(smoothing, 0.0001f);
        var decay = MathF.Exp(-pull * seconds);
        var away = place - target;
        var push = (speed + pull * away) * seconds;
        return (target + (away + push) * decay, (speed - pull * push) * decay);
    }
}
