using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace LocalServers.Game;

/// The first answers of requests that may come again, kept for a day: a repeated one gets the same answer, and nothing happens twice.
/// An answer can hold a token, so it lies there locked; the key that came with the request opens it.
sealed class Answers
{
    readonly SqliteCommand find,
        keep;

    public Answers(UserStore store)
    {
        store
            .Command(
                "CREATE TABLE IF NOT EXISTS answers (id BLOB PRIMARY KEY, at INTEGER NOT NULL, body BLOB NOT NULL) WITHOUT ROWID"
            )
            .ExecuteNonQuery();
        store.Command("DELETE FROM answers WHERE at < unixepoch() - 86400").ExecuteNonQuery();
        find = store.Command("SELECT body FROM answers WHERE id = $id", "$id");
        keep = store.Command("INSERT INTO answers VALUES ($id, unixepoch(), $body)", "$id", "$body");
    }

    public byte[]? Find(string key)
    {
        find.Parameters[0].Value = Digest("id", key);
        if (find.ExecuteScalar() is not byte[] locked)
            return null;
        var body = new byte[locked.Length - 28];
        using var cipher = new AesGcm(Digest("lock", key), 16);
        cipher.Decrypt(locked.AsSpan(0, 12), locked.AsSpan(28), locked.AsSpan(12, 16), body);
        return body;
    }

    public void Keep(string key, byte[] body)
    {
        var locked = new byte[28 + body.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, 12));
        using var cipher = new AesGcm(Digest("lock", key), 16);
        cipher.Encrypt(locked.AsSpan(0, 12), body, locked.AsSpan(28), locked.AsSpan(12, 16));
        keep.Parameters[0].Value = Digest("id", key);
        keep.Parameters[1].Value = locked;
        keep.ExecuteNonQuery();
    }

    static byte[] Digest(string use, string key) => SHA256.HashData(Encoding.UTF8.GetBytes($"{use} {key}"));
}
