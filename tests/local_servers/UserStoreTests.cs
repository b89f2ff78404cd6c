/*
 * Runs a SQLite-backed user store on real files: parallel use, recovery from dated copies beside a
 * damaged database, and a write that runs out of room. xUnit creates a new instance per test, so
 * each test gets its own temporary folder. Stores are closed before Dispose deletes that folder,
 * since an open file can block deletion on Windows.
 */
using Brevant.Net;
using LocalServers.Game;
using Microsoft.Data.Sqlite;

namespace Tests.LocalServers;

public sealed class UserStoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Several_threads_can_ask_at_once()
    {
        using var store = new UserStore(Path.Combine(folder, "users.db"));
        Parallel.For(0, 500, i =>
        {
            store.Together(() =>
            {
                store.Save("hinata", new User { Id = $"{i}" }, $"{i}");
                return true;
            });
            // Ids are distinct, so each thread must find its own row whatever the others are
            // writing.
            Assert.Equal($"{i}", store.Find<User>("hinata", $"{i}")?.Id);
            Assert.NotEmpty(store.All<User>("hinata"));
        });
        Assert.Equal(500, store.All<User>("hinata").Count);
    }

    /// <summary>The newest backup may have been damaged together with the file.</summary>
    [Fact]
    public void A_damaged_file_costs_the_players_a_day()
    {
        var file = Path.Combine(folder, "users.db");
        using (var store = StoreCopies.Open(file, out var nothing))
        {
            Assert.Null(nothing);
            store.Save("hinata", new User { Name = "ひなた" });
        }
        // Removing this copy makes the next Open write a new one, which then holds the saved user.
        File.Delete(Directory.GetFiles(folder, "users.db.2*").Single());
        StoreCopies.Open(file, out _).Dispose();
        // Dated a day before the empty copy, so recovery has to pass over the newer one.
        File.Move(Directory.GetFiles(folder, "users.db.2*").Single(), file + ".2026-12-01");
        File.WriteAllText(file + ".2026-12-02", "");
        // A day that hasn't come: the clock was wrong.
        using (var other = new UserStore(file + ".2199-01-01"))
            other.Save("hinata", new User { Name = "前の人" });
        // OpenWrite doesn't truncate: zeros replace the first 200 bytes, including SQLite's
        // 100-byte header, and the rest stays.
        using (var damage = File.OpenWrite(file))
            damage.Write(new byte[200]);

        using (var store = StoreCopies.Open(file, out var recovery))
        {
            Assert.Equal("ひなた", store.Find<User>("hinata")?.Name);
            Assert.NotNull(recovery!.Copy);
            Assert.True(File.Exists(recovery.Damaged));
        }
        StoreCopies.Open(file, out var again).Dispose();
        Assert.Null(again);
    }

    [Fact]
    public void A_full_disk_is_called_one_and_what_was_there_stays()
    {
        using var store = new UserStore(Path.Combine(folder, "users.db"));
        store.Save("hinata", new User { Name = "ひなた" });
        store.Command("PRAGMA max_page_count = 10").ExecuteScalar();
        var error = Assert.Throws<SqliteException>(() =>
            store.Together(() =>
            {
                // At least 300,000 bytes in UTF-8, while ten pages of SQLite's default 4096 bytes
                // hold 40,960.
                store.Save("hinata", new User { Name = new string('あ', 100_000) });
                return true;
            })
        );
        Assert.Contains("full", error.Message);
        Assert.Equal("ひなた", store.Find<User>("hinata")?.Name);
    }
}
