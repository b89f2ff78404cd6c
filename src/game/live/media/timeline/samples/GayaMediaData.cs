/*
 * Carries crowd noises in a track's samples, each entry with its own id, type and in and out
 * times.
 */
namespace Quorix.Pelloma.Media;

/// <summary>The crowd noises that are playing.</summary>
[LiveData(315)]
public class GayaMediaData : MediaTrackData
{
    [Key(100)]
    public List<GayaData> DataList;
}

[LiveData(316)]
public class GayaData
{
    [Key(100)]
    public int ID;

    [Key(101)]
    public int GayaType;

    [Key(102)]
    public float InTime;

    [Key(103)]
    public float OutTime;
}
