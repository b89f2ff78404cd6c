using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// Base of all commands that a device sends to the others in a realtime room. Handlers are chosen by the exact class.
[LiveData(500)]
public class SyncCommand
{
    /// The device that sent it.
    [Key(1)]
    public Identifier Origin;

    /// The one device that it is for; empty for all.
    [Key(2)]
    public Identifier To;
}
