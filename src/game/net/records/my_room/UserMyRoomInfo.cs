/*
 * Holds a user's room as the server describes it: its open tiles, the furniture in it and its
 * decorations. A decoration of the set is stored as an id and finds its master record on first
 * use, while a block carries bare ids that the caller has to look up.
 */
namespace Brevant.Net;

[Serializable]
public class UserMyRoomInfo
{
    public string UserId;
    public string UserMyRoomId;
    public ushort RoomNumber;
    public string RoomName;

    /// <summary>For each tile of the floor, whether it is open.</summary>
    public sbyte[] UnlockStatusMap;
    public UserMyRoomObject[] ObjectList;
    public UserMyRoomDecorationSet DecorationSet;
    public UserMyRoomDecorationBlock[] UserMyRoomDecorationBlocks;
}

[Serializable]
public class UserMyRoomDecoration
{
    public string UserMyRoomDecorationId;
    public ushort RoomNumber;
    public uint MyRoomDecorationId;

    [NonSerialized]
    MyRoomDecoration? m_decoration;

    /// <summary>
    /// Only a record that was found is kept; after null the next access searches again. Changing
    /// MyRoomDecorationId after a hit still returns the old record.
    /// </summary>
    public MyRoomDecoration? MyRoomDecoration =>
        m_decoration ??= MasterDataManager.I.FindMyRoomDecoration(MyRoomDecorationId);
}

[Serializable]
public class UserMyRoomDecorationSet
{
    public UserMyRoomDecoration Wallpaper;
    public UserMyRoomDecoration Floor;
}

/// <summary>The walls and floor of one block of the room.</summary>
[Serializable]
public class UserMyRoomDecorationBlock
{
    public ushort RoomNumber;
    public short Index;
    public uint WallForwardDecorationId;
    public uint WallRightDecorationId;
    public uint WallBackDecorationId;
    public uint WallLeftDecorationId;
    public uint FloorDecorationId;
}

[Serializable]
public class UserMyRoomCatalog
{
    public string UserMyRoomCatalogId;
    public uint MyRoomCatalogId;
}
