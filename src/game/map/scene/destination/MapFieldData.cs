using Brevant;

/// <summary>Squares of a web map to which no robot is sent: the sea, and what no leg climbs.</summary>
public class MapFieldData : DataAsset
{
    [Serializable]
    public class Matrix
    {
        /// <summary>A square of the row is open when it is 0.</summary>
        public byte[] Column = [];
    }

    public int ZoomLevel;

    /// <summary>The first and the last square belong to the rectangle.</summary>
    public (int X, int Y) TileRectMin => (MinX, MinY);
    public (int X, int Y) TileRectMax => (MaxX, MaxY);
    public int MinX,
        MinY,
        MaxX,
        MaxY;

    /// <summary>From north to south.</summary>
    public Matrix[] Row = [];

    public (int X, int Y) GetRectSize() => MaxX != MinX && MaxY != MinY ? (MaxX - MinX + 1, MaxY - MinY + 1) : (0, 0);

    public bool IsOutRange((int X, int Y) grid) => grid.X < MinX || grid.Y < MinY || grid.X > MaxX || grid.Y > MaxY;

    /// <summary>Counted from the rectangle's corner.</summary>
    public byte GetTileData((int X, int Y) pos) => Row[pos.Y].Column[pos.X];

    public byte GetTileDataFromGrid((int X, int Y) grid) => GetTileData((grid.X - MinX, grid.Y - MinY));

    public void SetTileData((int X, int Y) pos, byte data) => Row[pos.Y].Column[pos.X] = data;

    public void SetTileDataFromGrid((int X, int Y) grid, byte data) =>
        SetTileData((grid.X - MinX, grid.Y - MinY), data);

    public (int X, int Y) ToGrid(LatLng place) => MapMathUtil.LatLngToTile(place, ZoomLevel);

    public bool IsInUnrecommendedArea(LatLng place) =>
        ToGrid(place) is var grid && (IsOutRange(grid) || GetTileDataFromGrid(grid) != 0);
}
