using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Performs a live by the clock, for those who watch it as it happens.</summary>
sealed class LiveStream : IDisposable
{
    const int DatagramSize = 1100,
        FlushInterval = 60;

    /// <summary>Milliseconds after the end for which viewers are told that the live is over, how often, and at what interval.</summary>
    const int Goodbye = 8000,
        GoodbyeInterval = 500,
        Goodbyes = 5;

    readonly Broadcast live;
    readonly Performance performance;
    readonly PacketPacker packer = new(DatagramSize);
    long flushed,
        goodbyes;

    /// <summary>`isAdmitted`: for those who may hear secrets.</summary>
    public LiveStream(Broadcast live, bool isAdmitted, Action<byte[]> send)
    {
        this.live = live;
        performance = new Performance(
            isAdmitted ? live.Playbill : live.Playbill.Curtained,
            live.Guests,
            Math.Max(live.Tick, Playbill.DoorsTick),
            live.Real
        );
        performance.OnRecordStreamingData += Pack;
        packer.OnFlush += send;
    }

    /// <summary>Sends what has happened since the last call. Once the live is over nothing more happens, however far the clock has moved since then, as on a machine that slept.</summary>
    public void Play()
    {
        live.Play();
        var now = live.Tick;
        var end = live.Playbill.EndTick + Goodbye;
        performance.AdvanceTo(Math.Min(now, end + Goodbyes * GoodbyeInterval));
        if (now > end + goodbyes * GoodbyeInterval && goodbyes < Goodbyes)
        {
            goodbyes++;
            Pack(new FinishLiveRequest { Succeeded = true });
        }
        if (now - flushed < FlushInterval)
            return;
        packer.Flush();
        flushed = now;
    }

    public void Dispose() => performance.Dispose();

    void Pack(object record) => packer.Write(Serializer.Serialize(record));
}
