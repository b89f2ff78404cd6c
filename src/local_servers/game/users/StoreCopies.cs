using System.Globalization;
using Microsoft.Data.Sqlite;

namespace LocalServers.Game;

/// <summary>
/// A copy of all users for each of the last days on which somebody played, beside their file: `users.db.2026-12-24`.
/// What a power cut or another program damages costs the players a day, and not all they have.
/// </summary>
static class StoreCopies
{
    const int Kept = 3;
    const string Day = "yyyy-MM-dd";

    /// <summary>Error codes by which SQLite reports a damaged file, or one that is no database.</summary>
    const int Corrupt = 11,
        NoDatabase = 26;

    /// <summary>A damaged file is put aside, and the newest copy that is sound takes its place.</summary>
    public static UserStore Open(string file, out Recovery? recovery)
    {
        recovery = File.Exists(file) && !IsSound(file) ? Recover(file) : null;
        var store = new UserStore(file);
        Copy(store, file);
        return store;
    }

    static bool IsSound(string file)
    {
        if (new FileInfo(file).Length == 0)
            return false;
        try
        {
            using var connection = UserStore.Connect(file);
            using var check = connection.CreateCommand();
            check.CommandText = "PRAGMA quick_check(1)";
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NoDatabase)
        {
            return false;
        }
    }

    /// <summary>Puts the damaged file aside and restores a copy. If the process is killed halfway, the next start finds the damaged file again and repeats it.</summary>
    static Recovery Recover(string file)
    {
        var aside = $"{file}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}";
        File.Copy(file, aside, overwrite: true);
        var copy = Copies(file).FirstOrDefault(IsSound);
        if (copy is not null)
            File.Copy(copy, file + ".new", overwrite: true);
        // These files belong to the damaged one.
        File.Delete(file + "-wal");
        File.Delete(file + "-shm");
        if (copy is null)
            File.Delete(file);
        else
            File.Move(file + ".new", file, overwrite: true);
        return new Recovery(aside, copy is null ? null : File.GetLastWriteTime(copy));
    }

    /// <summary>Copies all users to today's copy, in place of an earlier one.</summary>
    public static void Copy(UserStore store, string file)
    {
        var copy = $"{file}.{DateTime.Now.ToString(Day, CultureInfo.InvariantCulture)}";
        try
        {
            File.Delete(copy + ".new");
            store.CopyTo(copy + ".new");
            File.Move(copy + ".new", copy, overwrite: true);
            foreach (var old in Copies(file).Skip(Kept))
                File.Delete(old);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{copy} can't be written: {error.Message}");
        }
    }

    /// <summary>The newest first. One from a day that hasn't come, when the clock was wrong, tells nothing of its age and comes last.</summary>
    static string[] Copies(string file) =>
        [
            .. Directory
                .GetFiles(Path.GetDirectoryName(file)!, $"{Path.GetFileName(file)}.*")
                .Select(copy => (copy, day: DayOf(copy)))
                .Where(one => one.day is not null)
                .OrderBy(one => one.day > DateTime.Today)
                .ThenByDescending(one => one.day)
                .Select(one => one.copy),
        ];

    static DateTime? DayOf(string copy) =>
        DateTime.TryParseExact(Path.GetExtension(copy), $".{Day}", null, default, out var day) ? day : null;
}

/// <summary>What has become of a damaged file: where it is now, and when the copy was made with which all go on. None when there was no copy.</summary>
sealed record Recovery(string Damaged, DateTime? Copy)
{
    /// <summary>How long the notice is given out. It is shorter than the pause after which a game asks again, so that each game shows it once.</summary>
    static readonly TimeSpan Told = TimeSpan.FromSeconds(50);

    DateTime? firstTold;

    /// <summary>A line for the player, from the first time that his game asks. It goes again soon.</summary>
    public string? NoticeAt(DateTime now) =>
        now - (firstTold ??= now) > Told ? null
        : Copy is { } copy ? $"記録がこわれ、{copy:M月d日 H:mm}にもどりました"
        : "記録がこわれ、はじめからになりました";

    public override string ToString() =>
        $"The players' records were damaged. "
        + (Copy is { } copy ? $"All go on from {copy:yyyy-MM-dd HH:mm}" : "There was no copy, so all begin anew")
        + $"; the damaged file is {Damaged}";
}
