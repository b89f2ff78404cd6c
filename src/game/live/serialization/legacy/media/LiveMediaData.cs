/*
 * Groups media records for live counters, branch flags, renderer children and a single string
 * value.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(209)]
public class LiveMediaData : MediaTrackData
{
    [Key(100)]
    public int SupportPoint;

    [Key(101)]
    public int TotalTapCheerCount;
}

[OldLiveData(42003)]
public class BranchIndexMediaData : MediaTrackData
{
    /// <summary>
    /// Sits at key 1020, unlike the 100-based keys of its neighbours.
    /// </summary>
    [Key(1020)]
    public bool[] BranchActiveID;
}

[OldLiveData(303)]
public class RendererMediaData : MediaTrackData
{
    /// <summary>
    /// Holds IDs only; the enable flags travel in a second list at key 101.
    /// </summary>
    [Key(100)]
    public List<uint> ChildrenObjID;

    [Key(101)]
    public List<bool> ChildrenEnableID;
}

[OldLiveData(307)]
public class SubmoduleTestData : MediaTrackData
{
    [Key(100)]
    public string Value;
}
