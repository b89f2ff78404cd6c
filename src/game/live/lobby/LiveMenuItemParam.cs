using Brevant.Net;

namespace Brevant;

/// <summary>The content of a cell in the lobby: a live, or its archive.</summary>
public class LiveMenuItemParam
{
    public LiveMenuItemParam(LiveForUser live, UILiveMenuItemBase.TitleType titleType)
    {
        LiveId = live.Id;
        Title = live.Title;
        ThumbnailPath = live.ThumbnailPath;
        ThumbnailId = live.ThumbnailId;
        PellomaIds = live.PellomaIds;
        CostItem = live.CostItem;
        IsPurchased = live.Purchased;
        TitleType = titleType;
        LiveForUser = live;
    }

    /// <summary>An archive costs nothing any more.</summary>
    public LiveMenuItemParam(LiveArchiveInfo info, UILiveMenuItemBase.TitleType titleType)
    {
        var archive = info.LiveArchive;
        LiveId = archive.GetLiveId();
        Title = archive.Title;
        ThumbnailPath = archive.ThumbnailPath;
        ThumbnailId = archive.ThumbnailId;
        PellomaIds = archive.PellomaIds;
        CostItem = archive.CostItem;
        IsPurchased = true;
        TitleType = titleType;
        LiveForUser = archive.Live;
        LiveArchiveInfo = info;
    }

    public int LiveId { get; }
    public string Title { get; }

    /// <summary>Address of a picture on the web; without one the picture of `ThumbnailId` is taken.</summary>
    public string? ThumbnailPath { get; }
    public int ThumbnailId { get; }
    public int[] PellomaIds { get; }
    public CommonItem? CostItem { get; }
    public bool IsPurchased { get; }
    public UILiveMenuItemBase.TitleType TitleType { get; }
    public LiveForUser LiveForUser { get; }
    public LiveArchiveInfo? LiveArchiveInfo { get; }
}
