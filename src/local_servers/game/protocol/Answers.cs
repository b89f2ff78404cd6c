using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace LocalServers.Game;

/// <summary>
/// Remembers for a day how requests that may be repeated were answered: a repeated one gets the same answer, and nothing happens twice.
/// An answer can hold a token, so it is stored encrypted; the key that came with the request decrypts it.
/// </summary>
sealed class Answers
{
    // A stored answer is a nonce, an authentication tag and the encrypted reply.
    const int NumberSize = 12,
        SealSize = 16,
        HeadSize = NumberSize + SealSize;

    readonly SqliteCommand find,
        keep;

    public Answers(UserStore store)
    {
        store.Once(
            "CREATE TABLE IF NOT EXISTS answers (id BLOB PRIMARY KEY, at INTEGER NOT NULL, body BLOB NOT NULL) WITHOUT ROWID"
        );
        store.Once("DELETE FROM answers WHERE at < unixepoch() - 86400");
        find = store.Command("SELECT body FROM answers WHERE id = $id", "$id");
        keep = store.Command("INSERT INTO answers VALUES ($id, unixepoch(), $body)", "$id", "$body");
    }

    public byte[]? Find(string key)
    {
        find.Parameters[0].Value = Digest("id", key);
        if (find.ExecuteScalar() is not byte[] locked)
            return null;
        var body = new byte[locked.Length - HeadSize];
        using var cipher = new AesGcm(Digest("lock", key), SealSize);
        cipher.Decrypt(
            locked.AsSpan(0, NumberSize),
            locked.AsSpan(HeadSize),
            locked.AsSpan(NumberSize, SealSize),
            body
        );
        return body;
    }

    public void Keep(string key, byte[] body)
    {
        var locked = new byte[HeadSize + body.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, NumberSize));
        using var cipher = new AesGcm(Digest("lock", key), SealSize);
        cipher.Encrypt(
            locked.AsSpan(0, NumberSize),
            body,
            locked.AsSpan(HeadSize),
            locked.AsSpan(NumberSize, SealSize)
        );
        keep.Parameters[0].Value = Digest("id", key);
        keep.Parameters[1].Value = locked;
        keep.ExecuteNonQuery();
    }

    static byte[] Digest(string use, string key) => SHA256.HashData(Encoding.UTF8.GetBytes($"{use} {key}"));
}
