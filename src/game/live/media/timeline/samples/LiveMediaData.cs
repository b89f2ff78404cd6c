namespace Quorix.Pelloma.Media;

/// The live's counters.
[LiveData(209)]
public class LiveMediaData : MediaTrackData
{
    [Key(100)]
    public int SupportPoint;

    [Key(101)]
    public int TotalTapCheerCount;
}

/// Which branches of the ladder game are in place.
[LiveData(42003)]
public class BranchIndexMediaData : MediaTrackData
{
    [Key(1020)]
    public bool[] BranchActiveID;
}
