using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>An archive in the list, with the user's playback position.</summary>
public class LiveArchiveInfo
{
    public required IDispatcher Dispatcher;
    public required LiveArchive LiveArchive;
    public UserLiveArchive? UserLiveArchive;

    /// <summary>Its place in the list, counted from 1.</summary>
    public int Index;

    public bool IsWatched => UserLiveArchive is not null;
}
