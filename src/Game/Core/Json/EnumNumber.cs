using System.Runtime.CompilerServices;

namespace WindingKeep.Core;

/// <summary>
/// Reads and writes enumerations as whole numbers. The built-in converter also learns the names of their members, which delays
/// the start.
/// </summary>
sealed class EnumNumber : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum && Enum.GetUnderlyingType(type) == typeof(int);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Number<>).MakeGenericType(type))!;

    sealed class Number<T> : JsonConverter<T> where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var number = reader.GetInt32();
            return Unsafe.As<int, T>(ref number);
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Unsafe.As<T, int>(ref value));
    }
}
