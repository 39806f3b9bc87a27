namespace WindingKeep.Interface.Kit;

/// <summary>One thing that the player has won: its picture, how many, and the colour of its quality.</summary>
public readonly record struct Prize(string Picture, string Count, string Colour = Tint.Epic, bool IsNew = false)
{
    /// <summary>The name below the prize. Only towers have one.</summary>
    public string? Name { get; init; }
}
