namespace WindingKeep.Services;

/// <summary>A funny scene of about eight seconds without words, in front of a painted set.</summary>
public sealed record Sketch(string Name, string Set, Func<TheatreStage, IEnumerator<Wait>> Play)
{
    public static readonly IReadOnlyList<Sketch> All =
    [
        new("Bear", "hills", BraveBear.Play),
        new("Chest", "night", HungryChest.Play),
        new("Egg", "hills", Sharpshooter.Play),
        new("Fin", "hills", FalseFin.Play),
        new("Hat", "night", TallHat.Play),
        new("Magnet", "peaks", MagneticCharm.Play),
        new("Rock", "peaks", KingOfTheRock.Play),
        new("Sneeze", "night", SleepingBear.Play),
        new("Snow", "peaks", Snowball.Play),
        new("Tree", "night", WalkingForest.Play),
    ];
}
