namespace WindingKeep.Engine;

public enum TextAlign { Start, Centre, End }

/// <summary>How a label looks. Start is the left in scripts that run to the right, and the right in the others.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 36;
    public SKColor Colour { get; init; } = SKColors.White;
    /// <summary>Where given, the letters run from the colour above to this one below.</summary>
    public SKColor? Below { get; init; }
    /// <summary>White letters on pictures have a dark outline; text on paper has none.</summary>
    public bool IsOutlined { get; init; } = true;
    public SKColor Outline { get; init; } = new(0xFF2D1B45);
    /// <summary>In letter sizes, both edges together.</summary>
    public float OutlineWidth { get; init; } = 0.22f;
    public bool IsExtraBold { get; init; } = true;
    public TextAlign Align { get; init; } = TextAlign.Centre;
    public float LineHeight { get; init; } = 1.32f;
    /// <summary>Text of another player: tags in it are shown as they stand.</summary>
    public bool IsPlain { get; init; }
    /// <summary>Somebody's own words, in whatever language: their first letter decides which way they run.</summary>
    public bool IsSpoken { get; init; }
    /// <summary>Is being typed: words keep their lines while more come.</summary>
    public bool IsTyped { get; init; }
}
