/*
 * Gives the sync commands that derive from it their Origin and To, under keys 1 and 2.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Sync;

[OldLiveData(500)]
public class SyncCommand
{
    [Key(1)]
    public Identifier Origin;

    [Key(2)]
    public Identifier To;
}
