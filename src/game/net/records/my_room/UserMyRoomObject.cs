namespace Brevant.Net;

/// A piece of furniture that stands in a room.
[Serializable]
public class UserMyRoomObject
{
    public ushort RoomNumber;
    public string UserMyRoomObjectId;
    /// What it stands on.
    public string ParentId;
    public uint MyRoomObjectId;
    public int PositionX;
    public int PositionY;
    public int PositionZ;
    public MyRoomObjectDirection Direction;
}

public enum MyRoomObjectDirection { Forward = 0, Right = 1, Back = 2, Left = 3 }
