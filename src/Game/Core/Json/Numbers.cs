/*
 * The two converters read numbers in the usual way, but write the round-trip text of a value after
 * DecimalText has marked it as a decimal.
 */
namespace WindingKeep.Core;

/// <summary>Writes decimals with a point or an exponent, so that they can be told from whole numbers: 2.0, not 2.</summary>
sealed class FloatText : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();

    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WriteRawValue(DecimalText.Of(value.ToString("R")), skipInputValidation: true);
}

sealed class DoubleText : JsonConverter<double>
{
    public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();

    public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
        writer.WriteRawValue(DecimalText.Of(value.ToString("R")), skipInputValidation: true);
}

static class DecimalText
{
    /// <summary>
    /// 2 becomes 2.0, while 2.5 and 1E+20 stay as they are. NaN and the infinities end in no digit
    /// and throw here, which matters because the callers write the text raw, without validation.
    /// </summary>
    public static string Of(string digits) =>
        digits.AsSpan().IndexOfAny('.', 'E') >= 0 ? digits
        : char.IsAsciiDigit(digits[^1]) ? digits + ".0"
        : throw new JsonException($"{digits} cannot be written as a number");
}
