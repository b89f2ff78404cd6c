namespace Brevant.Net;

/// <summary>A piece of furniture that stands in a room.</summary>
[Serializable]
[InTable("room_furniture", "PositionX PositionY PositionZ Direction")]
public class UserMyRoomObject
{
    public ushort RoomNumber;
    public string UserMyRoomObjectId;

    /// <summary>What it stands on.</summary>
    public string ParentId;
    public uint MyRoomObjectId;
    public int PositionX;
    public int PositionY;
    public int PositionZ;
    public MyRoomObjectDirection Direction;

    [NonSerialized]
    MyRoomObject? m_object;

    /// <summary>The scene's own handles of this object and of what it stands on; 0 for none.</summary>
    public int ManageId { get; private set; }
    public int ParentManageId { get; set; }

    public MyRoomObject MyRoomObject => m_object ??= MasterDataManager.I.FindMyRoomObject(MyRoomObjectId)!;

    public string AssetPath => $"MyRoom/Object/Thumb/{MyRoomObjectId}";

    public bool IsExistParent => ParentManageId != 0;

    public int WallLayer => MyRoomObject.IsWallRug ? CellLayer.Rugs : CellLayer.Furniture;
    public int FloorLayer =>
        MyRoomObject.IsRug ? CellLayer.Rugs
        : IsExistParent ? CellLayer.OnFurniture
        : CellLayer.Furniture;

    public int DirectionNum
    {
        get => (int)Direction;
        set => Direction = (MyRoomObjectDirection)value;
    }

    /// <summary>The three positions as one.</summary>
    public (int X, int Y, int Z) Cell
    {
        get => (PositionX, PositionY, PositionZ);
        set => (PositionX, PositionY, PositionZ) = value;
    }

    bool IsTurnedSideways => Direction is MyRoomObjectDirection.Right or MyRoomObjectDirection.Left;

    public static UserMyRoomObject CreateEmpty() => new();

    public static UserMyRoomObject CreateFromTemporary(uint id) => new() { MyRoomObjectId = id };

    public void SetManageId(int id) => ManageId = id;

    public void ResetObject() => m_object = null;

    /// <summary>The form in which a placement travels to the server.</summary>
    public string GenerateEditString() =>
        $"{UserMyRoomObjectId}:{MyRoomObjectId}:{PositionX}:{PositionY}:{PositionZ}:{(int)Direction}";

    /// <summary>The cells it covers, as it is turned.</summary>
    public (int X, int Y) GetSize() =>
        IsTurnedSideways ? (MyRoomObject.Depth, MyRoomObject.Width) : (MyRoomObject.Width, MyRoomObject.Depth);

    /// <summary>Its position is its middle cell. When one side is even and one odd, two of the four directions lie a cell further.</summary>
    public void GetRect(out (int X, int Y) pos, out (int X, int Y) size)
    {
        size = GetSize();
        var (x, y) = (0, 0);
        if (MyRoomObject.IsAreaOdd)
        {
            if (MyRoomObject.IsWidthOdd)
                (x, y) = (
                    Direction == MyRoomObjectDirection.Back ? 1 : 0,
                    Direction == MyRoomObjectDirection.Right ? 1 : 0
                );
            else
                (x, y) = (
                    Direction == MyRoomObjectDirection.Left ? 1 : 0,
                    Direction == MyRoomObjectDirection.Back ? 1 : 0
                );
        }
        pos = (PositionX - (size.X + x) / 2, PositionZ - (size.Y + y) / 2);
    }

    /// <summary>Copies everything but `ParentId`, which the server sets.</summary>
    public void Copy(UserMyRoomObject source)
    {
        ManageId = source.ManageId;
        ParentManageId = source.ParentManageId;
        RoomNumber = source.RoomNumber;
        UserMyRoomObjectId = source.UserMyRoomObjectId;
        MyRoomObjectId = source.MyRoomObjectId;
        Cell = source.Cell;
        Direction = source.Direction;
        ResetObject();
    }
}

public enum MyRoomObjectDirection
{
    Forward = 0,
    Right = 1,
    Back = 2,
    Left = 3,
}
