namespace WindingKeep.Services;

/// <summary>A funny scene of about eight seconds without words, in front of a painted set.</summary>
public sealed record Sketch(string Name, string Set, Func<TheatreStage, IEnumerator<Wait>> Play)
{
    public static readonly IReadOnlyList<Sketch> All =
    [
        new("Bear", "hills", BraveBear.Play),
        new("Chest", "night", HungryChest.Play),
        new("Rock", "peaks", KingOfTheRock.Play),
        new("Sneeze", "night", SleepingBear.Play),
    ];
}
