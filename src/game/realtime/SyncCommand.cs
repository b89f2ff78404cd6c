using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// <summary>Base of all commands that a device sends to the others in a realtime room. Handlers are chosen by the exact class.</summary>
[LiveData(500)]
public class SyncCommand
{
    /// <summary>The device that sent it.</summary>
    [Key(1)]
    public Identifier Origin;

    /// <summary>The one device that it is for; empty for all.</summary>
    [Key(2)]
    public Identifier To;
}
