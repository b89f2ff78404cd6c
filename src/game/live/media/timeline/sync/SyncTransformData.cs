namespace Quorix.Pelloma.Media;

/// <summary>The transform of an object in a realtime game.</summary>
[LiveData(200001)]
public class SyncTransformData
{
    [Key(101)]
    public SerializeVector3 Position;

    [Key(102)]
    public SerializeQuaternion Rotation;

    [Key(103)]
    public SerializeVector3 Scale;
}

[LiveData(200015)]
public class SyncChildTransformData : SyncTransformData
{
    [Key(1001)]
    public string ID;
}

[LiveData(200014)]
public class SyncChildTransformListData
{
    [Key(1000)]
    public List<SyncChildTransformData> ChildTransformList;
}

/// <summary>An object that physics moves.</summary>
[LiveData(200002)]
public class SyncRigidbodyData;
