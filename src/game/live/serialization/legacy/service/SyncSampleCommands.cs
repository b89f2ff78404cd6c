/*
 * Defines sync commands that are told apart by type id and add at most one field to the inherited
 * Origin and To. Their own keys start at 1000, clear of the base class's 1 and 2.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

[OldLiveData(930000)]
public class SyncSampleJoinSyncCommand : SyncCommand;

[OldLiveData(930001)]
public class SyncSampleJoinSyncAckCommand : SyncCommand
{
    [Key(1000)]
    public SyncSampleSynObjects Objects;
}

[OldLiveData(930002)]
public class SyncSampleChangeStateSyncCommand : SyncCommand
{
    [Key(1001)]
    public SyncSampleInGameStatus State;
}

[OldLiveData(930003)]
public class SyncSampleRequestStatusCommand : SyncCommand;

[OldLiveData(930004)]
public class SyncSampleNotifyStatusCommand : SyncCommand
{
    [Key(1001)]
    public SyncSampleInGameStatus CurrentState;
}
