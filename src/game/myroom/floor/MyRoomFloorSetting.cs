global using FloorCell = (int X, int Y);
global using RoomCell = (int X, int Y, int Z);

namespace Brevant;

/// <summary>
/// The square grid on which a room is built, centred on the room's origin. Furniture takes whole cells, the floor is opened by whole blocks.
/// `FloorCell` counts cells or blocks along x and z, `RoomCell` also those up a wall.
/// </summary>
public class MyRoomFloorSetting
{
    /// <summary>Cells on a side of a block.</summary>
    public int BlockPerGrid;

    /// <summary>Sides of a cell, of half a cell and of a block, in the world.</summary>
    public float GridVolume,
        GridHalfVolume,
        BlockVolume;

    /// <summary>Cells on a side of the whole grid, and up a wall.</summary>
    public int GridSize,
        GridHeight;

    /// <summary>Blocks on a side of the whole grid.</summary>
    public int BlockSize;
    public int ObjectMaxCount;

    /// <summary>For each block, whether it is open from the start.</summary>
    public sbyte[] DefaultUnlockMap = [];

    public bool IsAreaOver(int x, int y) => x < 0 || x >= BlockSize || y < 0 || y >= BlockSize;
}
