using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// What a device of a realtime room asks of the others: the base of all commands. It is handled by its exact class.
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
