namespace WindingKeep.Tables;

/// <summary>The values of one attribute in thousandths, by card level or by merge level.</summary>
public class TowerAttribute
{
    public const int MergeLevels = 7;

    public AttributeType attributeType;
    public List<int> value = [];

    public TowerAttribute() { }

    public TowerAttribute(AttributeType type) => attributeType = type;

    public TowerAttribute(AttributeType type, int same)
    {
        attributeType = type;
        value = [.. Enumerable.Repeat(same, MergeLevels)];
    }

    public TowerAttribute(AttributeType type, List<int> multipliers, int ratio)
    {
        attributeType = type;
        value = multipliers.ConvertAll(m => Thousandths.Times(m, ratio));
    }

    public TowerAttribute(TowerAttribute other) => (attributeType, value) = (other.attributeType, [.. other.value]);

    /// <summary>Adds another attribute's values to these. Where only one of them has a value, nothing changes.</summary>
    public void AddStackValue(TowerAttribute other)
    {
        for (var i = 0; i < Math.Min(value.Count, other.value.Count); i++) value[i] += other.value[i];
    }
}

/// <summary>Calculates with values in thousandths. Always use these methods, so that all parts of the game get exactly the same digits.</summary>
public static class Thousandths
{
    /// <summary>Multiplies a value by a multiplier in thousandths, in single precision, and cuts the result to a whole number.</summary>
    public static int Times(int multiplier, int value) => (int)(multiplier / 1000f * value);

    /// <summary>Converts a value to what battles use, cut to two decimals.</summary>
    public static float ToFloat(int value) => value / 10 / 100f;
}
