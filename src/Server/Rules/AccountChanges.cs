using System.Text.Json;

namespace WindingKeep.Server;

/// <summary>Finds out what a rule has changed in an account, so that no rule has to say it: the texts that are kept before and after are compared.</summary>
static class AccountChanges
{
    static readonly byte[] nothing = """{"Account":{}}"""u8.ToArray();

    /// <summary>Adds all that has changed to what an answer brings.</summary>
    /// <param name="before">What the game knows, nothing when it has missed something: then it hears all of it anew.</param>
    public static void AddTo(UserInfoResponse answer, Visit visit, byte[]? before, byte[] after)
    {
        var changed = new List<byte>();
        var old = new Members(before ?? nothing);
        var now = new Members(after);
        while (now.Next())
        {
            if (old.Next() && old.Current.SequenceEqual(now.Current)) continue;
            changed.Add((byte)(changed.Count == 0 ? '{' : ','));
            changed.AddRange(now.Current);
        }
        if (changed.Count > 0)
        {
            changed.Add((byte)'}');
            var parts = Json.Read<UserInfo>(changed.ToArray())!;
            answer.UInfo ??= visit.Parts();
            foreach (var part in AccountPart.All) part.Copy(parts, answer.UInfo);
        }
        if (visit.HasMail || before is null) (answer.UInfo ??= visit.Parts()).ListMails = visit.Town.Mailbox.Of(visit.Account.GID, visit.Now);
    }

    /// <summary>What an account consists of, in the order in which it is always written: each member with its name.</summary>
    ref struct Members
    {
        readonly ReadOnlySpan<byte> state;
        Utf8JsonReader reader;

        public Members(byte[] state)
        {
            this.state = state;
            reader = new Utf8JsonReader(state);
            reader.Read();
            while (reader.Read() && !reader.ValueTextEquals(nameof(PlayerState.Account))) reader.Skip();
            reader.Read();
        }

        public ReadOnlySpan<byte> Current { get; private set; }

        public bool Next()
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.PropertyName) return false;
            var start = (int)reader.TokenStartIndex;
            reader.Skip();
            Current = state[start..(int)reader.BytesConsumed];
            return true;
        }
    }
}
