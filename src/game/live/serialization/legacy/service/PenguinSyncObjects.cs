/*
 * Groups the identifiers of the penguin game's synced objects, which PenguinJoinSyncAckCommand
 * carries, and declares info types without fields.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Sync;

[OldLiveData(43450)]
public class PenguinSyncObjects
{
    /// <summary>
    /// The controller keys come first here but last in FruitsSyncObjects, so the same key means
    /// different objects in the two types.
    /// </summary>
    [Key(1000)]
    public Identifier Controller;

    [Key(1001)]
    public Identifier ControllerLever;

    [Key(1002)]
    public Identifier ControllerButton;

    [Key(1003)]
    public Identifier Monitor;

    [Key(1004)]
    public Identifier Camera;

    [Key(1005)]
    public Identifier Stage;

    [Key(1006)]
    public Identifier Actor;

    [Key(1007)]
    public Identifier Player;
}

[OldLiveData(43510)]
public class PenguinSyncCharacterInfo;

[OldLiveData(43520)]
public class PenguinSyncObstacleInfo;

[OldLiveData(43530)]
public class PenguinSyncStageInfo;

[OldLiveData(43540)]
public class PenguinSyncMonitorInfo;

[OldLiveData(43550)]
public class PenguinSyncCameraInfo;

[OldLiveData(43560)]
public class PenguinSyncBackgroundInfo;
