using System.IO.Hashing;
using System.Text;
using Brevant.Net;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Streaming;

namespace LocalServers.Performers;

/// <summary>The files of one live as viewers fetch them. Each is made when somebody asks for it, which takes a few milliseconds.</summary>
sealed class LiveFiles(Playbill playbill, Guestbook guests, PlayedRecords? real = null)
{
    public const int SegmentLength = 2000;

    /// <summary>Milliseconds after its end at which a segment is available.</summary>
    const int PublishingTime = 50;

    static readonly string Program = Assets.ContentFile.SignOf(typeof(LiveFiles));

    /// <summary>Clients cache files until this value changes. All letters share one address, so each letter has a value of its own, and another one once it is shorter or longer.</summary>
    readonly int version = VersionOf(playbill.LiveId, playbill.Acts().First().Act);

    public int SegmentCount => (playbill.Length + SegmentLength - 1) / SegmentLength;

    static int VersionOf(int live, Act first) =>
        (int)XxHash32.HashToUInt32(Encoding.UTF8.GetBytes($"{Program} {live} {first.Name} {first.Length}"));

    /// <summary>The whole live as a recording.</summary>
    public CdnPlaylist Archive()
    {
        playbill.Settle(playbill.EndTick);
        return new()
        {
            Duration = SegmentLength,
            NowIndex = SegmentCount,
            StartIndex = 1,
            EndIndex = SegmentCount,
            TotalDuration = playbill.Length,
            UpdateTime = version,
            CdnStatus = CdnStatus.Archive,
        };
    }

    /// <summary>The playlist as far as the live has come by then. Times are Unix milliseconds.</summary>
    public CdnPlaylist OnAir(long start, long now)
    {
        var newest = (int)Math.Clamp((now - start) / SegmentLength, 0, SegmentCount);
        var closed = start + newest * (long)SegmentLength;
        return new CdnPlaylist
        {
            Duration = SegmentLength,
            NowIndex = newest,
            StartIndex = 1,
            EndIndex = newest == SegmentCount ? newest : 0,
            UpdateTime = closed,
            NextRequestTime = closed + SegmentLength + PublishingTime,
            NowSegment = Segment(newest)!,
            CdnStatus =
                newest == 0 ? CdnStatus.Preparing
                : newest == SegmentCount ? CdnStatus.Finish
                : CdnStatus.Broadcasting,
        };
    }

    /// <summary>Chapters are the acts, but for short ones between them.</summary>
    public CdnPlaylistMeta Meta() =>
        new()
        {
            IndexInfos =
            [
                .. playbill
                    .Acts()
                    .Where(act => act.Act.Title != "")
                    .Select(act => new CdnSimpleIndexInfo { Tick = act.Tick, Title = act.Act.Title }),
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
                        Crc = version,
                    }),
            ],
        };

    /// <summary>Null when the live has no such segment.</summary>
    public byte[]? Segment(int seq) => seq < 1 || seq > SegmentCount ? null : Perform(seq);

    byte[] Perform(int seq)
    {
        byte[]? made = null;
        using var performance = new Performance(playbill, guests, StartOf(seq), real);
        var writer = new CdnSegmentWriter(
            playbill.LiveId,
            performance,
            new RuravazoLiveCdnUploadSetting { ChunkTime = SegmentLength, InitialSequence = seq }
        )
        {
            ChatHistory = () => guests.CommentsBefore(StartOf(seq)),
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
