namespace WindingKeep.Players;

/// <summary>
/// How many times more damage the towers of an account deal when it usually clears a chapter, as careers on the bench show.
/// Nothing else grows with the account.
/// </summary>
public static class AccountPower
{
    const float PerHardLevel = 0.75f;

    static readonly float[] atChapter = [1, 1.1f, 1.4f, 2.5f, 4, 4.8f, 5.6f, 6, 10.5f, 17];

    public static float Usual(int chapter, int hardLevel = 0) => atChapter[Math.Min(chapter, atChapter.Length - 1)] * (1 + PerHardLevel * hardLevel);
}
