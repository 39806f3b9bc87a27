namespace WindingKeep.Server;

/// <summary>An open database file, and what is asked of it. One at a time may use it.</summary>
sealed class Database(SqliteConnection connection) : IDisposable
{
    readonly Dictionary<string, SqliteCommand> commands = [];
    SqliteTransaction? transaction;

    /// <summary>Until it is committed nothing has happened.</summary>
    public SqliteTransaction Begin() => transaction = connection.BeginTransaction();

    public void Commit() => transaction!.Commit();

    /// <returns>How many rows have changed.</returns>
    public int Run(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteNonQuery();

    /// <summary>The first value of the first row.</summary>
    public object? Ask(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteScalar();

    public List<T> Rows<T>(string text, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var reader = Command(text, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Each text is understood once: that takes longer than most of them take to run.</summary>
    SqliteCommand Command(string text, ReadOnlySpan<(string Name, object Value)> values)
    {
        if (!commands.TryGetValue(text, out var command))
        {
            commands[text] = command = connection.CreateCommand();
            command.CommandText = text;
            foreach (var (name, _) in values) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        }
        // One that has ended belongs to no connection any more.
        command.Transaction = transaction?.Connection is null ? null : transaction;
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i].Value;
        return command;
    }
}
