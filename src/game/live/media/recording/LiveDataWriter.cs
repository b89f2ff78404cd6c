/*
 * Serializes the objects of a live one after another into a temporary file, which gets its final
 * name on disposal. `Start` writes the version and a header, starts the clock and opens the first
 * segment. It must come before `Record`, because a segment header lists the tracks of the owner
 * given there. `Record` appends each object, with a new segment header before it when the segment
 * time has passed. `Record` and `Dispose` share a lock, so the file isn't closed in the middle of
 * an object.
 */
using Quorix.Pelloma.Media;

namespace Quorix.Pelloma.Streaming;

/// <summary>Writes a live into one file during the recording. The file gets its final name when it is complete. `Record` is thread-safe.</summary>
public sealed class LiveDataWriter : IDisposable
{
    const string DdlVersion = "v1.1.0";

    readonly string m_TempFilePath;
    readonly SystemMediaTimer m_Timer = new();
    readonly SequenceGenerator m_SegmentSequenceGenerator = new();
    readonly Lock m_Lock = new();
    ITrackInfoProvider? m_Owner;
    FileStream? m_Stream;
    long m_SegmentTime = 5000,
        m_LastSegmentTime;

    public LiveDataWriter(string filePath)
    {
        FilePath = filePath;
        m_TempFilePath = filePath + "__tmp";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        m_Stream = File.Create(m_TempFilePath);
    }

    /// <summary>Raised on the first error, after which nothing more is written.</summary>
    public event Action<Exception>? OnError;
    public string FilePath { get; }
    public bool IsError { get; private set; }
    public long Tick => m_Timer.Tick;

    /// <summary>Every so many milliseconds the file tells which tracks there are.</summary>
    public void Start(ITrackInfoProvider owner, string liveId, long segmentTime)
    {
        m_Owner = owner;
        m_SegmentTime = segmentTime;
        ArchiveMetaData.Write(m_Stream!, ArchiveMetaData.Version);
        Write(
            new LiveDataHeader
            {
                LiveID = liveId,
                DateTime = DateTime.Now.ToBinary(),
                Timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds(),
                DdlVersion = DdlVersion,
            }
        );
        m_Timer.Start();
        CreateNewSegment();
    }

    public void Record(object data)
    {
        lock (m_Lock)
            try
            {
                // Objects that arrive after `Dispose` or after an error are dropped without an
                // exception.
                if (IsError || m_Stream is null)
                    return;
                // With 5000 ms and the last segment at 0, an object at 5000 still joins the old
                // segment and one at 5001 opens a new one. Without objects no segment begins, so a
                // quiet time lengthens the current one.
                if (m_LastSegmentTime + m_SegmentTime < Tick)
                {
                    CreateNewSegment();
                    m_LastSegmentTime = Tick;
                }
                Write(data);
            }
            catch (Exception error)
            {
                IsError = true;
                // Without a handler the error goes to the caller of `Record`, otherwise only to
                // the handler, which runs while the lock is held.
                if (OnError is null)
                    throw;
                OnError(error);
            }
    }

    public void Dispose()
    {
        lock (m_Lock)
        {
            if (m_Stream is null)
                return;
            // Closing flushes the stream and must precede the move, since Windows doesn't rename a
            // file that is open like this.
            m_Stream.Dispose();
            m_Stream = null;
            File.Move(m_TempFilePath, FilePath);
        }
    }

    void CreateNewSegment()
    {
        var seq = m_SegmentSequenceGenerator.Gen();
        Write(
            new SegmentHeader
            {
                ID = seq,
                Seq = seq,
                Tick = Tick,
                Tracks = m_Owner!.GetTrackInfos(),
            }
        );
    }

    void Write(object data) => Serializer.Serialize(m_Stream!, data);
}
