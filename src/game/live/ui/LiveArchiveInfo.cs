using Brevant.Net;

namespace Brevant;

/// An entry of the list of archives.
public class LiveArchiveInfo
{
    public required LiveArchive LiveArchive;
}
