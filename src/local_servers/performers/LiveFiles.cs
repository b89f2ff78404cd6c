using Brevant.Net;
using Quorix.Pelloma;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Streaming;

namespace LocalServers.Performers;

/// The files of one live as viewers fetch them. Each is made when somebody asks for it, which takes a few milliseconds.
sealed class LiveFiles(Playbill playbill)
{
    public const int SegmentLength = 2000;

    /// Viewers keep files until this changes.
    static readonly int Version = Assets.ContentFile.SignOf(typeof(LiveFiles)).Sum(sign => sign * 31);

    public int SegmentCount { get; } = (playbill.Length + SegmentLength - 1) / SegmentLength;

    /// The whole live as a recording.
    public CdnPlaylist Archive() =>
        new()
        {
            Duration = SegmentLength,
            NowIndex = SegmentCount,
            StartIndex = 1,
            EndIndex = SegmentCount,
            TotalDuration = playbill.Length,
            UpdateTime = Version,
            CdnStatus = CdnStatus.Archive,
        };

    /// Chapters are the acts.
    public CdnPlaylistMeta Meta() =>
        new()
        {
            IndexInfos =
            [
                .. playbill.Acts().Select(act => new CdnSimpleIndexInfo { Tick = act.Tick, Title = act.Act.Title }),
            ],
            Segments =
            [
                .. Enumerable
                    .Range(1, SegmentCount)
                    .Select(seq => new CdnSegmentInfo
                    {
                        Seq = seq,
                        StartTick = StartOf(seq),
                        EndTick = EndOf(seq),
                        Crc = Version,
                    }),
            ],
        };

    /// None when the live has no such segment.
    public byte[]? Segment(int seq) => seq < 1 || seq > SegmentCount ? null : Perform(seq);

    byte[] Perform(int seq)
    {
        byte[]? made = null;
        using var performance = new Performance(playbill, StartOf(seq));
        var writer = new CdnSegmentWriter(
            playbill.LiveId,
            performance,
            new RuravazoLiveCdnUploadSetting { ChunkTime = SegmentLength, InitialSequence = seq }
        )
        {
            UploadMethod = upload =>
            {
                made = upload.MediaSegment;
                return Brevant.FutureHelper.Success(new CdnSegmentWriter.UploadResponse(0));
            },
        };
        writer.Start();
        performance.AdvanceTo(EndOf(seq));
        writer.Dump();
        return made!;
    }

    static long StartOf(int seq) => Playbill.FirstTick + (seq - 1) * (long)SegmentLength;

    static long EndOf(int seq) => StartOf(seq + 1);
}
