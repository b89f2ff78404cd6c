using Brevant.Net;

namespace Brevant;

/// What a cell of the lobby shows: a live, or the archive of one.
public class LiveMenuItemParam
{
    public LiveMenuItemParam(LiveForUser live, UILiveMenuItemBase.TitleType titleType)
    {
        (LiveId, Title, ThumbnailPath, ThumbnailId) = (live.Id, live.Title, live.ThumbnailPath, live.ThumbnailId);
        (PellomaIds, CostItem, IsPurchased) = (live.PellomaIds, live.CostItem, live.Purchased);
        (TitleType, LiveForUser) = (titleType, live);
    }

    /// An archive costs nothing any more.
    public LiveMenuItemParam(LiveArchiveInfo info, UILiveMenuItemBase.TitleType titleType)
    {
        var archive = info.LiveArchive;
        (LiveId, Title) = (archive.GetLiveId(), archive.Title);
        (ThumbnailPath, ThumbnailId) = (archive.ThumbnailPath, archive.ThumbnailId);
        (PellomaIds, CostItem, IsPurchased) = (archive.PellomaIds, archive.CostItem, true);
        (TitleType, LiveForUser, LiveArchiveInfo) = (titleType, archive.Live, info);
    }

    public int LiveId { get; }
    public string Title { get; }

    /// On the web; else the picture of that id is taken.
    public string? ThumbnailPath { get; }
    public int ThumbnailId { get; }
    public int[] PellomaIds { get; }
    public CommonItem? CostItem { get; }
    public bool IsPurchased { get; }
    public UILiveMenuItemBase.TitleType TitleType { get; }
    public LiveForUser LiveForUser { get; }
    public LiveArchiveInfo? LiveArchiveInfo { get; }
}
