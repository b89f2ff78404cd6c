global using FloorCell = (int X, int Y);
global using RoomCell = (int X, int Y, int Z);

namespace Brevant;

/// The square grid on which a room is built, centred on the room's origin. Furniture takes whole cells, the floor is opened by whole blocks.
/// `FloorCell` counts cells or blocks along x and z, `RoomCell` also those up a wall.
public class MyRoomFloorSetting
{
    /// Cells on a side of a block.
    public int BlockPerGrid;

    /// Sides of a cell, of half a cell and of a block, in the world.
    public float GridVolume,
        GridHalfVolume,
        BlockVolume;

    /// Cells on a side of the whole grid, and up a wall.
    public int GridSize,
        GridHeight;

    /// Blocks on a side of the whole grid.
    public int BlockSize;
    public int ObjectMaxCount;

    /// For each block, whether it is open from the start.
    public sbyte[] DefaultUnlockMap = [];

    public bool IsAreaOver(int x, int y) => x < 0 || x >= BlockSize || y < 0 || y >= BlockSize;
}
