namespace Brevant.Net;

/// <summary>The live that the home shows.</summary>
[Serializable]
public class HomeLiveThumbnail
{
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public LiveStatusState State;

    /// <summary>Stands for no live at all.</summary>
    public static readonly HomeLiveThumbnail EndingThumb = new();

    public string AssetPath =>
        this == EndingThumb ? "Textures/MyRoom/Live/Thumbnail/End" : $"Textures/LiveSelect/Thumbnail/{ThumbnailId}";

    /// <summary>Whether both show the same.</summary>
    public static bool IsEqual(HomeLiveThumbnail? a, HomeLiveThumbnail? b)
    {
        if (a is null || b is null)
            return a == b;
        return a.ThumbnailPath == b.ThumbnailPath && a.ThumbnailId == b.ThumbnailId && a.State == b.State;
    }
}

[Serializable]
public class HomeMapThumbnail
{
    public string[] ThumbnailAssetPathList;
}

/// <summary>A message of the server that is shown once.</summary>
[Serializable]
public class CommonDialog
{
    public string Id;
    public string Title;
    public string Message;
}
