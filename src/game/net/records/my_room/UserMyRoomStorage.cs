namespace Brevant.Net;

[Serializable]
public class UserMyRoomStorage
{
    public string UserMyRoomStorageId;
    public MyRoomItemType Type;
    public int Amount;
    public uint MyRoomItemId;
    public bool IsNewBadge;
}

public enum MyRoomItemType { Object = 1, Decoration = 2 }

[Serializable]
public class SellMyRoomItem
{
    public MyRoomItemType Type;
    public uint Id;
    public int Amount;
}

[Serializable]
public class UserMyRoomObjectStorage
{
    public string UserMyRoomStorageId;
    public int Amount;
    public uint MyRoomObjectId;
}
