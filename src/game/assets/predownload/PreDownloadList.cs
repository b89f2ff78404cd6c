namespace Brevant;

/// What a new player downloads first.
public sealed class PreDownloadList : DataAsset
{
    public string[] AssetPaths = [];
    public int[] BgmIds = [];
    public int[] SeIds = [];
    public AtlasType[] AtlasTypes = [];
    public MovieParam[] Movies = [];

    [Serializable]
    public sealed class MovieParam
    {
        public string FileName = "";
        public int Version;
    }
}
