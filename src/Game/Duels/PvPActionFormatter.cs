using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace WindingKeep.Duels;

/// <summary>Sends an action as an array of seven values. Also reads longer arrays, from newer games, and shorter ones, from older games.</summary>
public sealed class PvPActionFormatter : IMessagePackFormatter<PvPAction>
{
    const int Fields = 7;

    /// <summary>Used by the game and the server.</summary>
    public static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard
        .WithResolver(CompositeResolver.Create([new PvPActionFormatter(), new Parcel()], [BuiltinResolver.Instance, PrimitiveObjectResolver.Instance]))
        .WithSecurity(MessagePackSecurity.UntrustedData);

    public void Serialize(ref MessagePackWriter writer, PvPAction value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(Fields);
        writer.Write(value.id);
        writer.Write(value.bTime);
        writer.Write(value.gid);
        writer.Write((int)value.action);
        Write(ref writer, value.iParams, options);
        Write(ref writer, value.fParams, options);
        Write(ref writer, value.sParams, options);
    }

    public PvPAction Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil()) throw new MessagePackSerializationException("typecode is null, struct not supported");
        options.Security.DepthStep(ref reader);
        var action = new PvPAction();
        var count = reader.ReadArrayHeader();
        for (var i = 0; i < count; i++)
            switch (i)
            {
                case 0: action.id = reader.ReadInt32(); break;
                case 1: action.bTime = reader.ReadSingle(); break;
                case 2: action.gid = reader.ReadInt64(); break;
                case 3: action.action = (ENetAction)reader.ReadInt32(); break;
                case 4: action.iParams = Read<int>(ref reader, options); break;
                case 5: action.fParams = Read<float>(ref reader, options); break;
                case 6: action.sParams = Read<string?>(ref reader, options); break;
                default: reader.Skip(); break;
            }
        reader.Depth--;
        return action;
    }

    static void Write<T>(ref MessagePackWriter writer, T[]? values, MessagePackSerializerOptions options) =>
        options.Resolver.GetFormatterWithVerify<T[]?>().Serialize(ref writer, values, options);

    static T[]? Read<T>(ref MessagePackReader reader, MessagePackSerializerOptions options) =>
        options.Resolver.GetFormatterWithVerify<T[]?>().Deserialize(ref reader, options);

    /// <summary>Reads a list of actions, but not an endless one: an empty action is one byte on the wire and far more in memory.</summary>
    sealed class Parcel : IMessagePackFormatter<PvPAction[]?>
    {
        /// <summary>More than a whole duel has.</summary>
        const int MostActions = 1 << 13;

        readonly ArrayFormatter<PvPAction> plain = new();

        public void Serialize(ref MessagePackWriter writer, PvPAction[]? value, MessagePackSerializerOptions options) => plain.Serialize(ref writer, value, options);

        public PvPAction[]? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
        {
            var ahead = reader.CreatePeekReader();
            if (!ahead.TryReadNil() && ahead.ReadArrayHeader() > MostActions) throw new MessagePackSerializationException("The parcel holds too many actions");
            return plain.Deserialize(ref reader, options);
        }
    }
}
