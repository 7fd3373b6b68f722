/*
 * Wraps one SQLite connection and keeps a prepared command for each statement text until
 * `Dispose`. `Run`, `One` and `All` get theirs from `Prepare`, which binds the values by position,
 * while `Script` builds a new command each time. Commands and their parameters are shared between
 * calls, so only one thread may use an instance at a time; `Store` sees to that by lending each
 * reader to one query and keeping its writing connection to one thread.
 */
using Microsoft.Data.Sqlite;

namespace Tactorix.Server.Storage;

/// <summary>One connection to the database, with the statements that it has run before. In a statement "$1" is the first value.</summary>
internal sealed class Db : IDisposable
{
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _statements = [];

    public Db(string file, bool readOnly = false)
    {
        // Without pooling, disposing really closes the file, which `Backups` needs before it moves
        // a copy.
        _connection = new(new SqliteConnectionStringBuilder
        {
            DataSource = file, Pooling = false, Mode = readOnly ? SqliteOpenMode.ReadOnly : SqliteOpenMode.ReadWriteCreate,
        }.ToString());
        _connection.Open();
        // Waits up to 5000 ms for another connection's lock before a statement fails as busy.
        Script("PRAGMA busy_timeout = 5000");
    }

    /// <summary>Runs fixed statements without values.</summary>
    public void Script(string sql)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>Returns the number of changed rows.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>The first row, or the default value when there is none.</summary>
    public T? One<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        // The reader has to be closed before the cached command can run again, so `read` must not
        // run the same statement.
        using var reader = Prepare(sql, values).ExecuteReader();
        // For a value type, no row looks like a zero: a missing int comes back as 0.
        return reader.Read() ? read(reader) : default;
    }

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>Copies the whole database as it is now.</summary>
    public void CopyTo(string file)
    {
        using var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        copy.Open();
        _connection.BackupDatabase(copy);
    }

    public void Dispose()
    {
        foreach (var statement in _statements.Values)
            statement.Dispose();
        _connection.Dispose();
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!_statements.TryGetValue(sql, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = sql;
            // Parameters are created only at a statement's first use, so later calls with the same
            // text must pass as many values. "$1" is at index 0.
            for (var i = 1; i <= values.Length; i++)
                command.Parameters.Add(new() { ParameterName = $"${i}" });
            _statements.Add(sql, command);
        }
        // Overwrites what the previous call bound. SQLite's provider rejects a plain null, hence
        // `DBNull`.
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
