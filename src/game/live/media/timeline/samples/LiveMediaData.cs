namespace Quorix.Pelloma.Media;

/// <summary>The live's counters.</summary>
[LiveData(209)]
public class LiveMediaData : MediaTrackData
{
    [Key(100)]
    public int SupportPoint;

    [Key(101)]
    public int TotalTapCheerCount;
}

/// <summary>Which branches of the ladder game are in place.</summary>
[LiveData(42003)]
public class BranchIndexMediaData : MediaTrackData
{
    [Key(1020)]
    public bool[] BranchActiveID;
}
