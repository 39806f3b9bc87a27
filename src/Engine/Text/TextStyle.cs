namespace WindingKeep.Engine;

public enum TextAlign { Start, Centre, End }

/// <summary>
/// How the text of a label looks. As an alignment, Start is the left in scripts that run to the right, and the
/// right in the others.
/// </summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 36;
    public SKColor Colour { get; init; } = SKColors.White;
    /// <summary>The colour at the bottom of the letters, into which <see cref="Colour"/> blends; null for a single colour.</summary>
    public SKColor? Below { get; init; }
    /// <summary>True for letters on pictures, which get a dark outline; false for text on paper.</summary>
    public bool IsOutlined { get; init; } = true;
    public SKColor Outline { get; init; } = new(0xFF2D1B45);
    /// <summary>In letter sizes, for both edges together.</summary>
    public float OutlineWidth { get; init; } = 0.22f;
    public bool IsExtraBold { get; init; } = true;
    public TextAlign Align { get; init; } = TextAlign.Centre;
    public float LineHeight { get; init; } = 1.32f;
    /// <summary>True for text of other players: tags in it are shown as they stand.</summary>
    public bool IsPlain { get; init; }
    /// <summary>True for a player's own words, which can be in any language: their first letter decides in which direction they run.</summary>
    public bool IsSpoken { get; init; }
    /// <summary>True for text that is being typed: its lines aren't balanced, so that words keep their lines while more come.</summary>
    public bool IsTyped { get; init; }
}
