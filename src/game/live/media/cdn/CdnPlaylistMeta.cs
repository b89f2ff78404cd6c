/*
 * Serialized metadata of a recording: PlayArchiveCdnImpl builds its chapter list from it and finds
 * segments by tick, and PlayArchiveCdnLoader makes one download entry per segment.
 */
namespace Quorix.Pelloma.Streaming;

/// <summary>The chapters and segments of a recorded live.</summary>
[LiveData(604)]
public class CdnPlaylistMeta
{
    [Key(0)]
    public CdnIndexInfo[] IndexInfos;

    /// <summary>
    /// Must be in playing order, because the loader takes the entry at number - 1 and seeking
    /// searches by StartTick.
    /// </summary>
    [Key(1)]
    public CdnSegmentInfo[] Segments;
}

/// <summary>A chapter to which viewers can jump.</summary>
[LiveData(605)]
public class CdnIndexInfo
{
    [Key(0)]
    public long Tick;
}

[LiveData(607)]
public class CdnSimpleIndexInfo : CdnIndexInfo
{
    [Key(100)]
    public string Title;
}

[LiveData(608)]
public class CdnGameServiceIndexInfo : CdnIndexInfo
{
    [Key(100)]
    public string Name;

    [Key(101)]
    public int Seq;

    [Key(102)]
    public int TrackID;
}

[LiveData(606)]
public class CdnSegmentInfo
{
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long StartTick;

    [Key(2)]
    public long EndTick;

    [Key(3)]
    public int Crc;
}
