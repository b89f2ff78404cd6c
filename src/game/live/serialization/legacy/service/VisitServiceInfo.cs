/*
 * Describes a visit segment and the room that it shows. VisitServiceInfo carries the status and
 * round, while VisitRoomInfo is a track info of its own, with the grid, the decorations and the
 * objects on floor and walls.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;
using Quorix.Pelloma.Old;

[OldLiveData(42600)]
public class VisitServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public VisitStatus Status;

    [Key(1002)]
    public int Round;
}

/// <summary>
/// The numbers don't follow the course of a visit: Prepared is 5 and Logo 6, both above End at 4.
/// Compare for equality, since `status &gt;= End` would match them too.
/// </summary>
[OldLiveData(42610)]
public enum VisitStatus
{
    None = 0,
    OldPrepared = 1,
    Select = 2,
    Visit = 3,
    End = 4,
    Prepared = 5,
    Logo = 6,
}

[OldLiveData(42620)]
public class VisitRoomInfo : TrackInfo
{
    [Key(1001)]
    public HalfVector3 Position;

    [Key(1002)]
    public HalfQuaternion Rotation;

    [Key(1003)]
    public int BlockSize;

    [Key(1004)]
    public int BlockPerGrid;

    [Key(1005)]
    public float GridVolume;

    [Key(1006)]
    public sbyte[] UnlockStatusMap;

    [Key(1007)]
    public uint FloorDecorationID;

    [Key(1008)]
    public uint WallDecorationID;

    [Key(1009)]
    public VisitObjectInfo[] FloorObjectInfo;

    [Key(1010)]
    public VisitObjectInfo[] WallObjectInfo;
}

[OldLiveData(42630)]
public class VisitObjectInfo
{
    [Key(1001)]
    public string ObjID;

    /// <summary>
    /// Key 1002 is left out here, so the position has 1003, unlike in VisitRoomInfo.
    /// </summary>
    [Key(1003)]
    public HalfVector3 Position;

    [Key(1004)]
    public HalfQuaternion Rotation;
}
