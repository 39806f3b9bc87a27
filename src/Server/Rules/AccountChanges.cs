using System.Text.Json;

namespace WindingKeep.Server;

/// <summary>
/// Finds out what a rule has changed in an account by comparing the stored text before and after, so that rules don't have to say it.
/// </summary>
static class AccountChanges
{
    static readonly byte[] nothing = """{"Account":{}}"""u8.ToArray();

    /// <summary>Adds to the answer all parts of the account that have changed.</summary>
    /// <param name="before">The state that the game knows. Null when the game has missed something and needs the whole account.</param>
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

    /// <summary>Reads the members of an account one by one, each with its name. They are always written in the same order.</summary>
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
