/*
 * Holds a position, rotation and scale, a child variant that adds an ID, and a list of such
 * children.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Pelloma.Old;

[OldLiveData(200001)]
public class SyncTransformData
{
    [Key(101)]
    public SerializeVector3 Position;

    [Key(102)]
    public SerializeQuaternion Rotation;

    [Key(103)]
    public SerializeVector3 Scale;
}

[OldLiveData(200015)]
public class SyncChildTransformData : SyncTransformData
{
    /// <summary>
    /// Key 1001 stays clear of the inherited 101 to 103.
    /// </summary>
    [Key(1001)]
    public string ID;
}

[OldLiveData(200014)]
public class SyncChildTransformListData
{
    [Key(1000)]
    public List<SyncChildTransformData> ChildTransformList;
}

[OldLiveData(200002)]
public class SyncRigidbodyData;
