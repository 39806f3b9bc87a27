using Topten.RichTextKit;

namespace WindingKeep.Engine;

/// <summary>A text laid out within a width, in canvas units. It is drawn once into an image and then only copied.</summary>
public sealed class TextLayout
{
    const float IconSize = 1.36f, IconAdvance = 1.66f;
    const float OutlineDrop = 0.07f;
    // The distance from the highest to the lowest letter of the typeface, in letter sizes. With less line height, letters stick out of their box.
    const float LetterHeight = 1.362f;
    // This dash keeps the place of an icon. In the game's typefaces it is exactly as wide as the size of the letters.
    const string IconPlace = "\u2014";
    const int BalanceSteps = 6;
    const float LeastCompany = 0.5f;

    readonly TextBlock letters;
    readonly List<(int At, Picture Icon)> icons = [];
    readonly TextStyle style;
    readonly float size;
    float aside;

    public TextLayout(string text, TextStyle style, float width, PictureLibrary pictures, bool rightToLeft = false, float? size = null, int? mostLines = null)
    {
        this.style = style;
        this.size = size ?? style.Size;
        var runs = RichText.Parse(text, style.IsPlain);
        letters = Block(width, rightToLeft, mostLines);
        letters.BaseDirection = style.IsSpoken ? TextDirection.Auto : rightToLeft && ReadsFromRight(runs) ? TextDirection.RTL : TextDirection.LTR;
        foreach (var run in runs)
        {
            if (run.Icon is null)
            {
                letters.AddText(run.Text, Style(run.Colour ?? style.Colour));
                continue;
            }
            icons.Add((letters.Length, pictures.Get("icons/" + run.Icon)));
            var place = Style(SKColors.Transparent);
            place.LetterSpacing = this.size * (IconAdvance - 1);
            letters.AddText(IconPlace, place);
        }
    }

    public float Width => letters.MeasuredWidth;
    public float Height => letters.MeasuredHeight;
    public int Lines => letters.Lines.Count;
    /// <summary>True when the text ends in dots. A text that just fills all its lines isn't cut.</summary>
    public bool IsCut => letters.Truncated && letters.Lines[^1].Runs.Any(static run => run.RunKind == FontRunKind.Ellipsis);
    public float Size => size;

    /// <summary>
    /// Breaks the lines so that no last word stands alone. Centred lines also become about equally long, and a number stays
    /// with the word before it.
    /// </summary>
    public TextLayout Balance()
    {
        if (letters.MaxWidth is not { } width || Lines < 2 || letters.Truncated) return this;
        if (style.Align != TextAlign.Centre) return style.IsTyped || !IsOneWord(letters.Lines[^1]) ? this : GiveCompany(width);
        var (lines, tooNarrow, enough) = (Lines, width / 2, width);
        for (var i = 0; i < BalanceSteps; i++)
        {
            var tried = (tooNarrow + enough) / 2;
            letters.MaxWidth = tried;
            if (Lines == lines && Width <= tried && letters.Lines.Skip(1).All(line => !BeginsWithNumber(line) && !IsBroken(line.Start))) enough = tried;
            else tooNarrow = tried;
        }
        letters.MaxWidth = enough;
        aside = (width - enough) / 2;
        return this;
    }

    /// <summary>Moves the last word but one to the last line, if that costs no further line.</summary>
    TextLayout GiveCompany(float width)
    {
        var (lines, narrow, wide, best) = (Lines, width * LeastCompany, width, width);
        for (var i = 0; i < BalanceSteps; i++)
        {
            var tried = (narrow + wide) / 2;
            letters.MaxWidth = tried;
            if (Lines == lines && IsOneWord(letters.Lines[^1])) wide = tried;
            else (narrow, best) = (tried, Lines == lines && Width <= tried ? tried : best);
        }
        letters.MaxWidth = best;
        if (letters.Alignment == TextAlignment.Right) aside = width - best;
        return this;
    }

    static bool IsOneWord(TextLine line) => line.Runs.All(static run => !run.CodePoints.Contains(' '));

    /// <summary>True when a word that is wider than the lines was broken at this place.</summary>
    bool IsBroken(int place)
    {
        foreach (var run in letters.StyleRuns)
            if (place - 1 >= run.Start && place - 1 < run.End) return char.IsLetter((char)run.CodePoints[place - 1 - run.Start]);
        return false;
    }

    static bool BeginsWithNumber(TextLine line) => line.Runs is [{ CodePoints: { Length: > 0 } first }, ..] && first[0] is >= '0' and <= '9';

    /// <summary>
    /// True when the text runs from the right on a mirrored screen: when it has letters of such a script, or is a number with
    /// an icon, like "x5" or "48K". Names, "+1.3" and "20%" keep their order.
    /// </summary>
    static bool ReadsFromRight(List<TextRun> runs)
    {
        var (hasIcon, hasWord, wasLetter) = (false, false, false);
        foreach (var run in runs)
        {
            hasIcon |= run.Icon is not null;
            foreach (var letter in run.Text)
            {
                if (IsFromRight(letter)) return true;
                var isLetter = char.IsLetter(letter);
                hasWord |= isLetter && wasLetter;
                wasLetter = isLetter;
            }
        }
        return hasIcon && !hasWord;
    }

    /// <summary>True for a letter of a script that is read from the right.</summary>
    internal static bool IsFromRight(char letter) => letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFEFC';

    TextBlock Block(float width, bool rightToLeft, int? mostLines) => new()
    {
        FontMapper = GameFonts.Instance,
        MaxWidth = float.IsFinite(width) && width > 0 ? width : null,
        MaxLines = mostLines,
        Alignment = (style.Align, rightToLeft) switch
        {
            (TextAlign.Centre, _) => TextAlignment.Center,
            (TextAlign.Start, false) or (TextAlign.End, true) => TextAlignment.Left,
            _ => TextAlignment.Right,
        },
    };

    Style Style(SKColor colour) => new()
    {
        FontFamily = "Open Sans",
        FontSize = size,
        FontWeight = style.IsExtraBold ? 800 : 700,
        TextColor = colour,
        LineHeight = style.LineHeight / LetterHeight,
    };

    /// <summary>Returns the place of the caret before a letter: counted from the left of the box, and in the middle of its line.</summary>
    public SKPoint CaretAt(int letter)
    {
        FontRun? last = null;
        foreach (var run in letters.FontRuns)
        {
            if (letter >= run.Start && letter < run.End) return Place(run, letter);
            if (last is null || run.End > last.End) last = run;
        }
        return last is null ? SKPoint.Empty : Place(last, last.End);

        SKPoint Place(FontRun run, int letter) => new(aside + run.GetXCoordOfCodePointIndex(letter), run.Line.YCoord + run.Line.Height / 2);
    }

    /// <summary>Returns the number of letters before a place of the box.</summary>
    public int LetterAt(float x, float y) => Math.Max(0, letters.HitTest(x - aside, y).ClosestCodePointIndex);

    /// <summary>Returns the first and the last place for the caret in the line of a letter.</summary>
    public (int First, int Last) LineOf(int letter)
    {
        foreach (var line in letters.Lines)
            if (letter < line.End && line.NextLine is not null) return (line.Start, line.End - 1);
        return letters.Lines is [.., var last] ? (last.Start, last.End) : default;
    }

    /// <summary>Colours the ground behind some letters.</summary>
    public void DrawMark(SKCanvas canvas, int from, int to, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour };
        foreach (var run in letters.FontRuns)
        {
            var (first, last) = (Math.Max(from, run.Start), Math.Min(to, run.End));
            if (first >= last) continue;
            var (x, end) = (run.GetXCoordOfCodePointIndex(first), run.GetXCoordOfCodePointIndex(last));
            canvas.DrawRect(aside + MathF.Min(x, end), run.Line.YCoord, MathF.Abs(end - x), run.Line.Height, paint);
        }
    }

    /// <summary>Draws with the upper left corner of the box at the origin, in canvas units.</summary>
    public void Draw(SKCanvas canvas)
    {
        var options = new TextPaintOptions { Edging = SKFontEdging.Antialias, SubpixelPositioning = true, Hinting = SKFontHinting.None };
        canvas.Save();
        canvas.Translate(aside, 0);
        if (style.IsOutlined) DrawOutline(canvas);
        if (style.Below is { } below) DrawGradient(canvas, below, options);
        else letters.Paint(canvas, SKPoint.Empty, options);
        foreach (var (at, icon) in icons) DrawIcon(canvas, at, icon);
        canvas.Restore();
    }

    void DrawGradient(SKCanvas canvas, SKColor below, TextPaintOptions options)
    {
        canvas.SaveLayer();
        letters.Paint(canvas, SKPoint.Empty, options);
        using var gradient = SKShader.CreateLinearGradient(new SKPoint(0, Height * 0.25f), new SKPoint(0, Height * 0.8f), [style.Colour, below], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = gradient, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawRect(-size, -size, letters.MeasuredWidth + letters.MeasuredPadding.Left + 2 * size, Height + 2 * size, paint);
        canvas.Restore();
    }

    /// <summary>Draws the letters with round, wide edges, twice: once a little lower, like a shadow.</summary>
    void DrawOutline(SKCanvas canvas)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = style.Outline, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = size * style.OutlineWidth, StrokeJoin = SKStrokeJoin.Round,
        };
        foreach (var run in letters.FontRuns)
        {
            if (run.Style.TextColor.Alpha == 0 || run.Glyphs.Length == 0) continue;
            using var font = new SKFont(run.Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None };
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(run.Glyphs.AsSpan(), font, run.GlyphPositions.AsSpan());
            using var blob = builder.Build();
            if (blob is null) continue;
            canvas.DrawText(blob, 0, size * OutlineDrop, paint);
            canvas.DrawText(blob, 0, 0, paint);
        }
    }

    void DrawIcon(SKCanvas canvas, int at, Picture icon)
    {
        if (PlaceOf(at) is not { } place) return;
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(size * IconSize / icon.Box.Width);
        icon.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Returns the middle of an icon's place, or null when it was cut off. It is taken from the run, which the icon has to
    /// itself, because the alignment of the text moves the letter within its spacing.
    /// </summary>
    SKPoint? PlaceOf(int letter)
    {
        foreach (var run in letters.FontRuns)
            if (letter >= run.Start && letter < run.End) return new SKPoint(run.XCoord + run.Width / 2, run.Line.YCoord + run.Line.Height / 2);
        return null;
    }

    /// <summary>The space that outlines need around the measured box.</summary>
    public float Margin => size * ((style.IsOutlined ? style.OutlineWidth + OutlineDrop : 0.1f) + MathF.Max(0, LetterHeight - style.LineHeight) / 2);
}
