/*
 * Defines room request parameters; the instance create and kick types inherit RoomID at key 0,
 * while the actor types stand alone.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(55)]
public class RoomParam
{
    [Key(0)]
    public string RoomID;
}

[OldLiveData(57)]
public class ActorRoomCreateParam
{
    [Key(100)]
    public int LiveID;
}

[OldLiveData(58)]
public class InstanceRoomCreateParam : RoomParam
{
    [Key(100)]
    public int MaxMemberCount;

    [Key(101)]
    public string[] EnableMembers;
}

[OldLiveData(59)]
public class InstanceRoomKickParam : RoomParam
{
    [Key(10)]
    public string TargetUserID;
}

[OldLiveData(60)]
public class ActorRoomJoinParam
{
    /// <summary>
    /// Declared at key 100, not inherited from RoomParam, where RoomID is key 0.
    /// </summary>
    [Key(100)]
    public string RoomID;
}
