/*
 * Groups the identifiers that PenguinJoinSyncAckCommand carries in its Objects field, so that a
 * joining device gets them together with the player's data. The types after it have no fields;
 * they consist of a name and a LiveData number.
 */
using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// <summary>The synced objects of a game, for the device that joins it.</summary>
[LiveData(43450)]
public class PenguinSyncObjects
{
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

[LiveData(43510)]
public class PenguinSyncCharacterInfo;

[LiveData(43520)]
public class PenguinSyncObstacleInfo;

[LiveData(43530)]
public class PenguinSyncStageInfo;

[LiveData(43540)]
public class PenguinSyncMonitorInfo;

[LiveData(43550)]
public class PenguinSyncCameraInfo;

[LiveData(43560)]
public class PenguinSyncBackgroundInfo;
