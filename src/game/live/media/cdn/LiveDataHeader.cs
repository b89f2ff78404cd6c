using Quorix.Pelloma.Media;

namespace Quorix.Pelloma.Streaming;

/// <summary>The beginning of a recorded live.</summary>
[LiveData(520)]
public class LiveDataHeader
{
    [Key(1)]
    public string LiveID;

    [Key(2)]
    public long Timestamp;

    [Key(3)]
    public long DateTime;

    [Key(11)]
    public string DdlVersion;

    [Key(12)]
    public byte[] DdlData;
}

/// <summary>The beginning of a segment of a recorded live, with the tracks that there are.</summary>
[LiveData(550)]
public class SegmentHeader
{
    [Key(0)]
    public int ID;

    [Key(1)]
    public int Seq;

    [Key(2)]
    public long Tick;

    [Key(3)]
    public long EndTick;

    [Key(4)]
    public TrackInfo[] Tracks;
}
