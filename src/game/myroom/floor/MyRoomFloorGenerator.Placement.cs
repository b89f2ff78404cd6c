using static Brevant.CellLayer;

namespace Brevant;

// What stands where. In a floor's layers a cell holds `Free`, `Blocked` when nothing can stand there, or the number of the thing on it.
// Things on two walls may share a corner, so a wall's cell holds the sum of their numbers.
public partial class MyRoomFloorGenerator<T>
{
    readonly int[][,,] m_WallPlaceInfo = new int[2][,,];
    readonly int[][,] m_FloorPlaceInfo = new int[3][,];

    public int[][,,] WallPlaceInfo => m_WallPlaceInfo;
    public int[][,] FloorPlaceInfo => m_FloorPlaceInfo;

    void CreatePlaceInfo()
    {
        for (var layer = 0; layer < m_FloorPlaceInfo.Length; layer++)
            m_FloorPlaceInfo[layer] = new int[Setting.GridSize, Setting.GridSize];
        for (var layer = 0; layer < m_WallPlaceInfo.Length; layer++)
            m_WallPlaceInfo[layer] = new int[Setting.GridSize, Setting.GridHeight, Setting.GridSize];
    }

    public void ChangePlacement(int x, int y, bool isOpen)
    {
        if (isOpen)
            OpenPlacement(x, y);
        else
            ClosePlacement(x, y);
    }

    public void OpenPlacement(int x, int y)
    {
        FillBlock(x, y, Free);
        m_FloorInstance[x, y].SetFloorGridUnlock();
    }

    public void ClosePlacement(int x, int y)
    {
        FillBlock(x, y, Blocked);
        m_FloorInstance[x, y].SetFloorGridLock();
    }

    void FillBlock(int x, int y, int value)
    {
        var side = Setting.BlockPerGrid;
        for (var layer = 0; layer < m_FloorPlaceInfo.Length; layer++)
            WritePlacementFloorData(layer, value, (x * side, y * side), (side, side));
    }

    /// <summary>Ignores the part of the area that lies outside the grid, as do the methods below.</summary>
    public void WritePlacementFloorData(int layer, int value, FloorCell position, FloorCell size)
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
            WriteIndividualPlacementFloorData(layer, value, x, y);
    }

    public void WriteIndividualPlacementFloorData(int layer, int value, int x, int y)
    {
        if (IsInGrid(x, y))
            m_FloorPlaceInfo[layer][x, y] = value;
    }

    public void AddPlacementWallData(int layer, int value, RoomCell position, RoomCell size)
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
        for (var z = position.Z; z < position.Z + size.Z; z++)
            if (IsInGrid(x, z) && y >= 0 && y < Setting.GridHeight)
                m_WallPlaceInfo[layer][x, y, z] += value;
    }

    public void SubPlacementWallData(int layer, int value, RoomCell position, RoomCell size) =>
        AddPlacementWallData(layer, -value, position, size);

    /// <summary>The first piece of furniture on the floor that stands in the area.</summary>
    public int GetAreaFirstPlacementFloor(FloorCell position, FloorCell size)
    {
        for (var x = position.X; x < position.X + size.X; x++)
        for (var y = position.Y; y < position.Y + size.Y; y++)
            if (IsInGrid(x, y) && m_FloorPlaceInfo[Furniture][x, y] is not (Free or Blocked) and var id)
                return id;
        return 0;
    }

    public bool IsInGrid(int x, int y) => x >= 0 && x < Setting.GridSize && y >= 0 && y < Setting.GridSize;
}
