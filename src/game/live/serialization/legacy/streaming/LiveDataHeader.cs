/*
 * Holds the headers of recorded live data: one for the live as a whole, one for a segment with its
 * tracks, and a list of records that gives each entry's sequence number, tick, position and size.
 */
namespace Quorix.Pelloma.Streaming.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(520)]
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

[OldLiveData(550)]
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

[OldLiveData(551)]
public class SegmentRecords
{
    [Key(0)]
    public long StartTick;

    [Key(1)]
    public long EndTick;

    [Key(2)]
    public SegmentRecordInfo[] Infos;
}

[OldLiveData(552)]
public class SegmentRecordInfo
{
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Tick;

    /// <summary>
    /// Position and Size are 64-bit, so values above int.MaxValue fit.
    /// </summary>
    [Key(2)]
    public long Position;

    [Key(3)]
    public long Size;
}
