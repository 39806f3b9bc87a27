namespace WindingKeep.Players;

/// <summary>How much more damage the towers of an account deal when it usually comes to a chapter. Nothing else grows with it.</summary>
public static class AccountPower
{
    const float PerHardLevel = 0.75f;

    static readonly float[] atChapter = [1, 1.4f, 1.9f, 4, 5, 6.2f, 9.5f, 15, 16.5f, 30];

    public static float Usual(int chapter, int hardLevel = 0) => atChapter[Math.Min(chapter, atChapter.Length - 1)] * (1 + PerHardLevel * hardLevel);
}
