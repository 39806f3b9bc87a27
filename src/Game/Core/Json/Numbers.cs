using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace WindingKeep.Core;

/// <summary>Writes decimals so that they can be told from whole numbers: 2.0, not 2.</summary>
sealed class FloatText : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();

    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WriteRawValue(DecimalText.Of(value.ToString("R", CultureInfo.InvariantCulture)), skipInputValidation: true);

    public override float ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        float.Parse(reader.GetString()!, CultureInfo.InvariantCulture);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.ToString("R", CultureInfo.InvariantCulture));
}

sealed class DoubleText : JsonConverter<double>
{
    public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();

    public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
        writer.WriteRawValue(DecimalText.Of(value.ToString("R", CultureInfo.InvariantCulture)), skipInputValidation: true);
}

static class DecimalText
{
    public static string Of(string digits) =>
        digits.AsSpan().IndexOfAny('.', 'E') >= 0 ? digits
        : char.IsAsciiDigit(digits[^1]) ? digits + ".0"
        : throw new JsonException($"{digits} cannot be written as a number");
}

/// <summary>All stored times are UTC, written without a zone and to the millisecond.</summary>
sealed class UtcTime : JsonConverter<DateTime>
{
    const string Format = "yyyy-MM-ddTHH:mm:ss.fff";

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        DateTime.Parse(reader.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue((value.Kind == DateTimeKind.Local ? value.ToUniversalTime() : value).ToString(Format, CultureInfo.InvariantCulture));
}
