namespace WindingKeep.Server;

/// <summary>An open database file and its prepared commands. Only one thread at a time may use it.</summary>
sealed class Database(SqliteConnection connection) : IDisposable
{
    readonly Dictionary<string, SqliteCommand> commands = [];
    SqliteTransaction? transaction;

    /// <summary>Begins a transaction. Its changes are lost unless they are committed.</summary>
    public SqliteTransaction Begin() => transaction = connection.BeginTransaction();

    public void Commit() => transaction!.Commit();

    /// <returns>The number of rows that have changed.</returns>
    public int Run(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteNonQuery();

    /// <summary>Returns the first value of the first row, or null when there is none.</summary>
    public object? Ask(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteScalar();

    public List<T> Rows<T>(string text, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var reader = Command(text, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Prepares each command only once, because that takes longer than running most of them.</summary>
    SqliteCommand Command(string text, ReadOnlySpan<(string Name, object Value)> values)
    {
        if (!commands.TryGetValue(text, out var command))
        {
            commands[text] = command = connection.CreateCommand();
            command.CommandText = text;
            foreach (var (name, _) in values) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        }
        // A transaction that has ended has no connection and can't be used any more.
        command.Transaction = transaction?.Connection is null ? null : transaction;
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i].Value;
        return command;
    }
}
