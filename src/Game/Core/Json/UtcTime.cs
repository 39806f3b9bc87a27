namespace WindingKeep.Core;

/// <summary>Writes times in UTC, without a zone and to the millisecond. A time that names no zone is read as UTC.</summary>
sealed class UtcTime : JsonConverter<DateTime>
{
    const string Format = "yyyy-MM-ddTHH:mm:ss.fff";

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String
        && DateTime.TryParse(reader.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? time : throw new JsonException("A time must be a text like 2026-01-31T10:00:00.000");

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue((value.Kind == DateTimeKind.Local ? value.ToUniversalTime() : value).ToString(Format));
}
