namespace LocalServers.Performers;

/// One live as all its viewers see it. It begins at its time, whoever looks.
sealed class Broadcast(Playbill playbill)
{
    public Playbill Playbill => playbill;
    public Guestbook Guests { get; } = new();
    public LiveFiles Files => field ??= new LiveFiles(playbill, Guests);

    /// Unix milliseconds.
    public long Start { get; set; }

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// Where it is now, in its own time.
    public long Tick => Playbill.FirstTick + Now - Start;

    public Quorix.Pelloma.Streaming.CdnPlaylist OnAir() => Files.OnAir(Start, Now);
}
