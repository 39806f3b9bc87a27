namespace WindingKeep.Interface.Kit;

/// <summary>The colours of texts and grounds.</summary>
public static class Ink
{
    public static readonly SKColor
        Outline = new(0xFF2D1B45), White = SKColors.White,
        Paper = new(0xFF4A3A6B), Soft = new(0xFF7D6C94), Gain = new(0xFF2F9A3A), Loss = new(0xFFD23645),
        Gold = new(0xFFFFD84A), Good = new(0xFF8FE63A), Missing = new(0xFFFF6A5E),
        Ground = new(0xFF1A1033);
}

/// <summary>Names of the colours in which pictures can be painted.</summary>
public static class Tint
{
    public const string Green = "green", Blue = "blue", Yellow = "yellow", Red = "red", Grey = "grey", Purple = "purple", Gold = "gold",
        Night = "night", Paper = "paper", Plain = "plain", Good = "good", Violet = "violet",
        Common = "Common", Rare = "Rare", Epic = "Epic", Legendary = "Legendary";

    /// <summary>The colour of the ribbon above something of a quality.</summary>
    public static string RibbonOf(string quality) => quality switch
    {
        Common => Grey,
        Epic => Purple,
        Legendary => Gold,
        _ => Blue,
    };
}

/// <summary>The text styles of the interface.</summary>
public static class Letters
{
    /// <summary>White with an outline, for texts on scenery and colour.</summary>
    public static TextStyle Bright(float size, TextAlign align = TextAlign.Centre) => new() { Size = size, Align = align };

    /// <summary>Dark without an outline, for reading on paper.</summary>
    public static TextStyle Dark(float size = 36, TextAlign align = TextAlign.Start) =>
        new() { Size = size, Align = align, Colour = Ink.Paper, IsOutlined = false, IsExtraBold = false };

    /// <summary>For less important texts on paper.</summary>
    public static TextStyle Soft(float size = 36, TextAlign align = TextAlign.Start) => Dark(size, align) with { Colour = Ink.Soft };

    /// <summary>For numbers and tabs on paper.</summary>
    public static TextStyle Strong(float size = 40, TextAlign align = TextAlign.Start) => Dark(size, align) with { IsExtraBold = true };
}
