using System.IO.Compression;
using System.Text.Json;

namespace LocalServers.Performers;

/// <summary>A duel that is over, in a file for the recording of its live: all else in a live can be written anew, this can't.</summary>
/// <param name="Begin">The live's ticks, from the announcement to the next act.</param>
/// <param name="Records">What the performer's device recorded.</param>
sealed record PastDuel(int Begin, int End, Remark[] Said, byte[][] Records)
{
    /// <summary>More lives than anybody can still watch.</summary>
    const int Kept = 100;

    /// <summary>Names of the neighbours who played: the recording has no comments of theirs meanwhile.</summary>
    public string[] Players { get; init; } = [];

    public void Save(string file)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var stream = new GZipStream(File.Create(file), CompressionLevel.Fastest))
            JsonSerializer.Serialize(stream, this);
        foreach (var old in folder.GetFiles().OrderByDescending(one => one.LastWriteTimeUtc).Skip(Kept))
            old.Delete();
    }

    /// <summary>Null when there is no file, or when the servers were stopped while they wrote it.</summary>
    public static PastDuel? Load(string file)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            using var stream = new GZipStream(File.OpenRead(file), CompressionMode.Decompress);
            return JsonSerializer.Deserialize<PastDuel>(stream);
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            Console.Error.WriteLine($"{file} can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Puts the duel where it was. The evening stays as it is when its acts have changed since then.</summary>
    public bool Show(Playbill playbill, PlayedRecords real)
    {
        if (playbill.Duel is not { } duel || !playbill.Acts().SkipLast(1).Any(act => act.Tick == Begin))
            return false;
        var place = new Interlude(playbill, duel, Begin);
        foreach (var player in Players)
            place.Join(player);
        foreach (var remark in Said)
            place.Say(remark.Words, remark.Now, remark.Moment);
        place.GoOn(End);
        foreach (var record in Records)
            real.Add(record);
        return true;
    }
}
