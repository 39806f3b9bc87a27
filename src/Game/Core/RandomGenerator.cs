namespace WindingKeep.Core;

/// <summary>A random yes or no, with a chance in percent.</summary>
public abstract class RandomGenerator(int prob)
{
    public int Prob { get; protected set; } = prob;

    public abstract bool CheckRandom();
}

public sealed class TrueRandomGenerator(int prob) : RandomGenerator(prob)
{
    public override bool CheckRandom() => World.Current.Random.Float() <= Prob / 100f;
}

/// <summary>
/// Raises the chance with every failure, so that streaks of luck or bad luck stay short. In the long run the chance is the one
/// given.
/// </summary>
public sealed class PseudoRandomGenerator : RandomGenerator
{
    const int Least = 1, Most = 40;

    static readonly float[] PRDConstants =
    [
        0.000156f, 0.00062f, 0.00139f, 0.002446f, 0.0038f, 0.005441f, 0.007369f, 0.009549f, 0.012009f, 0.01475f,
        0.017745f, 0.02095f, 0.024492f, 0.02824f, 0.03221f, 0.03641f, 0.0409f, 0.04562f, 0.05061f, 0.0557f,
        0.06109f, 0.066704f, 0.0725f, 0.0785f, 0.08475f, 0.09111f, 0.09771f, 0.1046f, 0.1118f, 0.11895f,
        0.1263f, 0.13388f, 0.14171f, 0.149671f, 0.157889f, 0.16626f, 0.17478f, 0.1835f, 0.19245f, 0.20096f,
    ];

    /// <summary>Rolls since the last success.</summary>
    int curN;

    public PseudoRandomGenerator(int prob) : base(prob)
    {
        if (prob is >= Least and <= Most) return;
        World.Current.Log.Error("Out of range PseudoRandomGenerator. Now only support 1% - 40% ");
        Prob = Math.Clamp(prob, Least, Most);
    }

    public override bool CheckRandom()
    {
        curN++;
        if (World.Current.Random.Float() > PRDConstants[Prob - 1] * curN) return false;
        curN = 0;
        return true;
    }
}
