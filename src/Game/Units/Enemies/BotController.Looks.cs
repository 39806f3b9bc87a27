namespace WindingKeep.Units;

public partial class BotController
{
    const string Standing = "stand";
    const int FrontOrder = 15000, OrderPerCell = 100;
    const float HalfCell = 0.5f, EmergeSeconds = 0.5f, EmergeSize = 0.3f;
    const float SinkSeconds = 0.5f, SunkSize = 0.85f;
    const float HalfMark = 0.16f;
    /// <summary>Drawing orders for each enemy, so that its bar, number and marks lie together over those of the enemies behind it.</summary>
    const int MarksOfEach = 3;
    /// <summary>In cells. If enemies are nearer to each other, their numbers and marks can't be read.</summary>
    const float RoomBeside = 0.62f, RoomAbove = 0.34f;
    /// <summary>In cells above the first row. What is higher is covered by the buttons.</summary>
    const float Headroom = 0.83f;
    const float SlowestPace = 0.3f, QuickestPace = 2.5f;

    HealthBar? healthBar;
    BloodShow? bloodShow;
    Wake? wake;
    float top, highestMark;
    Look shownState;
    bool isStanding;

    /// <summary>The enemy's figure. Null in a battle without pictures.</summary>
    public Figure? mesh { get; private set; }
    /// <summary>The size of its figure on dry ground.</summary>
    protected float initSize { get; set; } = 1;
    /// <summary>True while a skill or a dive must not be interrupted by the look of a hit.</summary>
    public bool ignoreHitAnim { get; protected set; }
    /// <summary>Parts of the look that are shown only at times.</summary>
    public List<VisualBotObject> visualObjs { get; } = [];

    void FindLooks()
    {
        mesh = Object.Get<Figure>();
        healthBar = Object.Get<HealthBar>();
        bloodShow = Object.Get<BloodShow>();
        wake = Object.Get<Wake>();
        initSize = mesh?.Size ?? 1;
        PlaceMarks();
    }

    /// <summary>Puts the health and the marks over the enemy's head, however big it is.</summary>
    protected void PlaceMarks()
    {
        if (mesh?.Picture is not { } picture) return;
        var (head, bar) = (mesh.Ground + picture.Box.Top / Figure.UnitsPerCell * initSize, (healthBar?.Height ?? 0) / Figure.UnitsPerCell);
        if (healthBar is not null) healthBar.Ground = head - bar / 2;
        if (bloodShow is not null) bloodShow.Ground = head - bar / 2;
        top = head - bar;
        botEffect.Ground = top - HalfMark * (0.2f + botEffect.Scale);
    }

    /// <summary>How many cells lower than over its head its marks stand, so that they can be read in the first row too.</summary>
    internal float Stoop => MathF.Max(0, highestMark - Position.X - top);

    /// <summary>
    /// True when an enemy further ahead, or a boss, stands so near that only its number and marks are shown. This one then
    /// shows only its bar.
    /// </summary>
    public bool IsInCrowd(float growth = 1)
    {
        foreach (var other in battlefield.listBots)
            if (other.botEffect.Order > botEffect.Order && other is { IsDie: false, healthBar.Enabled: true }
                && MathF.Abs(other.Position.Z - Position.Z) < RoomBeside * growth && MathF.Abs(other.BarHeight - BarHeight) < RoomAbove * growth) return true;
        return false;
    }

    float BarHeight => Position.X + top + Stoop;

    void ResetLooks()
    {
        mesh?.Reset();
        (shownState, isStanding) = (Look.Normal, false);
        highestMark = battlefield.blocks[0].Position.X - Headroom;
        // It grows while it comes out of its gate, or wherever it was called to.
        Grow(initSize * EmergeSize, 0);
        Grow(initSize, EmergeSeconds);
        ShowVisual();
        ShowHealthBar(true);
    }

    /// <summary>Shows or hides the health. On an opponent's board it is never shown.</summary>
    protected void ShowHealthBar(bool show)
    {
        show &= IsInMainBattlefield();
        if (healthBar is not null) healthBar.Enabled = show;
        if (bloodShow is not null) bloodShow.Enabled = show;
    }

    protected void Animate(string trigger) => mesh?.SetTrigger(trigger);

    protected void Grow(float size, float seconds) => mesh?.Resize(size, seconds);

    void ShowVisual()
    {
        foreach (var part in visualObjs)
        {
            if (part.range != BotAttributeType.NONE && part.obj.Get<RangeCircle>() is { } shape)
                shape.Radius = shape.IsSquare ? MathF.Ceiling(Attribute(part.range)) + HalfCell : Attribute(part.range);
            part.obj.SetActive(part.enableState);
        }
    }

    void HideVisual()
    {
        foreach (var part in visualObjs) part.obj.SetActive(false);
    }

    protected void OnOffVisual(VisualBot state, bool show)
    {
        foreach (var part in visualObjs)
        {
            if (part.type != state) continue;
            part.obj.SetActive(show);
            return;
        }
    }

    protected void ShowHit()
    {
        if (!ignoreHitAnim && !IsDie) Animate("isHitted");
    }

    protected virtual string DeathMotion => "isDie";

    protected void ShowDeath(string trigger)
    {
        if (mesh is not null) mesh.Speed = 1;
        Animate(trigger);
    }

    /// <summary>
    /// Moves the legs as fast as the enemy walks. If it stands still it only breathes, and if it is stunned it doesn't even
    /// do that.
    /// </summary>
    void ShowPace()
    {
        if (mesh is null || IsDie || currentHP <= 0) return;
        mesh.Speed = isStun ? 0 : _speed > 0 && _speed != _maxSpeed ? Math.Clamp(_speed / _maxSpeed, SlowestPace, QuickestPace) : 1;
        if (_speed <= 0 && !isStun) isStanding |= mesh.IsResting && mesh.Play(Standing);
        else if (isStanding)
        {
            isStanding = false;
            if (mesh.Shows(Standing)) Animate("isMove");
        }
    }

    /// <summary>Blue while the enemy is slowed. After a flash the figure returns to this look.</summary>
    public Look StateLook => IsSlow() && !IsHastenedBySlow ? Look.Cold : Look.Normal;

    void ShowState()
    {
        if (mesh is null || StateLook == shownState) return;
        mesh.Look = shownState = StateLook;
    }

    /// <summary>Draws enemies nearer to the base over those behind them, and turns the figure left or right.</summary>
    void UpdateSortingLayerByPos(Vector3 way)
    {
        if (mesh is null) return;
        mesh.Order = (int)(FrontOrder - OrderPerCell * MathF.Round(_aiGroundUnit.CalculateDisToEnd(), 2));
        if (wake is not null) wake.Order = mesh.Order;
        var marks = (IsBoss ? FrontOrder + mesh.Order : mesh.Order) * MarksOfEach;
        if (healthBar is not null) healthBar.Order = marks;
        if (bloodShow is not null) bloodShow.Order = marks + 1;
        botEffect.Order = marks + 2;
        if (MathF.Abs(way.Z) > MathF.Abs(way.X)) mesh.FacesLeft = way.Z < 0;
    }

    void ShowSinking(bool isInWater) => Grow(isInWater ? initSize * SunkSize : initSize, SinkSeconds);

    protected void ShakeForBoss()
    {
        if (IsBoss && IsInMainBattlefield()) CameraShake.Begin(BattleController.Instance!);
    }
}
