using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// An archive in the list, with the user's playback position.
public class LiveArchiveInfo
{
    public required IDispatcher Dispatcher;
    public required LiveArchive LiveArchive;
    public UserLiveArchive? UserLiveArchive;

    /// Its place in the list, counted from 1.
    public int Index;

    public bool IsWatched => UserLiveArchive is not null;
}
