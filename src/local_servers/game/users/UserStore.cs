using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServers.Game;

/// <summary>
/// The state of all users in one SQLite file: records of the game, each under its user, the name of its class and an id.
/// Rename such a class, however private, or one of its fields, and players lose what it held. New fields do no harm.
/// What was committed survives a killed process. Any thread may ask; who asks several things that belong together does it in `Together`.
/// </summary>
sealed class UserStore : IDisposable
{
    /// <summary>The `SqliteErrorCode` of whoever writes when no room is left.</summary>
    public const int DiskFull = 13;

    static readonly ConcurrentDictionary<string, Type> Kinds = [];

    readonly Lock access = new();
    readonly SqliteConnection connection;
    readonly SqliteCommand begin,
        commit,
        undo,
        find,
        all,
        save,
        remove;

    public UserStore(string file)
    {
        connection = Connect(file);
        Once("PRAGMA journal_mode = WAL");
        Once(
            "CREATE TABLE IF NOT EXISTS records (user TEXT, kind TEXT, id TEXT, body BLOB NOT NULL, PRIMARY KEY (user, kind, id)) WITHOUT ROWID"
        );
        begin = Command("BEGIN IMMEDIATE");
        commit = Command("COMMIT");
        undo = Command("ROLLBACK");
        find = Command(
            "SELECT body FROM records WHERE user = $user AND kind = $kind AND id = $id",
            "$user",
            "$kind",
            "$id"
        );
        all = Command("SELECT body FROM records WHERE user = $user AND kind = $kind ORDER BY id", "$user", "$kind");
        save = Command(
            "INSERT OR REPLACE INTO records VALUES ($user, $kind, $id, $body)",
            "$user",
            "$kind",
            "$id",
            "$body"
        );
        remove = Command(
            "DELETE FROM records WHERE user = $user AND kind = $kind AND id = $id",
            "$user",
            "$kind",
            "$id"
        );
    }

    internal static SqliteConnection Connect(string file)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString()
        );
        try
        {
            connection.Open();
            return connection;
        }
        catch (SqliteException error)
        {
            connection.Dispose();
            throw new IOException($"{file} can't be opened: {error.Message}", error);
        }
    }

    /// <summary>Runs the work in a transaction: all that it saves stays, or nothing when it throws.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (access)
        {
            begin.ExecuteNonQuery();
            try
            {
                var result = work();
                commit.ExecuteNonQuery();
                return result;
            }
            catch
            {
                // When the disk is full, SQLite has done that already.
                if (raw.sqlite3_get_autocommit(connection.Handle) == 0)
                    undo.ExecuteNonQuery();
                throw;
            }
        }
    }

    public T? Find<T>(string user, string id = "")
        where T : class
    {
        lock (access)
            return With(find, user, KindOf(typeof(T)), id).ExecuteScalar() is byte[] body
                ? (T)Wire.Unpack(typeof(T), body)!
                : null;
    }

    public List<T> All<T>(string user)
        where T : class => All(typeof(T), user).Cast<T>().ToList();

    public List<object> All(Type kind, string user)
    {
        var records = new List<object>();
        lock (access)
        {
            using var reader = With(all, user, KindOf(kind)).ExecuteReader();
            while (reader.Read())
                records.Add(Wire.Unpack(kind, (byte[])reader[0])!);
        }
        return records;
    }

    public void Save(string user, object record, string id = "")
    {
        lock (access)
            With(save, user, KindOf(record.GetType()), id, Wire.Pack(record)).ExecuteNonQuery();
    }

    public void Remove<T>(string user, string id = "")
    {
        lock (access)
            With(remove, user, KindOf(typeof(T)), id).ExecuteNonQuery();
    }

    /// <summary>Copies the whole database to another file.</summary>
    public void CopyTo(string file)
    {
        lock (access)
        {
            using var copy = Command("VACUUM INTO $file", "$file");
            With(copy, file).ExecuteNonQuery();
        }
    }

    /// <summary>For a command that isn't needed again: left to the garbage collector, it would keep the file open beyond `Dispose`.</summary>
    public void Once(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    public SqliteCommand Command(string text, params string[] parameters)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        foreach (var name in parameters)
            command.Parameters.Add(new SqliteParameter(name, null));
        return command;
    }

    public void Dispose() => connection.Dispose();

    static string KindOf(Type type) =>
        Kinds.GetOrAdd(type.Name, type) == type
            ? type.Name
            : throw new InvalidOperationException(
                $"{type} and {Kinds[type.Name]} would be kept under one name: the newer one needs another"
            );

    static SqliteCommand With(SqliteCommand command, params object[] values)
    {
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
