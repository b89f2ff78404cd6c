using Brevant.Net;
using static Brevant.CellLayer;

namespace Brevant;

// Where things can stand. Cells are counted from the grid's corner. Blocks that are about to close or to open come as lists of their indices.
public partial class MyRoomFloorManager
{
    /// <summary>Returns whether the area is free in that layer, apart from the thing itself.</summary>
    public bool IsCheckPlacementFloor(
        int layer,
        int value,
        FloorCell position,
        FloorCell size,
        IReadOnlyCollection<int>? closing,
        IReadOnlyCollection<int>? opening
    )
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
            if (!IsCheckPlacementFloor(layer, value, x, y) || closing?.Contains(GetBlockIndex(x, y)) == true)
                return false;
        return true;
    }

    public bool IsCheckPlacementFloor(int layer, int value, int x, int y) =>
        FloorGenerator.IsInGrid(x, y)
        && FloorGenerator.FloorPlaceInfo[layer][x, y] is var occupant
        && (occupant == Free || occupant == value);

    /// <summary>The one piece on the floor that lies below the whole area, else 0.</summary>
    public int GetAreaCoverPlacementFloor(FloorCell position, FloorCell size)
    {
        var cover = 0;
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
        {
            var id = FloorGenerator.IsInGrid(x, y) ? FloorGenerator.FloorPlaceInfo[Furniture][x, y] : Free;
            if (id is Free or Blocked || (cover != 0 && id != cover))
                return 0;
            cover = id;
        }
        return cover;
    }

    /// <summary>Adds what stands in the area, each once.</summary>
    public void GetAreaPlacementFloorList(int layer, FloorCell position, FloorCell size, List<int> list)
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
            if (
                FloorGenerator.IsInGrid(x, y)
                && FloorGenerator.FloorPlaceInfo[layer][x, y] is not (Free or Blocked) and var id
                && !list.Contains(id)
            )
                list.Add(id);
    }

    /// <summary>Adds the walls that the area crosses.</summary>
    public void GetAreaWallList(FloorCell position, FloorCell size, List<SceneObject> list)
    {
        var side = m_setting.BlockPerGrid;
        var (lastX, lastY) = (position.X + size.X - 1, position.Y + size.Y - 1);
        for (var x = position.X; x <= lastX; x++)
        for (var y = position.Y; y <= lastY; y++)
        {
            if (!FloorGenerator.IsInGrid(x, y))
                continue;
            var (blockX, blockY) = (x / side, y / side);
            AddWall(blockX, blockY, 0, lastY / side != blockY, list);
            AddWall(blockX, blockY, 1, lastX / side != blockX, list);
            AddWall(blockX, blockY, 2, position.Y / side != blockY, list);
            AddWall(blockX, blockY, 3, position.X / side != blockX, list);
        }
    }

    /// <summary>Adds all walls that stand on that side of their blocks.</summary>
    public void GetDirectionWallList(int side, List<SceneObject> list) =>
        ObjectCallBack(block => AddWall(block, side, list));

    void AddWall(int x, int y, int side, bool isCrossed, List<SceneObject> list)
    {
        if (isCrossed)
            AddWall(FloorGenerator.FloorInstance[x, y], side, list);
    }

    static void AddWall(MyRoomFloorInstance block, int side, List<SceneObject> list)
    {
        if (block.GetWallObject(side) is { } wall && !list.Contains(wall))
            list.Add(wall);
    }

    /// <summary>Returns whether a wall has room for the thing. The box is one cell thick, `direction` is the one that the thing faces.</summary>
    public bool IsCheckPlacementWall(
        int layer,
        int value,
        RoomCell position,
        RoomCell size,
        MyRoomObjectDirection direction,
        IReadOnlyCollection<int>? closing,
        IReadOnlyCollection<int>? opening
    ) =>
        IsCheckWallSpace(layer, value, position, size, direction, closing)
        && IsCheckWallBackFloor(position, size, direction, opening);

    /// <summary>Returns whether the wall is free and the floor below it open. The cell in a corner belongs to both walls: things on the two may share it.</summary>
    public bool IsCheckWallSpace(
        int layer,
        int value,
        RoomCell position,
        RoomCell size,
        MyRoomObjectDirection direction,
        IReadOnlyCollection<int>? closing
    )
    {
        var isAlongX = direction is MyRoomObjectDirection.Forward or MyRoomObjectDirection.Back;
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
        for (var z = position.Z; z < position.Z + size.Z; z++)
        {
            if (!FloorGenerator.IsInGrid(x, z) || y < 0 || y >= m_setting.GridHeight)
                return false;
            var isFirst = isAlongX ? x == position.X : z == position.Z;
            var isLast = isAlongX ? x == position.X + size.X - 1 : z == position.Z + size.Z - 1;
            var occupant = FloorGenerator.WallPlaceInfo[layer][x, y, z];
            if (occupant != 0 && occupant != value && !IsCorner(x, z, isAlongX, isFirst, isLast))
                return false;
            if (FloorGenerator.FloorPlaceInfo[Rugs][x, z] == Blocked || closing?.Contains(GetBlockIndex(x, z)) == true)
                return false;
        }
        return true;
    }

    bool IsCorner(int x, int z, bool isAlongX, bool isFirst, bool isLast)
    {
        var (dx, dz) = isAlongX ? (1, 0) : (0, 1);
        return isFirst && IsClosedFloor(x - dx, z - dz, null) || isLast && IsClosedFloor(x + dx, z + dz, null);
    }

    /// <summary>Returns whether a wall stands behind the whole box, since the floor ends there.</summary>
    public bool IsCheckWallBackFloor(
        RoomCell position,
        RoomCell size,
        MyRoomObjectDirection direction,
        IReadOnlyCollection<int>? opening
    )
    {
        var (dx, dz) = direction switch
        {
            MyRoomObjectDirection.Right => (-1, 0),
            MyRoomObjectDirection.Left => (1, 0),
            MyRoomObjectDirection.Forward => (0, -1),
            _ => (0, 1),
        };
        for (var x = position.X; x < position.X + size.X; x++)
        for (var z = position.Z; z < position.Z + size.Z; z++)
            if (!IsClosedFloor(x + dx, z + dz, opening))
                return false;
        return true;
    }

    bool IsClosedFloor(int x, int z, IReadOnlyCollection<int>? opening) =>
        !FloorGenerator.IsInGrid(x, z)
        || FloorGenerator.FloorPlaceInfo[Rugs][x, z] == Blocked && opening?.Contains(GetBlockIndex(x, z)) != true;

    int GetBlockIndex(int x, int y) => x / m_setting.BlockPerGrid + y / m_setting.BlockPerGrid * m_setting.BlockSize;
}
