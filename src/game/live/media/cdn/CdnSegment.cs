using Quorix.Pelloma.Media;

namespace Quorix.Pelloma.Streaming;

/// <summary>The beginning of a segment's file.</summary>
[LiveData(601)]
public class CdnSegment
{
    [Key(0)]
    public int ID;

    [Key(1)]
    public int Seq;

    [Key(2)]
    public long StartTick;

    [Key(3)]
    public long EndTick;

    [Key(4)]
    public TrackInfo[] Tracks;

    [Key(5)]
    public long Size;

    [Key(6)]
    public long UpdateTime;

    [Key(7)]
    public ChatData[] ChatList;

    /// <summary>Reads the header out of a segment's whole file.</summary>
    public static CdnSegment ReadHeader(byte[] file)
    {
        using var stream = new ByteStream(file);
        ArchiveMetaData.Read(stream);
        return (CdnSegment)Serializer.Deserialize(stream)!;
    }
}
