/*
 * Carries a list of GayaData entries in one media record, each with its own in and out times.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(315)]
public class GayaMediaData : MediaTrackData
{
    [Key(100)]
    public List<GayaData> DataList;
}

[OldLiveData(316)]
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
