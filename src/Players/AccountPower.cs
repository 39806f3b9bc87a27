namespace WindingKeep.Players;

/// <summary>How much more damage the towers of an account deal when it usually comes to a chapter. Nothing else grows with it.</summary>
public static class AccountPower
{
    const float PerHardLevel = 0.75f;

    static readonly float[] atChapter = [1, 1.12f, 1.4f, 1.75f, 2.2f, 2.75f, 3.4f, 4.2f, 5.2f, 6.4f];

    public static float Usual(int chapter, int hardLevel = 0) => atChapter[Math.Min(chapter, atChapter.Length - 1)] * (1 + PerHardLevel * hardLevel);
}
