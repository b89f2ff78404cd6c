/*
 * Holds the data of the objects that a SyncSample game shares: a count for a player, a count for
 * an item, and the identifiers that name both players and the items. SyncSampleJoinSyncAckCommand
 * carries the last of these.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Sync;

[OldLiveData(920001)]
public class SyncSampleSyncPlayerInfo
{
    [Key(1000)]
    public int ItemCount;
}

[OldLiveData(920002)]
public class SyncSampleSyncItemInfo
{
    [Key(1000)]
    public int GetCount;
}

[OldLiveData(920003)]
public class SyncSampleSynObjects
{
    [Key(1000)]
    public Identifier HostPlayer;

    [Key(1001)]
    public Identifier GuestPlayer;

    [Key(1002)]
    public Identifier[] ItemList;
}
