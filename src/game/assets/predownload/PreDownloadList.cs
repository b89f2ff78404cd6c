namespace Brevant;

/// <summary>What a new player downloads first.</summary>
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

    /// <summary>Sorts the paths of all kinds of assets into the list. One that says music, a sound or an atlas but names none is an error.</summary>
    public void Set(IEnumerable<string> paths)
    {
        // The music begins with an id that stands for none: readers pass over ids below 1.
        var (assets, bgms, sounds, atlases) = (
            new List<string>(),
            new List<int> { -1 },
            new List<int>(),
            new List<AtlasType>()
        );
        foreach (var path in paths)
        {
            if (path.Contains("Audio/BGM/"))
                bgms.Add(int.Parse(path.Replace("Audio/BGM/BGM_", "")));
            else if (path.Contains("Audio/SE/"))
                sounds.Add(int.Parse(path.Replace("Audio/SE/SE_", "")));
            else if (path.Contains("Atlas/"))
                atlases.Add(Enum.Parse<AtlasType>(path.Split('/')[2]));
            else
                assets.Add(path);
        }
        AssetPaths = [.. assets];
        BgmIds = [.. bgms];
        SeIds = [.. sounds];
        AtlasTypes = [.. atlases];
    }

    public void SetMovie(string fileName, int version) =>
        Movies = [new MovieParam { FileName = fileName, Version = version }];
}
