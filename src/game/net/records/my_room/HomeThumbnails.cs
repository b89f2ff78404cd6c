namespace Brevant.Net;

/// The live that the home shows.
[Serializable]
public class HomeLiveThumbnail
{
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public LiveStatusState State;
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
