/*
 * Nests the headers of a stream: StreamingHeader holds an introduction and a protocol version, and
 * ArchiveHeader wraps a StreamingHeader and adds the total play time. Archive, stream and
 * introduction each have an ID field of their own.
 */
namespace Quorix.Pelloma.Streaming.Old;

[OldLiveData(501)]
public class StreamingHeader
{
    [Key(0)]
    public string ID;

    [Key(1)]
    public Introduction Intro;

    [Key(2)]
    public ProtocolInfo Protocol;
}

[OldLiveData(502)]
public class Introduction
{
    [Key(0)]
    public string ID;

    [Key(1)]
    public long Timestamp;
}

[OldLiveData(503)]
public class ProtocolInfo
{
    [Key(0)]
    public int Version;
}

[OldLiveData(510)]
public class ArchiveHeader
{
    [Key(0)]
    public string ID;

    [Key(1)]
    public StreamingHeader Streaming;

    [Key(2)]
    public long TotalPlayTime;
}
