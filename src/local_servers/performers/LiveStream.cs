using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Performs a live by the clock, for those who watch it as it happens.</summary>
sealed class LiveStream : IDisposable
{
    const int DatagramSize = 1100,
        FlushInterval = 60;

    /// <summary>How long after its end, and how often, the viewers hear that the live is over.</summary>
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

    /// <summary>Sends what has happened since the last call.</summary>
    public void Play()
    {
        live.Play();
        var now = live.Tick;
        performance.AdvanceTo(now);
        if (now > live.Playbill.EndTick + Goodbye + goodbyes * GoodbyeInterval && goodbyes < Goodbyes)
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
