using Country;

namespace Brevant;

/// <summary>The tiles that a view of the map shows. All others lie under water.</summary>
public class MapDispTileData : DataAsset
{
    /// <summary>The zoom at which `DispDatas` counts its tiles.</summary>
    public int Zoom;
    public float WaterTilePosY = -200;
    public float WaterTileScale = 1.02f;
    public Data[] DispDatas = [];
    public WaterOut[] WaterOuts = [];

    /// <summary>Whether the tile, or for a larger one its first part, is listed.</summary>
    public bool Shows(Tile tile)
    {
        var size = Math.Pow(2, tile.Zoom - Zoom);
        int column = (int)(tile.X / size),
            row = (int)(tile.Y / size);
        return Array.Exists(DispDatas, shown => shown.Y == row && shown.X.StartX <= column && column <= shown.X.EndX);
    }

    /// <summary>A row of tiles.</summary>
    [Serializable]
    public class Data
    {
        public int Y;
        public DataX X = new();
    }

    /// <summary>The first and the last column.</summary>
    [Serializable]
    public class DataX
    {
        public int StartX;
        public int EndX;
    }

    [Serializable]
    public class WaterOut
    {
        public int Zoom;
        public WaterOutTile[] Tile = [];
    }

    [Serializable]
    public class WaterOutTile
    {
        public int X;
        public int Y;
        public int W;
        public int H;
        public float ScaleX = 1;
        public float ScaleZ = 1;
        public float OffsetX;
        public float OffsetZ;
        public float PosY = -200;
    }
}
