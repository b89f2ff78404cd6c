namespace Brevant;

/// Which tiles a view shows, and the water round them.
public class MapDispTileData : DataAsset
{
    /// The scale of the rows.
    public int Zoom;
    public float WaterTilePosY = -200;

    /// A little over 1, so that neighbours overlap.
    public float WaterTileScale = 1.02f;
    public Data[] DispDatas = [];
    public WaterOut[] WaterOuts = [];

    [Serializable]
    public class Data
    {
        public int Y;
        public DataX X = new();
    }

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
