namespace WindingKeep.Services;

/// <summary>Some eight seconds that are funny without a word, before a painted set.</summary>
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
