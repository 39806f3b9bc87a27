/*
 * The factory makes one Bag converter for each reward type. Reading offers each key to ReadOwn
 * first and treats what is left as a reward code with a count. Writing puts codes and own members
 * side by side in one object, so a code equal to an own member's name would not be read back as a
 * count.
 */
namespace WindingKeep.Core;

/// <summary>Reads and writes a reward bag as an object whose keys are reward codes, beside the bag's few members of its own.</summary>
sealed class RewardText : JsonConverterFactory
{
    /// <summary>
    /// Takes in derived types too, so GeneralReward and ChestReward both come here.
    /// </summary>
    public override bool CanConvert(Type type) => typeof(RewardChung).IsAssignableFrom(type);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Bag<>).MakeGenericType(type))!;

    sealed class Bag<T> : JsonConverter<T> where T : RewardChung, new()
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("A reward must be an object");
            var bag = new T();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = reader.GetString()!;
                // Moves from the key to its value, where ReadOwn and the count check expect the
                // reader. Each branch must leave it on the value's last token, since the loop's
                // next Read has to find a key or the closing brace.
                reader.Read();
                if (ReadOwn(ref reader, bag, name, options)) continue;
                // Any whole number is a count. Other values are no rewards and are skipped.
                if (reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out var count)) bag[name] = count;
                else reader.Skip();
            }
            return bag;
        }

        static bool ReadOwn(ref Utf8JsonReader reader, RewardChung bag, string name, JsonSerializerOptions options)
        {
            // The bag's type decides along with the key: "Source" in a ChestReward is not an own
            // member and goes on to the count check.
            switch (bag, name)
            {
                case (GeneralReward reward, "Chests"):
                    var chests = JsonSerializer.Deserialize<ChestReward[]>(ref reader, options);
                    // An empty array becomes null, so both mean a reward without chests.
                    reward.Chests = chests is { Length: > 0 } ? chests : null;
                    return true;
                case (GeneralReward reward, "Name"): reward.Name = reader.GetString(); return true;
                case (GeneralReward reward, "Source"): reward.Source = reader.GetString(); return true;
                case (ChestReward chest, "Name"): chest.Name = reader.GetString() ?? ""; return true;
                default: return false;
            }
        }

        public override void Write(Utf8JsonWriter writer, T bag, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            // A chest's name is written even when empty, unlike the members in WriteOwn, which are
            // left out when empty.
            if (bag is ChestReward chest) writer.WriteString("Name", chest.Name);
            foreach (var (code, count) in bag) writer.WriteNumber(code, count);
            if (bag is GeneralReward reward) WriteOwn(writer, reward, options);
            writer.WriteEndObject();
        }

        static void WriteOwn(Utf8JsonWriter writer, GeneralReward reward, JsonSerializerOptions options)
        {
            if (reward.Chests is { Length: > 0 } chests)
            {
                writer.WritePropertyName("Chests");
                // Passing the same options brings each chest back to this converter.
                JsonSerializer.Serialize(writer, chests, options);
            }
            if (!string.IsNullOrEmpty(reward.Source)) writer.WriteString("Source", reward.Source);
            if (!string.IsNullOrEmpty(reward.Name)) writer.WriteString("Name", reward.Name);
        }
    }
}
