namespace WindingKeep.Players;

/// <summary>How much more damage the towers of an account deal when it usually clears a chapter, as careers on the bench show. Nothing else grows with it.</summary>
public static class AccountPower
{
    const float PerHardLevel = 0.75f;

    static readonly float[] atChapter = [1, 1.1f, 1.4f, 1.6f, 3.4f, 4.5f, 5.5f, 6.2f, 10.5f, 15];

    public static float Usual(int chapter, int hardLevel = 0) => atChapter[Math.Min(chapter, atChapter.Length - 1)] * (1 + PerHardLevel * hardLevel);
}
