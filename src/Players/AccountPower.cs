namespace WindingKeep.Players;

/// <summary>How much more damage the towers of an account deal when it usually clears a chapter, as careers on the bench show. Nothing else grows with it.</summary>
public static class AccountPower
{
    const float PerHardLevel = 0.75f;

    static readonly float[] atChapter = [1, 1.1f, 1.4f, 1.9f, 3.6f, 5, 6, 6.6f, 12.5f, 18.5f];

    public static float Usual(int chapter, int hardLevel = 0) => atChapter[Math.Min(chapter, atChapter.Length - 1)] * (1 + PerHardLevel * hardLevel);
}
