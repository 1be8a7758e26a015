using System.Threading;
using Microsoft.Data.Sqlite;

namespace Brisvale.LocalServer;

/// <summary>
/// The one file with all players. Statements are written as interpolated strings, whose values always become parameters.
/// </summary>
public sealed class Database : IDisposable
{
    // What SQLite answers for a file that is damaged, and for one that is none of its own.
    const int Corrupt = 11, NoDatabase = 26;

    readonly SqliteConnection connection;
    readonly TimeProvider clock;
    readonly Lock gate = new();
    bool scrubDue;

    public Database(string folder, TimeProvider? clock = null)
    {
        this.clock = clock ?? TimeProvider.System;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var file = Path.Combine(folder, "players.db");
        KeepPrivate(file);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            // Else it would only show in the requests of those whose rows are hit.
            if (Text($"PRAGMA quick_check(1)") != "ok") throw new SqliteException("", Corrupt);
            Prepare();
        }
        catch (SqliteException e)
        {
            connection.Dispose();
            throw new IOException(e.SqliteErrorCode is not (Corrupt or NoDatabase) ? $"{file}: {e.Message}" : $"""
                {file} is damaged.
                Put back a copy of it, or only move it away: the server then begins a new one, and each game brings its town along.
                Whatever lies beside it as players.db-… has to go with it.
                """, e);
        }
    }

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Alone, and whole or not at all.</summary>
    public T Atomically<T>(Func<T> work)
    {
        lock (gate)
        {
            T result;
            // Commands that the connection makes join its open transaction.
            using (var transaction = connection.BeginTransaction())
            {
                result = work();
                transaction.Commit();
            }

            if (scrubDue) Run($"PRAGMA wal_checkpoint(TRUNCATE)");
            scrubDue = false;
            return result;
        }
    }

    /// <summary>What this transaction deletes shall not stay behind in the journal either.</summary>
    public void ScrubAfterwards() => scrubDue = true;

    /// <summary>Gives the number of rows that it changed.</summary>
    public int Run(FormattableString sql) => With(sql, command => command.ExecuteNonQuery());

    /// <summary>The first value of the first row; none without one.</summary>
    public long? Number(FormattableString sql) => With(sql, command => command.ExecuteScalar() as long?);

    public string? Text(FormattableString sql) => With(sql, command => command.ExecuteScalar() as string);

    public List<T> Rows<T>(FormattableString sql, Func<SqliteDataReader, T> read) => With(sql, command =>
    {
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    });

    public void Dispose() => connection.Dispose();

    void Prepare()
    {
        using var schema = new StreamReader(typeof(Database).Assembly.GetManifestResourceStream("schema.sql")!);
        using var command = new SqliteCommand(schema.ReadToEnd(), connection);
        command.ExecuteNonQuery();
    }

    /// <summary>Only this user may read the players, also in a folder that others can open. New files beside it follow the first one.</summary>
    static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (new FileStream(file, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, UnixCreateMode = own })) { }
        foreach (var part in new[] { file, file + "-wal", file + "-shm" })
            if (File.Exists(part))
                File.SetUnixFileMode(part, own);
    }

    T With<T>(FormattableString sql, Func<SqliteCommand, T> execute)
    {
        lock (gate)
        {
            using var command = connection.CreateCommand();
            var names = sql.GetArguments().Select((value, i) => command.Parameters.AddWithValue($"$p{i}", value ?? DBNull.Value).ParameterName);
            command.CommandText = string.Format(sql.Format, [.. names]);
            return execute(command);
        }
    }
}
