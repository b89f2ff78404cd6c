namespace Brevant.Net;

/// The live that the home shows.
[Serializable]
public class HomeLiveThumbnail
{
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public LiveStatusState State;

    /// Stands for no live at all.
    public static readonly HomeLiveThumbnail EndingThumb = new();

    public string AssetPath =>
        this == EndingThumb ? "Textures/MyRoom/Live/Thumbnail/End" : $"Textures/LiveSelect/Thumbnail/{ThumbnailId}";

    /// Whether both show the same.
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

/// A message of the server that is shown once.
[Serializable]
public class CommonDialog
{
    public string Id;
    public string Title;
    public string Message;
}
