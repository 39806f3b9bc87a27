namespace WindingKeep.Engine;

/// <summary>A text of the interface. It is laid out again only when it or its box changes.</summary>
public sealed class Label : Graphic, IResized, IPreferredSize
{
    static readonly SKColor markColour = new(0xFFA9D2FF);

    string text = "";
    (int From, int To) marked;
    TextStyle style = new();
    bool wraps;
    TextLayout? layout;

    public string Text { get => text; set => Set(ref text, value); }

    public TextStyle Style { get => style; set => Set(ref style, value); }

    /// <summary>True when a long text takes more lines before it shrinks.</summary>
    public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>The range of letters with a coloured background.</summary>
    public (int From, int To) Marked
    {
        get => marked;
        set
        {
            if (marked == value) return;
            marked = value;
            Repaint();
        }
    }

    /// <summary>Returns the number of letters before a place of the canvas.</summary>
    public int LetterAt(Vector2 canvasPlace)
    {
        var (min, size) = Rect.OnCanvas;
        return Layout.LetterAt(canvasPlace.X - min.X, min.Y + size.Y / 2 + Layout.Height / 2 - canvasPlace.Y);
    }

    /// <summary>The direction in which the game's language is read. It also decides where texts are aligned.</summary>
    public static WorldLocal<Direction> Reading { get; } = new(() => new Direction());

    public sealed class Direction
    {
        public bool RightToLeft { get; set; }
    }

    /// <summary>The text as it is laid out in its box.</summary>
    public TextLayout Layout => layout ??= TextFit.Fit(text, style, Rect.Width, Rect.Height, wraps, World.Resources.Pictures, Reading.In(World).RightToLeft);

    /// <summary>True when the text doesn't fit even in its smallest size and ends in dots.</summary>
    public bool IsCut => text.Length > 0 && Layout.IsCut;

    /// <summary>Width of the text on one line, without shrinking.</summary>
    public float PreferredWidth => new TextLayout(text, style, 0, World.Resources.Pictures).Width;

    /// <summary>Height of the text at the box's width, without shrinking.</summary>
    public float PreferredHeight => new TextLayout(text, style, Rect.Width, World.Resources.Pictures).Height;

    Vector2 IPreferredSize.PreferredSize => new(PreferredWidth, PreferredHeight);

    void IResized.OnResized() => OnChanged();

    protected override void OnChanged()
    {
        layout = null;
        Repaint();
        if (Object is not null && Object.Rect is not null) LayoutQueue.Mark(Object);
    }

    protected override void Renew(Painter painter, float scale)
    {
        Baked = null;
        if (text.Length == 0) return;
        var margin = Layout.Margin;
        var width = MathF.Max(Rect.Width, Layout.Width);
        Baked = Sheet.Bake(new SKRect(-margin * scale, -margin * scale, (width + margin) * scale, (Layout.Height + margin) * scale), canvas =>
        {
            canvas.Scale(scale);
            if (marked.From < marked.To) Layout.DrawMark(canvas, marked.From, marked.To, markColour);
            Layout.Draw(canvas);
        });
    }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (Baked is null) return;
        var (size, own) = (Rect.Size, Rect.Pivot);
        // Moved up a little, because letters hang below the middle of their line.
        var top = (1 - own.Y) * size.Y - (size.Y - Layout.Height) / 2 + Layout.Size * 0.03f;
        var at = pivot + new Vector2(-own.X * size.X, top) * Settled;
        painter.Copy(Baked, at.X, at.Y);
    }
}
