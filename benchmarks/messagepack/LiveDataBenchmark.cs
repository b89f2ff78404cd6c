/*
 * Races StaticSerializer against MessagePack-CSharp on a chat record and a pose record. Run first
 * times a cold round trip, then hands Compare three objects with equal contents: our own, one
 * keyed by names and one keyed by numbers. Compare serializes each once for the readers, races
 * writing and reading against both rivals, and prints what a single read allocates.
 */
using System.Diagnostics;
using Brevant.Live;
using MessagePack;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Benchmarks;

/// <summary>Live data beside MessagePack-CSharp with equal records, whose fields have names there or numbers without gaps.</summary>
static class LiveDataBenchmark
{
    /// <summary>
    /// How often Many repeats the work within one timed action, since a single record takes too
    /// little time to measure well.
    /// </summary>
    const int Records = 100;
    /// <summary>
    /// 95 rising values from 0 to 94/95, kept as the raw bits of half floats; index 19, for
    /// example, holds the bits of about 0.2. All three poses share this array.
    /// </summary>
    static readonly ushort[] Muscles =
    [
        .. Enumerable.Range(0, 95).Select(i => BitConverter.HalfToUInt16Bits((Half)(i / 95f))),
    ];

    public static void Run()
    {
        // This has to stay ahead of every other use of StaticSerializer here, or the one-time
        // costs of its first call would already be paid.
        var start = Stopwatch.GetTimestamp();
        StaticSerializer.Deserialize(StaticSerializer.Serialize(new ChatMediaData()));
        Console.WriteLine(
            $"live data, first use             {Stopwatch.GetElapsedTime(start).TotalMilliseconds, 9:0.0} ms (limit 50)"
        );

        // The three chats have to stay equal field by field, or the race would compare different
        // work. Fields not set here keep their defaults in the rivals.
        Compare(
            "chat",
            new ChatMediaData
            {
                Tick = 123456,
                TrackID = 12,
                ChatList =
                [
                    .. Lines(
                        (i, name, text) =>
                            new ChatData
                            {
                                ID = i,
                                Name = name,
                                Message = text,
                                Level = 7,
                                RankingPlateColor = "FF8800",
                                UserID = "u0123",
                            }
                    ),
                ],
            },
            new NamedChat
            {
                Tick = 123456,
                TrackID = 12,
                ChatList =
                [
                    .. Lines(
                        (i, name, text) =>
                            new NamedLine
                            {
                                ID = i,
                                Name = name,
                                Message = text,
                                Level = 7,
                                RankingPlateColor = "FF8800",
                                UserID = "u0123",
                            }
                    ),
                ],
            },
            new NumberedChat
            {
                Tick = 123456,
                TrackID = 12,
                ChatList =
                [
                    .. Lines(
                        (i, name, text) =>
                            new NumberedLine
                            {
                                ID = i,
                                Name = name,
                                Message = text,
                                Level = 7,
                                RankingPlateColor = "FF8800",
                                UserID = "u0123",
                            }
                    ),
                ],
            }
        );
        // The rivals hold halves as raw bits: 14336 is 0.5, 15360 is 1, 16384 is 2 and 16896 is 3.
        // So they match the position (1, 2, 3) and the rotation (0, 0.5, 0, 1) of our own record;
        // a change to one needs the matching bits in the others.
        Compare(
            "pose",
            new PoseMediaData
            {
                Tick = 123456,
                TrackID = 12,
                BodyPosition = new HalfVector3(1, 2, 3),
                BodyRotation = new HalfQuaternion(0, 0.5f, 0, 1),
                Muscles = Muscles,
            },
            new NamedPose
            {
                Tick = 123456,
                TrackID = 12,
                BodyPosition = new()
                {
                    X1 = 15360,
                    Y1 = 16384,
                    Z1 = 16896,
                },
                BodyRotation = new() { Y1 = 14336, W1 = 15360 },
                Muscles = Muscles,
            },
            new NumberedPose
            {
                Tick = 123456,
                TrackID = 12,
                BodyPosition = new()
                {
                    X1 = 15360,
                    Y1 = 16384,
                    Z1 = 16896,
                },
                BodyRotation = new() { Y1 = 14336, W1 = 15360 },
                Muscles = Muscles,
            }
        );
    }

    /// <summary>
    /// Gives the same eight lines to whichever type the callback creates, with IDs 0, 1000 and so
    /// on to 7000. The sequence is lazy, and each caller spreads it into a list once, before any
    /// timing.
    /// </summary>
    static IEnumerable<T> Lines<T>(Func<int, string, string, T> create) =>
        Enumerable.Range(0, 8).Select(i => create(i * 1000, "プレイヤー" + i, "がんばって！"));

    /// <summary>
    /// The rivals come as type parameters because MessagePack-CSharp picks the layout by the static
    /// type, both when it writes and when it reads.
    /// </summary>
    static void Compare<TNamed, TNumbered>(string what, object ours, TNamed named, TNumbered numbered)
    {
        // Made once up front, so that the read races time only reading, and each serializer reads
        // the bytes it wrote itself.
        var (bytes, namedBytes, numberedBytes) = (
            StaticSerializer.Serialize(ours),
            MessagePackSerializer.Serialize(named),
            MessagePackSerializer.Serialize(numbered)
        );
        var write = Many(() => StaticSerializer.Serialize(ours));
        var read = Many(() => StaticSerializer.Deserialize(bytes));
        // The last argument is the limit for the race: 1 against names, and 1.25 against numbers,
        // where the rival has no field names to write or to match.
        Race.Run($"{what} write, rival has names", write, Many(() => MessagePackSerializer.Serialize(named)), 1);
        Race.Run(
            $"{what} write, rival has numbers",
            write,
            Many(() => MessagePackSerializer.Serialize(numbered)),
            1.25
        );
        Race.Run(
            $"{what} read, rival has names",
            read,
            Many(() => MessagePackSerializer.Deserialize<TNamed>(namedBytes)),
            1
        );
        Race.Run(
            $"{what} read, rival has numbers",
            read,
            Many(() => MessagePackSerializer.Deserialize<TNumbered>(numberedBytes)),
            1.25
        );
        // Measures one record each, without the repetition of Many.
        Console.WriteLine(
            $"{what} read allocates {Allocated(() => StaticSerializer.Deserialize(bytes))} bytes, the rival {Allocated(() => MessagePackSerializer.Deserialize<TNumbered>(numberedBytes))}"
        );
    }

    /// <summary>
    /// Wraps the work in a loop without running it; the races call the returned action.
    /// </summary>
    static Action Many(Action work) =>
        () =>
        {
            for (var i = 0; i < Records; i++)
                work();
        };

    /// <summary>
    /// The first call is there to fill caches and finish one-time set-up, so that only the second
    /// is counted. The counter covers the calling thread alone, so the work must not move to
    /// another.
    /// </summary>
    static long Allocated(Action work)
    {
        work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
